/*
 * Checks the choice of tokens for both swap modes, the pair that results from a new paying token,
 * and the reasons that stop an amount. The token tests go from a catalog to symbols, and from an
 * old pair to the next one. The last two tests cover balances, where an unknown one has to stay
 * apart from 0.
 */
import { heldOf, payWith, swapProblem, swapTokens, type SwapPair } from './swapPair';

const token = (symbol: string, tokenId = symbol) => ({ symbol, tokenId });
/**
 * The entry with an empty symbol has to vanish from both modes.
 */
const catalog = ['USDq', 'KESq', 'USDC', '', 'EURq'].map((symbol) => token(symbol));

test('each mode has its tokens, one a symbol and in order', () => {
  const symbols = (mode: 'swap' | 'trade') => swapTokens(mode, catalog).map(({ symbol }) => symbol);
  expect(symbols('swap')).toEqual(['EURq', 'KESq', 'USDq']);
  expect(symbols('trade')).toEqual(['USDC', 'USDq']);
  expect(swapTokens('swap', [token('KESq', '1'), token('KESq', '2')])).toEqual([token('KESq', '1')]);
});

// Choosing the token that was to be received clears that side in "swap", but turns the pair round
// in "trade", where only two tokens exist.
test.each<['swap' | 'trade', SwapPair, string, SwapPair]>([
  ['swap', { from: 'USDq', to: 'KESq' }, 'EURq', { from: 'EURq', to: 'KESq' }],
  ['swap', { from: 'USDq', to: 'KESq' }, 'KESq', { from: 'KESq' }],
  ['trade', { from: 'USDC', to: 'USDq' }, 'USDq', { from: 'USDq', to: 'USDC' }],
  ['trade', { from: 'USDC', to: 'USDq' }, 'USDC', { from: 'USDC', to: 'USDq' }],
])('in the mode "%s", from %j, paying with %s gives %j', (mode, pair, symbol, next) =>
  expect(payWith(mode, pair, symbol)).toEqual(next),
);

// An unknown balance blocks nothing, and without a receiving token no problem is told, even with a
// balance of 0.
test.each([
  ['USDC', 'USDq', 0.5, 0.5, 10, 'The minimum between USDq and USDC is $1.'],
  ['USDC', 'USDq', 1, 1, 10, undefined],
  ['USDq', 'KESq', 100, 100.5, 100, 'Not enough USDq. You need 100.5000 USDq including fees.'],
  ['USDq', 'KESq', 99.502487, 99.99999944, 100, undefined],
  ['USDq', 'KESq', 100, 100.5, undefined, undefined],
  ['USDq', undefined, 100, 100, 0, undefined],
])('from %s to %s, %d with fee %d of %d', (from, to, amount, total, balance, problem) =>
  expect(swapProblem({ pair: { from, to }, amount, total, balance })).toBe(problem),
);

test('escrow counts for dollars only, and what could not be read is not 0', () => {
  const asset = { tokenId: 't', balance: '9', availableBalance: '4' };
  expect([heldOf(asset, 'USDq'), heldOf(asset, 'KESq'), heldOf(undefined, 'KESq')]).toEqual([4, 9, 0]);
  // An asset without any balance gives undefined, whereas a missing asset counts as 0.
  expect(heldOf({ tokenId: 't' }, 'USDq')).toBeUndefined();
});
