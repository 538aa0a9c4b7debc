/*
 * Checks which address a token is received on, what the wallet's tokens are worth and how a rate
 * is written.
 */
import type { DashboardRecord } from '@/core/data/DashboardRepository';
import { resolveWalletAddress, walletTokens, writtenRate } from './walletTokens';

const at = (currency: string, address: string) => ({ currency, address });

// An entry of wallet_addresses comes before the deposit addresses, and its currency must match in
// letter case. In the last case the first POL entry is taken although it is empty, so the search
// goes on to '0x3' and not to the second entry.
test.each<[string, DashboardRecord | undefined, string]>([
  ['nothing', undefined, ''],
  ['its own', { wallet_addresses: [at('POL', '0x1')], wallet_deposit_addresses: '0x9' }, '0x1'],
  ['another letter case', { wallet_addresses: [at('pol', '0x1')] }, ''],
  ['a map', { wallet_deposit_addresses: { POL: '0x2' } }, '0x2'],
  ['a map without it', { wallet_deposit_addresses: { VLTRN: '0x2' } }, ''],
  ['one text for all', { wallet_deposit_addresses: '0x3' }, '0x3'],
  [
    'an empty first entry',
    { wallet_addresses: [at('POL', ''), at('POL', '0x1')], wallet_deposit_addresses: '0x3' },
    '0x3',
  ],
])('the address for POL out of %s', (_case, dashboard, address) => {
  expect(resolveWalletAddress(dashboard, 'POL')).toBe(address);
});

test('a token is worth its balance times its rate, texts and numbers alike', () => {
  const [veltrane, polygon] = walletTokens({
    wallet_balances: { balances: { VLTRN: '1500' } },
    crypto_exchange_rates: { VLTRNUSDT: { USDT: 0.04 } },
  });
  // 1500 × 0.04 = 60. Polygon has neither balance nor rate here and still gets its row, with
  // zeros.
  expect(veltrane).toMatchObject({ balance: '1500', rate: 0.04, usdtValue: 60 });
  expect(polygon).toMatchObject({ balance: 0, rate: 0, usdtValue: 0 });
});

test.each([
  [5e-7, '0.0000005'],
  ['0.0420', '0.0420'],
  [0, '0'],
])('a rate of %j is written %s', (rate, text) => {
  expect(writtenRate(rate)).toBe(text);
});
