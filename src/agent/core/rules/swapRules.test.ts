/*
 * Checks the arithmetic and the wording of a swap against one small rate table and one fee list
 * that the cases share. The rates are asked for by token symbol, the fees by token id, and both
 * have gaps on purpose so that the fallbacks run. The amounts are compared to the last of six
 * decimals, where rounding up would overdraw a balance.
 */
import { readSwapFee } from '../data/records/ledger';
import {
  clampPercent,
  estimateSwap,
  fiatOf,
  formatPriceImpact,
  fxTable,
  isQuoteStale,
  isUsdcTrade,
  maxSwappable,
  percentAmount,
  priceImpactTone,
  quoteMoved,
  swapErrorMessage,
  swapFeePercent,
  swapRate,
  toWireAmount,
} from './swapRules';

/**
 * The lower-case kes must be found as KES. The sell rate of 0 drops the whole GHS row, so GHSq has
 * no rate although its buy rate is there.
 */
const table = fxTable([
  { currency: 'kes', buyRate: '129', sellRate: 130 },
  { currency: 'GHS', buyRate: 15, sellRate: 0 },
]);
const fees = [
  { tokenId: '0.0.7', dynamicFee: '0.01' },
  { tokenId: '0.0.9', dynamicFee: null },
].map(readSwapFee);

// Selling KESq divides by the sell rate of 130, buying it multiplies by the buy rate of 129; one
// unknown side makes the whole rate undefined.
test.each([
  ['USDq', 'KESq', 129],
  ['KESq', 'USDq', 1 / 130],
  ['KESq', 'NGNq', undefined],
  ['GHSq', 'USDC', undefined],
  ['USDq', 'USDC', 1],
])('the rate from %s to %s is %p', (from, to, rate) => expect(swapRate(from, to, table)).toBe(rate));

// A fee of '0.01' is a fraction and reads as 1 percent. A null fee and a token without a row both
// fall back to 0.5.
test.each([
  ['USDC', 'USDq', '0.0.7', 0],
  ['USDq', 'KESq', '0.0.7', 0.5],
  ['KESq', 'USDq', '0.0.7', 1],
  ['KESq', 'USDq', '0.0.8', 0.5],
  ['KESq', 'USDq', '0.0.9', 0.5],
])('the fee from %s to %s of %s is %d percent', (from, to, token, fee) =>
  expect(swapFeePercent(from, to, token, fees)).toBe(fee),
);

test('amounts', () => {
  expect(['USDC', 'USDq', 'KESq', 'HBAR'].map(fiatOf)).toEqual(['USD', 'USD', 'KES', 'HBAR']);
  expect([isUsdcTrade('USDq', 'USDC'), isUsdcTrade('USDq', 'KESq')]).toEqual([true, false]);
  // 100 / 1.005 is 99.50248756…, cut to 99.502487; rounded up to 99.502488 it would cost more than
  // 100 with its fee.
  expect([maxSwappable(100, 0.5), maxSwappable(0, 0.5), maxSwappable(0.29, 0, 2)]).toEqual([
    99.502487, 0, 0.29,
  ]);
  // Half of 10 is 5, and 5 / 1.005 gives 4.975124. Nothing to offer is an empty text, not '0'.
  expect([percentAmount(10, 50, 0.5), percentAmount(0, 50, 0.5), percentAmount(0.00001, 100, 0)]).toEqual([
    '4.975124',
    '',
    '0.00001',
  ]);
  expect([49.5, 150, -3, NaN].map(clampPercent)).toEqual([50, 100, 0, 0]);
  expect([100, 1.5, 2, 0.1234567, 0].map(toWireAmount)).toEqual(['100', '1.5', '2', '0.123456', '0']);
  expect(estimateSwap(10, 129, 0.5)).toEqual({ fee: 0.05, total: 10.05, receive: 1290 });
  expect(estimateSwap(10, undefined, 0.5).receive).toBe(0);
});

test('a billion with its six decimals goes out to the last digit', () => {
  expect(toWireAmount(999_999_999.999999)).toBe('999999999.999999');
  expect(percentAmount(999_999_999.999999, 100, 0)).toBe('999999999.999999');
  // The total is worked out again from the floored amount, so an error in either direction of the
  // sum shows here.
  const most = maxSwappable(999_999_999.999999, 0.5);
  expect(estimateSwap(most, undefined, 0.5).total).toBeLessThanOrEqual(999_999_999.999999);
});

test('quotes', () => {
  // An age of 59,999 ms is still fresh; exactly 60,000 ms is stale.
  expect([isQuoteStale(1, 60_000), isQuoteStale(0, 60_000)]).toEqual([false, true]);
  expect([quoteMoved(100, 100.005), quoteMoved(100, 100.02), quoteMoved(0, 5)]).toEqual([false, true, false]);
  expect([0.05, 0.0501].map(priceImpactTone)).toEqual(['normal', 'warning']);
  expect(formatPriceImpact(0.0123)).toBe('1.23%');
});

test.each([
  [{ status: 400, response: { data: { message: 'INSUFFICIENT_TOKEN_BALANCE' } } }, /^Not enough balance/],
  [{ status: 400, response: { data: { message: ' Locked in Escrow ' } } }, /^Not enough available/],
  [{ status: 422, original: { response: { data: { message: 'Paused' } } } }, /^Paused$/],
  [{ status: 429, response: { data: { message: 'Slow down' } } }, /^The swap didn't go through/],
  [{ status: 500, response: { data: { message: 'x' } } }, /^The swap didn't go through/],
])('the failure %j reads %s', (failure, text) => expect(swapErrorMessage(failure)).toMatch(text));
