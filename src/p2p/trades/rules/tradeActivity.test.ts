/*
 * Checks under which tabs a trade stands and what its card says. The time is passed in as `NOW`,
 * so the results do not depend on the clock.
 */
import type { P2PTrade } from '../../data/tradeRecords';
import { TRADE_TABS, tradeFacts, tradesUnder } from './tradeActivity';

const NOW = Date.parse('2026-03-07T12:00:00Z');

// Expiry moves only an unpaid trade: with the same past time, `payment_paid` stays pending. The
// time with an offset, 13:50 at +02:00, is 11:50 UTC and so already past. A status that no tab
// lists, such as `on_hold`, is found under "All" alone.
test.each([
  ['pending_payment', { expired_at: '2026-03-07T12:10:00Z' }, 'Pending'],
  ['pending_payment', { expired_at: '2026-03-07T11:50:00Z' }, 'Cancelled'],
  ['pending_payment', { expired_at: '2026-03-07T13:50:00+02:00' }, 'Cancelled'],
  ['pending_payment', {}, 'Pending'],
  ['payment_paid', { expired_at: '2026-03-07T11:50:00Z' }, 'Pending'],
  ['payment_paid', { disputed: true }, 'Disputed'],
  ['payment_accepted', {}, 'Pending'],
  ['payment_completed', {}, 'Completed'],
  ['completed', { disputed: true }, 'Completed Disputed'],
  ['cancelled', {}, 'Cancelled'],
  ['expired', {}, 'Cancelled'],
  ['on_hold', {}, ''],
])('%s with %j stands under "%s"', (external_status, fields, tabs) => {
  const trade: P2PTrade = { id: 'a', external_status, ...fields };
  const found = TRADE_TABS.filter((tab) => tradesUnder(tab, [trade], NOW).length > 0);
  expect(found.join(' ')).toBe(`All ${tabs}`.trim());
});

test('a card names the other side, the fee and the status as it came', () => {
  const trade: P2PTrade = {
    id: '0f8fad5b-d9cb-469f-a165-70867728950e',
    trade_type: 'buy',
    external_status: 'payment_paid',
    disputed: true,
    created_at: '2026-03-07T12:00:00Z',
    seller_profile_id: 7,
    current_user_profile_id: '7',
    seller_username: 'ada',
    buyer_username: 'grace',
    crypto_amount: '100',
  };
  // The profile ids decide who sells, not `trade_type`, and 7 equals "7". The fee is 100 × 0.0199,
  // compared loosely because it is a float.
  expect(tradeFacts(trade)).toEqual({
    isSale: true,
    counterparty: 'grace',
    date: 'Mar 07, 2026',
    status: 'PAYMENT PAID (DISPUTED)',
    fee: expect.closeTo(1.99, 9),
    shortId: '0f8fad5b...950e',
  });
  expect(tradeFacts({ ...trade, current_user_profile_id: 8 }).counterparty).toBe('ada');
  expect(tradeFacts({ ...trade, id: '123456789012' }).shortId).toBe('123456789012');
});
