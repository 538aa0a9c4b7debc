import { act, renderHook, waitFor } from '@testing-library/react-native';
import { userStorage } from '@/core/auth/userStorage';
import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useAgentAssets, useAgentFund } from '../data/hooks';
import { useAgentHistory } from './useAgentHistory';
import { useWalletOptions } from './useWalletOptions';

const WALLET = { walletId: 'w1', address: '0.0.7', chainId: AGENTS_CHAIN_ID, walletType: 'user_wallet' };

const ANSWERS: [part: string, data: unknown][] = [
  ['/assets', [{ tokenId: 't1', symbol: 'USDq', balance: '12.5' }]],
  ['/escrow/my/locked', { locked: '3' }],
  ['/dynamic-fee/all', [{ currency: 'KES', buyRate: '130' }]],
  ['/user-transactions', { transactions: [{ id: 'm1', category: 'Deposit', amount: '1' }] }],
  ['/payments/orders', [{ id: 'o1', direction: 'on_ramp', fiatAmount: '7' }]],
  ['/genesis/wallets', [{ status: 'claimed', hederaAccountId: '0.0.8', vanityName: 'Zoe' }]],
  ['/hedera/wallets', [WALLET, { ...WALLET, walletId: 'w2', address: '0.0.8' }]],
];

const useEverything = () => ({
  assets: useAgentAssets(),
  history: useAgentHistory(),
  fund: useAgentFund(),
  options: useWalletOptions(),
});

test.each<[string, Answer]>([
  ['a refusal', { status: 400, body: { message: 'Not now' } }],
  ['a 404', { status: 404 }],
  ['null', { body: { data: null } }],
])('what was read stays when %s comes after it, and no second wallet is made', async (_name, failure) => {
  queryClient.clear();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  let fails = false;
  const sent = answerWith(({ path }) =>
    fails ? failure : { body: { data: ANSWERS.find(([part]) => path.includes(part))?.[1] ?? {} } },
  );
  const { result } = renderHook(useEverything, withQueries);
  const seen = () => {
    const { assets, history, fund, options } = result.current;
    return {
      total: assets.totalUsd,
      locked: assets.lockedFunds?.locked,
      rows: history.transactions.map(({ id }) => id),
      wallet: fund.wallet?.walletId,
      walletMissing: fund.walletMissing,
      wallets: options.data,
      errors: [assets.error, history.error, fund.walletError, options.error].filter(Boolean),
    };
  };
  await waitFor(() => expect(seen().wallets).toHaveLength(2));
  await waitFor(() =>
    expect(seen()).toMatchObject({ total: 12.5, locked: '3', rows: ['m1', 'o1'], wallet: 'w1' }),
  );
  const before = seen();
  expect(before.errors).toEqual([]);

  fails = true;
  const { assets, history, fund, options } = result.current;
  await act(() => Promise.all([assets, history, fund, options].map(({ refetch }) => refetch())));
  await waitFor(() => expect(result.current.history.isOutdated).toBe(true));
  expect(result.current.assets.isOutdated).toBe(true);
  expect(result.current.options.isOutdated).toBe(true);
  expect(seen()).toEqual(before);
  expect(sent.filter(({ method }) => method !== 'GET')).toEqual([]);
});
