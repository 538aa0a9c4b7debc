/*
 * Checks what the agent hooks show when reads fail, hang or are repeated, and when the user signs
 * out. The hooks run against a faked back end that picks its answer by the path of the request.
 * Storage and the query cache are shared by the tests, so each one empties the cache and saves its
 * user before it renders a hook. Most steps wait for a state, then change what the back end or
 * storage gives, and look again.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { userStorage } from '@/core/auth/userStorage';
import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import { emptyQueryCache, queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useAgentAssets, useAgentFund, useAgentUserId } from '../data/hooks';
import { refreshAgents } from '../data/queries';
import { useAgentHistory } from './useAgentHistory';
import { useStoredUser } from './useStoredUser';
import { useWalletOptions } from './useWalletOptions';

const WALLET = { walletId: 'w1', address: '0.0.7', chainId: AGENTS_CHAIN_ID, walletType: 'user_wallet' };

/**
 * The first entry whose part occurs in the path gives the answer, and a path without an entry gets
 * an empty object. The test of late orders takes the payment orders by their position, index 4, so
 * a new entry belongs after them.
 */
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

// The three failures reach the hooks in different ways: two as error statuses, the third as a
// successful answer whose data is null. None of them may replace what was read before.
test.each<[string, Answer]>([
  ['a refusal', { status: 400, body: { message: 'Not now' } }],
  ['a 404', { status: 404 }],
  ['null', { body: { data: null } }],
])('what was read stays when %s comes after it, and no second wallet is made', async (_name, failure) => {
  queryClient.clear();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  // Looked up at each request, so setting it later turns all further answers into the failure
  // without a new fake.
  let fails = false;
  const sent = answerWith(({ path }) =>
    fails ? failure : { body: { data: ANSWERS.find(([part]) => path.includes(part))?.[1] ?? {} } },
  );
  const { result } = renderHook(useEverything, withQueries);
  // Reads `result.current` anew at each call, so the same function serves for the state before and
  // after the failure.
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
  // The total of 12.5 is the balance of the one asset; m1 comes from the ledger and o1 from the
  // payment orders, so both sources must have arrived.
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
  // Equality covers the empty list of errors too: a failed repeat shows as outdated, not as an
  // error.
  expect(seen()).toEqual(before);
  // Anything but a GET would mean that a missing wallet in the answer had led to an order to make
  // one.
  expect(sent.filter(({ method }) => method !== 'GET')).toEqual([]);
});

test('movements stay in sight while orders that were never read are read once more', async () => {
  queryClient.clear();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  // Each request for orders puts its own `resolve` here, so a call answers the latest request and
  // has to come after it was sent.
  let answerOrders = (_answer: Answer) => {};
  const orders = () => new Promise<Answer>((resolve) => (answerOrders = resolve));
  answerWith(({ path }) =>
    path.includes('/payments/orders')
      ? orders()
      : { body: { data: ANSWERS.find(([part]) => path.includes(part))?.[1] ?? {} } },
  );
  // Keeps every render and not just the last, so that a state shown for a single render is caught
  // as well.
  const seen: { isLoading: boolean; isOutdated: boolean; rows: number }[] = [];
  const { result } = renderHook(() => {
    const history = useAgentHistory();
    const { isLoading, isOutdated, transactions } = history;
    seen.push({ isLoading, isOutdated, rows: transactions.length });
    return history;
  }, withQueries);
  // The ledger's row is there while the orders are still awaited: loading, yet one row.
  await waitFor(() => expect(seen.at(-1)).toEqual({ isLoading: true, isOutdated: false, rows: 1 }));
  act(() => answerOrders({ status: 400 }));
  const withoutOrders = { isLoading: false, isOutdated: true, rows: 1 };
  await waitFor(() => expect(seen.at(-1)).toEqual(withoutOrders));

  // Emptied so that the check below sees just the renders of the second read.
  seen.length = 0;
  act(() => void result.current.refetch());
  await waitFor(() => expect(result.current.isRefetching).toBe(true));
  // Compares each recorded render with the same expected state, so one that falls back to loading
  // or drops the row fails the test.
  expect(seen).toEqual(seen.map(() => withoutOrders));
  act(() => answerOrders({ body: { data: ANSWERS[4]![1] } }));
  await waitFor(() => expect(seen.at(-1)).toEqual({ isLoading: false, isOutdated: false, rows: 2 }));
});

test('who holds only dollar tokens sees them without exchange rates', async () => {
  queryClient.clear();
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  // The rates stay unanswered for good, so the total can come only from what needs no rate.
  answerWith(({ path }) =>
    path.includes('/dynamic-fee')
      ? new Promise(() => {})
      : { body: { data: ANSWERS.find(([part]) => path.includes(part))?.[1] ?? {} } },
  );
  const { result } = renderHook(useAgentAssets, withQueries);
  await waitFor(() => expect(result.current).toMatchObject({ isLoading: false, totalUsd: 12.5 }));
});

test('who was signed out stays known to their screens, and to nobody after them', async () => {
  queryClient.clear();
  await userStorage.saveUser({ id: 7, first_name: 'Ada', email: 'ada@example.com' } as never);
  // Each call mounts the hooks afresh, which allows a comparison between a screen that was open at
  // sign-out and one opened later.
  const who = () => renderHook(() => [useAgentUserId().data, useStoredUser()?.first_name], withQueries);
  const ada = who();
  await waitFor(() => expect(ada.result.current).toEqual(['7', 'Ada']));
  await userStorage.clearUser();
  await act(() => refreshAgents());
  expect(ada.result.current).toEqual(['7', 'Ada']);

  // The order matters: the old screen has to be gone before the cache is emptied and the next one
  // mounts.
  ada.unmount();
  emptyQueryCache();
  const nobody = who();
  await waitFor(() => expect(nobody.result.current).toEqual([null, undefined]));
});
