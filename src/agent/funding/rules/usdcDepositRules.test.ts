/*
 * Tests the rules for USDC deposits: which amounts fit, what arrives after the fee, which balances
 * grew and when a deposit ends. The fee samples are shared by several cases. Times are passed in,
 * so expiry does not hang on the clock.
 */
import type { FeeConfig } from '@/agent/core/data/records/ledger';
import type { PaymentOrder, UsdcDeposit } from '@/agent/core/data/records/payments';
import {
  addressMinLine,
  balanceSnapshot,
  depositsSince,
  depositWarnings,
  isDepositExpired,
  isUsdcAmount,
  usdcCreditRow,
  usdcDepositFeeLabel,
  usdcReceiveFor,
} from './usdcDepositRules';

/**
 * For a percentage the rate is what gets multiplied, and the value is what the label shows.
 */
const half: FeeConfig = { unit: 'percent', value: 0.5, rate: 0.005 };
/**
 * For a flat fee the value is charged; the rate just has to be above 0 for the fee to count.
 */
const twoDollars: FeeConfig = { unit: 'flat', value: 2, rate: 0.1 };

// Both limits are included. Empty text is refused before its number counts, and a lone dot is not
// a number.
test.each([
  ['1', true],
  ['100000', true],
  ['0.99', false],
  ['100000.01', false],
  ['', false],
  ['.', false],
])('the amount "%s" can be deposited: %s', (text, isValid) => expect(isUsdcAmount(text)).toBe(isValid));

// Cents are cut, not rounded: 4.35 less 0.02175 is 4.32825, which gives 4.32. A flat fee above the
// amount leaves 0 rather than a negative sum, and a rate of 0 turns the fee off despite its value.
test.each([
  [10, half, 9.95],
  [4.35, half, 4.32],
  [1, twoDollars, 0],
  [5, twoDollars, 3],
  [10.29, { unit: 'flat', value: 2, rate: 0 }, 10.29],
  [10, null, 10],
  [0, half, 0],
  [-3, null, 0],
  [NaN, half, 0],
] as const)('%d USDC under %j becomes %d USDq', (amount, fee, received) =>
  expect(usdcReceiveFor(amount, fee)).toBe(received),
);

test('fees are named by their unit', () => {
  expect([half, twoDollars].map(usdcDepositFeeLabel)).toEqual(['0.5%', '$2.00']);
  expect(addressMinLine('5', { unit: 'flat', value: 1, rate: 0 })).toBe(
    'Minimum 5 USDC. Fee $1, taken from what arrives.',
  );
  // The minimum is shown as the text it came in, so 1.50 keeps its zero, and a fee of 0 gets no
  // sentence.
  expect(addressMinLine('1.50', { unit: 'percent', value: 0 })).toBe('Minimum 1.50 USDC.');
  expect(addressMinLine(undefined, null)).toBe('');
});

test('an increase counts from more than a millionth, the largest first', () => {
  const asset = (tokenId: string, balance: string) => ({ tokenId, balance });
  // The two entries for "a" are added up to 1.1.
  const before = balanceSnapshot([asset('a', '1'), asset('a', '0.1'), asset('b', '5'), asset('c', '9')]);
  // Here "a" grows by exactly 0.000001, which is not more than the threshold, and "c" shrinks, so
  // both are left out. A token without an earlier balance counts from 0, and the unreadable
  // balance brings no increase.
  const after = balanceSnapshot([
    asset('a', '1.100001'),
    asset('b', '5.000002'),
    asset('c', '8'),
    asset('new', '3'),
    asset('odd', '-'),
  ]);
  expect(depositsSince(before, after)).toEqual([
    { tokenId: 'new', amount: 3 },
    { tokenId: 'b', amount: 0.000002 },
  ]);
});

test('an order paid in USDC tells what came in and what was credited', () => {
  const order = (partnerKey: string, paymentInstructions?: object) =>
    ({ partnerKey, cryptoAmount: '10', paymentInstructions }) as PaymentOrder;
  const paid = { receivedUsdc: '10.5', creditedUsdq: 10, transactionHashes: ['x', 'y'] };
  expect(usdcCreditRow(order('usdc_stellar', paid))).toEqual({
    network: 'Stellar',
    received: '10.5',
    credited: '10',
    hashes: ['x', 'y'],
  });
  // Hashes are kept for Stellar alone, so the two given here are dropped.
  expect(usdcCreditRow(order('usdc_polygon', paid))).toMatchObject({ network: 'Polygon', hashes: [] });
  // Without payment instructions, both amounts fall back to the order's crypto amount.
  expect(usdcCreditRow(order('usdc_stellar'))).toMatchObject({ received: '10', credited: '10', hashes: [] });
  expect(usdcCreditRow(order('moneygram', paid))).toBeNull();
});

test.each([
  [true, 'public'],
  [false, 'testnet'],
])('with production %s the explorer shows the network "%s"', (IS_PRODUCTION, network) => {
  // The rules must be loaded afresh for each case, or they would keep the configuration that was
  // imported first.
  jest.isolateModules(() => {
    jest.doMock('@/core/config/appConfig', () => ({
      ...jest.requireActual('@/core/config/appConfig'),
      IS_PRODUCTION,
      STELLAR_EXPLORER_URL: 'https://stellar.example',
    }));
    const { stellarTxUrl } = jest.requireActual('./usdcDepositRules');
    // The slash is encoded, so the hash stays a single part of the path.
    expect(stellarTxUrl('a/b')).toBe(`https://stellar.example/explorer/${network}/tx/a%2Fb`);
  });
});

test('a deposit ends at its time, or never', () => {
  const now = Date.parse('2026-12-17T15:04:00Z');
  const deposit = (expiresAt?: string) => ({ id: '1', expiresAt }) as UsdcDeposit;
  // The very moment of expiry already counts as expired.
  expect(isDepositExpired(deposit('2026-12-17T15:04:00Z'), now)).toBe(true);
  expect(isDepositExpired(deposit('2026-12-17T15:05:00Z'), now)).toBe(false);
  // A missing date parses to NaN, and no comparison with NaN is true.
  expect(isDepositExpired(deposit(), now)).toBe(false);
  expect(depositWarnings(deposit('2026-12-17T15:05:00Z'), 'polygon', now).at(-1)).toMatch(
    /^Expires Dec 17, /,
  );
  // With neither a token nor an end, the warning about the network is all that remains.
  expect(depositWarnings(deposit(), 'stellar', now)).toHaveLength(1);
});
