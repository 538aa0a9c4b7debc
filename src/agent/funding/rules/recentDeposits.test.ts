/*
 * Tests the texts for past deposits and the rule for continuing one. The cases start from one
 * unpaid local order and override just the fields that matter to them.
 */
import type { PaymentOrder } from '@/agent/core/data/records/payments';
import { canContinue, depositStatusLabel, describeDeposit } from './recentDeposits';

const order = (fields: Partial<PaymentOrder> = {}): PaymentOrder => ({
  id: '1',
  direction: 'on_ramp',
  status: 'awaiting_payment',
  fiatAmount: '15000',
  fiatCurrency: 'NGN',
  cryptoAmount: '9.785',
  cryptoToken: 'USDC',
  createdAt: '2026-03-05T12:00:00Z',
  ...fields,
});

/**
 * These amounts differ from the order's own 9.785, so the expected title proves that the payment
 * instructions come first.
 */
const CREDIT = { receivedUsdc: '10', creditedUsdq: '9.95', transactionHashes: ['a', 'b'] };

// The last column is the number of transaction hashes. An open price leaves out the arrow as well
// as the second amount.
test.each([
  ['a local payment', {}, '15,000 NGN → 9.79 USDC', '5 Mar 2026', 0],
  ['one whose price is open', { cryptoAmount: undefined }, '15,000 NGN', '5 Mar 2026', 0],
  [
    'USDC on Stellar',
    { partnerKey: 'usdc_stellar', paymentInstructions: CREDIT },
    '10 USDC → 9.95 USDq',
    'USDC on Stellar · 5 Mar 2026',
    2,
  ],
])('a deposit is described: %s', (_case, fields, title, detail, links) => {
  const described = describeDeposit(order(fields));
  expect(described).toMatchObject({ title, detail });
  expect(described.hashes).toHaveLength(links);
});

test('only who still has to pay, and has a page for it, can continue', () => {
  const redirectUrl = 'https://pay.example/1';
  const statuses = ['initiated', 'awaiting_user', 'awaiting_payment', 'processing', 'settled', 'expired'];
  expect(statuses.filter((status) => canContinue(order({ status, redirectUrl })))).toEqual([
    'awaiting_user',
    'awaiting_payment',
  ]);
  // The default order awaits payment but has no page to return to, so its status is not enough.
  expect(canContinue(order())).toBe(false);
  // A status without a label comes back unchanged.
  expect(['settled', 'on_hold'].map(depositStatusLabel)).toEqual(['Completed', 'on_hold']);
});
