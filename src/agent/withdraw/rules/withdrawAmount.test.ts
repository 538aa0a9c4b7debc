/*
 * Checks the reasons that stop an amount, their wording, the quick amounts, and the breakdown of
 * costs. Each issue goes from `amountIssue` straight into `amountIssueText`, so code and message
 * are tested as a pair. The breakdown cases fill in shared defaults first, which a row may
 * override.
 */
import { amountChips, amountIssue, amountIssueText, withdrawBreakdown } from './withdrawAmount';

const token = { symbol: 'USDq', tokenId: '0.0.1', balance: 20, usd: 20, local: false };
const words = { symbol: 'USDq', country: 'Kenya', maxText: 'MAX', minText: 'MIN', feeText: 'FEE' };

// The order of the checks shows in the first row: 25 is above both the balance of 20 and the
// maximum of 18, but the balance is told. For cash, 17.5 plus the fee of 3 needs 20.5, which is
// too much, while a wallet withdrawal of 17.5 passes.
test.each([
  ['bank', 25, 'over_balance', 'More than your USDq balance.'],
  ['bank', 18.01, 'above_max', 'The maximum for Kenya is MAX.'],
  ['cash', 18.01, 'above_max', 'Cash pickup is up to MAX per withdrawal.'],
  ['bank', 4.99, 'below_min', 'Below the MIN minimum.'],
  ['wallet', 4.99, 'below_min', 'Below the MIN minimum for an external wallet.'],
  ['cash', 4.99, 'below_min', 'Below the MIN minimum for cash pickup.'],
  ['cash', 17.5, 'cash_fee_short', 'Not enough USDq for this amount plus the FEE platform fee.'],
  ['wallet', 17.5, undefined, undefined],
  ['bank', 5, undefined, undefined],
  ['bank', 18, undefined, undefined],
] as const)('%s, %p units: %s', (method, units, issue, text) => {
  const limits = { min: 5, max: 18 };
  expect(amountIssue({ method, token, units, usd: units, limits, cashFeeUsd: 3 })).toBe(issue);
  expect(amountIssueText(issue, { method, ...words })).toBe(text);
});

// Shares and "Max" round down so that they stay within the cap: 75% of 123.456 is 92.592 and
// becomes 92.59.
test('quick amounts are shares of what can go', () =>
  expect(amountChips(123.456, 1).map(({ label, units }) => [label, units])).toEqual([
    ['Min', 1],
    ['25%', 30.86],
    ['50%', 61.72],
    ['75%', 92.59],
    ['Max', 123.45],
  ]));

// A wallet fee comes out of the amount, so 100 brings 99.70; a cash fee goes on top, so 50 deducts
// 50.50. Fees not read yet show as "…", not as zero.
test.each([
  [
    { method: 'wallet', units: 100, walletFee: { unit: 'percent', rate: 0.003 } },
    ['100.00 USDq', 'Platform fee (0.3%)', '-0.30 USDq', '99.70 USDq'],
  ],
  [
    { method: 'wallet', units: 1, walletFee: { unit: 'flat', value: 2 } },
    ['1.00 USDq', 'Platform fee ($2.00)', '-2.00 USDq', '0.00 USDq'],
  ],
  [{ method: 'wallet', units: 1, feesKnown: false }, ['1.00 USDq', 'Platform fee', '…', '…']],
  [
    { method: 'cash', units: 50, cashFeeUsd: 0.5 },
    ['50.50 USDq', 'Platform fee', '-0.50 USDq', '50.00 USDq in cash'],
  ],
  [
    { method: 'bank', units: 8000, currency: 'NGN' },
    ['8,000.00 USDq', 'Partner fee', 'In the quote', '8,000.00 NGN'],
  ],
  [{ method: 'bank', units: 5 }, ['5.00 USDq', 'Partner fee', 'In the quote', '5.00']],
] as const)('%j costs and brings %j', (withdrawal, [deducted, feeLabel, fee, receive]) =>
  expect(
    withdrawBreakdown({ symbol: 'USDq', perUnit: 1, cashFeeUsd: 0, usd: withdrawal.units, ...withdrawal }),
  ).toMatchObject({ deducted, feeLabel, fee, receive }),
);
