/*
 * Checks the sum, the person's side and the opening day of a recent trade.
 */
import { isSeller, openingDate, tradeSum } from './recentTrade';

test('a trade reads in dollars, without separators', () => {
  const trade = {
    id: '1',
    crypto_amount: '10',
    crypto_currency_code: 'USDT',
    fiat: 15000,
    fiat_currency_code: 'NGN',
  };
  expect(tradeSum(trade)).toBe('10.00 USD for 15000.00 NGN');
  // Missing amounts read 0.00, and a missing currency code leaves only the space before it.
  expect(tradeSum({ id: '2', crypto_currency_code: 'POL' })).toBe('0.00 POL for 0.00 ');
});

// Where both ids are known they outweigh trade_type, and '7' equals 7. Without a seller id,
// is_buyer decides, and the type comes last.
test.each<[string, object, boolean]>([
  ['a taker who sells', { trade_type: 'sell', seller_profile_id: '7' }, true],
  ['a broker whose offer to sell was taken', { trade_type: 'buy', seller_profile_id: '7' }, true],
  ['a broker whose offer to buy was taken', { trade_type: 'sell', seller_profile_id: 8 }, false],
  ['a seller without a profile', { trade_type: 'buy', is_buyer: false }, true],
  ['a buyer of a seller without a profile', { trade_type: 'sell', is_buyer: true }, false],
  ['who is only known by the type', { trade_type: 'Sell' }, true],
])('%s is told the own side', (_who, trade, isSale) => {
  expect(isSeller({ id: '1', current_user_profile_id: 7, ...trade })).toBe(isSale);
});

test('its day is the one on the phone', () => {
  // Built from local time, so the day is 5 March on any device, even where the UTC text already
  // names the 6th.
  const late = new Date(2025, 2, 5, 23, 30).toISOString();
  expect(openingDate({ id: '1', created_at: late })).toBe('Mar 05, 2025');
  expect(openingDate({ id: '1' })).toBe('');
});
