/*
 * Runs `useWithdraw` against a faked back end and checks the sums, tokens and errors it derives
 * from several reads. Each test answers requests by a part of their path, falling back on
 * `ANSWERS`, and waits for `isLoading` to end before it looks at the result. The failing cases
 * replace single answers, to show which reads may stop a withdrawal.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import { userStorage } from '@/core/auth/userStorage';
import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import { queryClient } from '@/core/data/queryClient';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useWithdraw } from './useWithdraw';

/**
 * The first entry whose part occurs in the path gives the answer; a path that matches none gets an
 * empty list.
 */
const ANSWERS: [part: string, data: unknown][] = [
  ['/assets', [{ tokenId: 't1', symbol: 'USDq', balance: '50', availableBalance: '0' }]],
  [
    '/created-tokens',
    [
      { tokenId: 't1', symbol: 'USDq' },
      { tokenId: 't2', symbol: 'USDC' },
    ],
  ],
  [
    '/hedera/wallets',
    [{ walletId: 'w1', address: '0.0.7', chainId: AGENTS_CHAIN_ID, walletType: 'user_wallet' }],
  ],
  [
    '/available-balance',
    {
      usdqAvailable: '6',
      totalWithdrawableUsd: '10',
      holdings: [{ symbol: 'USDC', tokenId: 't2', balance: '5', realizableUsdq: '5' }],
    },
  ],
  ['/dynamic-fee/all', [{ currency: 'KES', buyRate: '130' }]],
  ['/escrow/my/locked', { locked: '50' }],
  ['/payments/fees', { fees: { withdraw_fee: { unit: 'flat', value: 1 } } }],
];

// Cached answers would hide what the next test serves, so the cache is emptied first.
beforeEach(() => {
  queryClient.clear();
  return userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
});

test('what can be withdrawn is what is free, and countries are read only when asked for', async () => {
  const asked: string[] = [];
  answerWith(({ path }) => {
    asked.push(path);
    return { body: { data: ANSWERS.find(([part]) => path.includes(part))?.[1] ?? [] } };
  });
  const { result } = renderHook(() => useWithdraw(), withQueries);
  expect(result.current).toMatchObject({ isLoading: true, coverage: [] });
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  // USDq shows 0 because its available balance of 0 goes before the balance of 50. USDC is not
  // owned, so its id comes from the catalog. The other tokens would be 10 - 6 - 5 = -1, which is
  // raised to 0.
  expect(result.current).toMatchObject({
    walletTokens: [
      { tokenId: 't1', symbol: 'USDq', balance: 0 },
      { tokenId: 't2', symbol: 'USDC', balance: 0 },
    ],
    usdqAvailable: 6,
    usdcUsd: 5,
    otherTokensUsd: 0,
    walletMissing: false,
    withdrawFee: { unit: 'flat', value: 1 },
    cashFee: undefined,
  });
  expect(asked.filter((path) => path.includes('/coverage'))).toEqual([]);
});

test('rates that cannot be read keep nobody from withdrawing, whatever they hold', async () => {
  answerWith(({ path }) => {
    if (path.includes('/dynamic-fee/all')) return { status: 500 };
    if (path.includes('/assets'))
      return { body: { data: [{ tokenId: 't9', symbol: 'NGNq', balance: '900' }] } };
    return { body: { data: ANSWERS.find(([part]) => path.includes(part))?.[1] ?? [] } };
  });
  const { result } = renderHook(() => useWithdraw(), withQueries);
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  // The total comes from the available balance alone, so it stays 10 without any rate.
  expect(result.current).toMatchObject({ error: undefined, totalWithdrawable: 10 });
});

// Both cases get a 404 for the available balance, which counts as nothing to withdraw and not as a
// failed read. Only the assets differ: beside a balance of 50 that answer is a contradiction, and
// the hook reports an error.
test.each([
  ['somebody who holds nothing has nothing to withdraw', [], undefined],
  ['money in the wallet is not told as nothing to withdraw', ANSWERS[0]![1], expect.any(Error)],
])('%s', async (_name, assets, error) => {
  answerWith(({ path }) => {
    if (path.includes('/available-balance')) return { status: 404 };
    if (path.includes('/assets')) return { body: { data: assets } };
    return { body: { data: ANSWERS.find(([part]) => path.includes(part))?.[1] ?? [] } };
  });
  const { result } = renderHook(() => useWithdraw(), withQueries);
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(result.current).toMatchObject({ error, totalWithdrawable: 0 });
});
