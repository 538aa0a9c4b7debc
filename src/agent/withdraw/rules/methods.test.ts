/*
 * Checks the rules that decide which ways to withdraw are open and with what limits. Corridor
 * limits are looked up in the partner's coverage, then chosen by method, then worded as a minimum
 * or as the reason why a method is blocked. Sums are in dollars, except that a bank minimum is
 * worded in the payout currency once its rate is known.
 */
import {
  bankMinimumText,
  corridorLimits,
  currenciesFor,
  isHederaAccount,
  methodBlockedText,
  methodLimits,
  tokenForCcy,
} from './methods';

/**
 * Limits come as strings or as numbers, and the first country lists USD before NGN to show that
 * the currencies get sorted.
 */
const COVERAGE = [
  { country: 'NG', currencies: [{ currency: 'USD' }, { currency: 'NGN', minAmount: '5', maxAmount: 0 }] },
  { country: 'KE', currencies: [{ currency: 'KES', minAmount: 2, maxAmount: '1000' }] },
];

test('a corridor has the limits that the partner tells, and 0 is no maximum', () => {
  expect(currenciesFor(COVERAGE, 'NG')).toEqual(['NGN', 'USD']);
  expect(currenciesFor(COVERAGE, 'FR')).toEqual([]);
  expect(corridorLimits(COVERAGE, 'NG', 'NGN')).toEqual({ min: 5, max: undefined });
  expect(corridorLimits(COVERAGE, 'NG', 'USD')).toEqual({ min: 0, max: undefined });
  expect(corridorLimits(COVERAGE, 'KE', 'KES')).toEqual({ min: 2, max: 1000 });
  expect(corridorLimits(COVERAGE, 'KE', 'NGN')).toBeUndefined();
});

test.each([
  ['wallet', { min: 1 }],
  ['cash', { min: 16, max: 20 }],
  ['bank', { min: 2, max: 9 }],
  [undefined, { min: 0 }],
] as const)('by the method %s there are the limits %j', (method, limits) =>
  expect(methodLimits(method, { min: 2, max: 9 }, 20)).toEqual(limits),
);

// Minimums round up to whole units, so 2.5 reads 3. The last rate comes from two divisions, whose
// binary noise must not lift 8,000 to 8,001.
test.each([
  [0, 'NGN', 1600, undefined],
  [5, undefined, 0, undefined],
  [5, 'NGN', 1600, 'Minimum 8,000 NGN'],
  [5, 'NGN', 0, 'Minimum 5 USD'],
  [2.5, 'USD', 0, 'Minimum 3 USD'],
  [5, 'NGN', 1 / (100 / 160_000), 'Minimum 8,000 NGN'],
])('a minimum of %p dollars in %s at %p reads %p', (min, currency, rate, text) =>
  expect(bankMinimumText(min, currency, rate)).toBe(text),
);

// 0.9999999999 is short of 1 by less than the tolerance, so it counts as enough.
test.each([
  ['bank', 0, 100, undefined],
  ['wallet', 0.9999999999, 1, undefined],
  ['wallet', 0.5, 1, 'Not available: you have $0.50 in USDq and USDC, the minimum is $1.00.'],
  ['cash', 3, 16, 'Not available: you have $3.00 in USDq and local tokens, the minimum is $16.00.'],
] as const)('%s with %p of %p dollars: %p', (method, eligible, min, text) =>
  expect(methodBlockedText(method, eligible, min)).toBe(text),
);

test('accounts and tokens are known by their form', () => {
  expect(['0.0.19384', ' 0.0.7 ', '0.0.', '0.1.7', '0.0.7x'].map(isHederaAccount)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
  expect(['USD', 'NGN'].map(tokenForCcy)).toEqual(['USDq', 'NGNq']);
});
