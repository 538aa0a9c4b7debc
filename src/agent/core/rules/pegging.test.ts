/*
 * Runs holdings through naming and then through ownedAssets, because the sort and the filter work
 * on the symbols and balances that come out of naming; toUsd is also checked alone.
 */
import { nameAssets, ownedAssets, toUsd } from './pegging';

const rates = { KESq: 1500, KES: 1500 };
const catalog = [{ tokenId: '0.0.7', symbol: 'KESq', name: 'Kenyan token' }];

test('holdings are named by the catalog and listed by their worth', () => {
  const assets = nameAssets(
    [
      { tokenId: '0.0.9', balance: '4' },
      { tokenId: '0.0.8', symbol: 'USDC', balance: 5 },
      { tokenId: '0.0.7', symbol: '', balance: '15000' },
      { tokenId: '0.0.6', symbol: 'USDq', balance: '12.5' },
      { tokenId: '0.0.5', symbol: 'NGNq', balance: '0' },
      { tokenId: '0.0.4', symbol: 'GHSq' },
      { tokenId: '0.0.3', symbol: 'USD', balance: -2 },
    ],
    catalog,
  );
  const { owned, totalUsd, isPartial } = ownedAssets(assets, rates);
  expect(owned.map(({ symbol }) => symbol)).toEqual(['USDq', 'KESq', 'USDC', '0.0.9', 'GHSq', 'USD']);
  // 12.5 + 15000 / 1500 + 5 - 2 makes 25.5. The unread GHSq balance makes the total partial.
  expect([totalUsd, isPartial]).toEqual([25.5, true]);
});

// The constructor row fails if rates are looked up without the own-property check.
test.each([
  ['USDC', 5, 5],
  ['KESq', 3000, 2],
  ['USDT', 5, undefined],
  ['constructor', 5, undefined],
])('%s %d is worth %p', (symbol, amount, worth) => expect(toUsd(symbol, amount, rates)).toBe(worth));
