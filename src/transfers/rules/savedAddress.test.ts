/*
 * Checks the rules for saving an outside wallet: which addresses pass on which chain, which
 * mistake is reported first, and which coins are offered. The address checks run against the real
 * validator library, without a mock.
 */
import { codesIn, mistakeIn, usualCoin } from './savedAddress';
import { validateWalletAddress } from './walletAddress';

const ETH_ADDRESS = '0x8ba1f109551bD432803012645Ac136ddd64DBA72';
const BTC_ADDRESS = 'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq';
const SOL_ADDRESS = '7EcDhSYGxXyscszYEp35KHN8vvw3svAuLKTzXwCFLtV';

// POL and SOL have no rules of their own and are checked as Ethereum, so the Solana address fails
// on SOL. An empty address passes, as there is nothing to check, and an undefined chain passes
// because `toUpperCase` throws and the error counts as a pass.
test.each([
  ['POL', ETH_ADDRESS, true],
  ['pol', ETH_ADDRESS.slice(0, -1), false],
  ['btc', BTC_ADDRESS, true],
  ['BTC', ETH_ADDRESS, false],
  ['POL', BTC_ADDRESS, false],
  ['SOL', SOL_ADDRESS, false],
  ['', BTC_ADDRESS, false],
  ['BTC', '', true],
  [undefined, 'anything', true],
])('on the chain %j the address %j passes: %s', async (chain, address, passes) => {
  expect(await validateWalletAddress(chain as string, address)).toBe(passes);
});

/**
 * The label is a single space, which counts as filled in, since `mistakeIn` does not trim it.
 */
const wallet = { chain: 'POL', coin: 'USDT', wallet_label: ' ', address: ETH_ADDRESS, tag: '' };

// Rows with several mistakes pin the order: required fields, tag, conditions, address. The tag
// hangs on the coin, not the chain, so the row with XLM as its chain gets as far as the
// conditions.
test.each([
  [{}, true, undefined],
  [{ address: '' }, false, 'Please fill all required fields'],
  [{ coin: 'XLM', address: 'wrong' }, false, 'Please enter tag for XLM wallet'],
  [{ chain: 'XLM', address: 'wrong' }, false, 'Please accept the conditions'],
  [{ address: BTC_ADDRESS }, true, 'Invalid wallet address for selected chain'],
])('a wallet with %j, conditions accepted: %s', async (change, isAcknowledged, mistake) => {
  expect(await mistakeIn({ ...wallet, ...change }, isAcknowledged)).toBe(mistake);
});

test('each coin is offered once, and USDT chosen where there is one', () => {
  const coins = codesIn([{ value: 'USDC' }, { value: 'USDT' }, { value: '' }, { value: 'USDC' }]);
  expect(coins).toEqual(['USDC', 'USDT']);
  expect([usualCoin(coins), usualCoin(['BTC']), usualCoin([])]).toEqual(['USDT', 'BTC', '']);
});
