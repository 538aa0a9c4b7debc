/*
 * Checks which tokens can pay for each way of withdrawing, and how units, dollar worth and upper
 * limit follow from the balances. One fixture is turned into sources once, and the tests share
 * them without changing them, so their order does not matter. A second set, built without money,
 * shows which options stay when there is nothing to spend.
 */
import { buildPaySources, capUnits, payOptionsFor, toPayUnits, unitsToUsd, usdPerUnit } from './payTokens';

const holding = (symbol: string, balance: string, realizableUsdq: string) => ({
  symbol,
  tokenId: `id-${symbol}`,
  balance,
  realizableUsdq,
});

/**
 * KESq has a balance but realizes 0, so it never becomes a source. The flagged USDq holding is
 * skipped too, because that source is built from `usdqAvailable`.
 */
const AVAILABLE = {
  usdqAvailable: '40',
  holdings: [
    { ...holding('USDq', '40', '40'), isUsdq: true },
    holding('usdc', '7.5', '7.5'),
    holding('ngnq', '160000', '100'),
    holding('KESq', '12', '0'),
  ],
};
const WALLET_TOKENS = [
  { symbol: 'USDq', tokenId: '0.0.1', balance: 40 },
  { symbol: 'USDC', tokenId: '0.0.2', balance: 8 },
];
const sources = buildPaySources(AVAILABLE, WALLET_TOKENS);
/**
 * USDq stays as a source even with nothing in it: wallet and cash still offer it, while a bank
 * payout in USD drops it.
 */
const nothing = buildPaySources(undefined, [{ symbol: 'USDC', tokenId: '0.0.2', balance: 0 }]);
const [naira] = sources.locals;

test.each([
  ['wallet', undefined, ['USDq', 'USDC'], ['USDq']],
  ['cash', undefined, ['USDq', 'ngnq'], ['USDq']],
  ['bank', 'USD', ['USDq', 'usdc'], []],
  ['bank', 'NGN', ['ngnq'], []],
  ['bank', 'KES', [], []],
  ['bank', undefined, [], []],
  [undefined, undefined, [], []],
] as const)('%s in %s is paid from %j, and without money from %j', (method, currency, rich, poor) => {
  expect(payOptionsFor(method, currency, sources).map(({ symbol }) => symbol)).toEqual(rich);
  expect(payOptionsFor(method, currency, nothing).map(({ symbol }) => symbol)).toEqual(poor);
});

test('local money is worth what it brings when it is withdrawn, down to whole cents', () => {
  expect(usdPerUnit(naira)).toBe(0.000625);
  expect(toPayUnits(5, usdPerUnit(naira))).toBe(8000);
  // At 100 / 160,000 = 0.000625 dollars a unit, 79,999 units are worth 49.999375 and floor to
  // 49.99; 10 units stay below one cent.
  expect([80_000, 79_999, 10, -1].map((units) => unitsToUsd(units, naira))).toEqual([50, 49.99, 0, 0]);
  expect(unitsToUsd(0.005, sources.usdq)).toBe(0.005);
  expect(usdPerUnit({ ...naira!, balance: 0 })).toBe(0);
});

test('the most is held down by the balance, by the maximum, and by the room for a fee on cash', () => {
  expect(capUnits(sources.usdq, undefined)).toBe(40);
  expect(capUnits(naira, 50)).toBe(80_000);
  // An `undefined` passed explicitly still counts as a cash fee argument, so room is kept for a
  // fee of 0.3%.
  expect(capUnits(sources.usdq, 1000, undefined)).toBeCloseTo(40 / 1.003, 9);
  expect(capUnits(sources.usdq, 1000, { unit: 'flat', value: 41 })).toBe(0);
  expect(capUnits(undefined, 5)).toBe(0);
});
