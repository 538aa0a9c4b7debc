import { queryOptions, skipToken, type InvalidateOptions, type Query } from '@tanstack/react-query';
import { userStorage } from '@/core/auth/userStorage';
import { JUST_READ_MS, queryClient } from '@/core/data/queryClient';
import { agentsKeys, fundKeys, historyKeys } from './keys';
import type { AgentAsset, LockedFunds } from './records/ledger';
import { agentsRepository } from './repository';

const MINUTE_MS = 60_000;
const SETTLING_POLL_MS = 5000;
const DEPOSITS_POLL_MS = 20_000;

type UserId = string | null | undefined;

/** Runs a read once the user's id is known. */
const whenKnown = <Data>(userId: UserId, read: (userId: string) => Promise<Data>) =>
  userId ? () => read(userId) : skipToken;

const isSettling = (assets: AgentAsset[] | undefined) => assets?.some(({ isPending }) => isPending === true);

export const agentQueries = {
  userId: () =>
    queryOptions({
      queryKey: agentsKeys.userId(),
      // A refused session takes the person off the phone at once. Who they are stays known until the cache is emptied:
      // to nobody their screens would show no money.
      queryFn: async ({ client, queryKey }) => {
        const id = (await userStorage.getUser())?.id;
        return id ? String(id) : (client.getQueryData<string>(queryKey) ?? null);
      },
      staleTime: Infinity,
    }),
  assets: (userId: UserId) =>
    queryOptions({
      queryKey: agentsKeys.assets(userId),
      queryFn: whenKnown(userId, (id) => agentsRepository.getAssets(id)),
      staleTime: JUST_READ_MS,
      refetchInterval: ({ state }) => (isSettling(state.data) ? SETTLING_POLL_MS : false),
    }),
  rates: () =>
    queryOptions({
      queryKey: agentsKeys.rates(),
      queryFn: () => agentsRepository.getUsdRates(),
      staleTime: 5 * MINUTE_MS,
    }),
  catalog: () =>
    queryOptions({
      queryKey: agentsKeys.catalog(),
      queryFn: () => agentsRepository.getTokenCatalog(),
      staleTime: Infinity,
    }),
  locked: (userId: UserId) =>
    queryOptions({
      queryKey: agentsKeys.locked(userId),
      // A refresh that failed brings nothing, and the figure that was known before stays.
      queryFn: whenKnown(
        userId,
        async (id) =>
          (await agentsRepository.getLockedFunds(id)) ??
          queryClient.getQueryData<LockedFunds | null>(agentsKeys.locked(id)) ??
          null,
      ),
      staleTime: JUST_READ_MS,
    }),
  wallet: (userId: UserId) =>
    queryOptions({
      queryKey: fundKeys.wallet(userId),
      queryFn: whenKnown(userId, async (id) => {
        const isKnown = Boolean(queryClient.getQueryData(fundKeys.wallet(id)));
        const wallet = await agentsRepository.getWallet(id, isKnown);
        // A wallet without an address cannot be used yet.
        return wallet?.address ? wallet : null;
      }),
      staleTime: Infinity,
    }),
  fees: () =>
    queryOptions({
      queryKey: fundKeys.fees(),
      queryFn: () => agentsRepository.getFees(),
      staleTime: 5 * MINUTE_MS,
    }),
  deposits: (userId: UserId) =>
    queryOptions({
      queryKey: fundKeys.deposits(userId),
      queryFn: whenKnown(userId, (id) => agentsRepository.getDepositOrders(id)),
      staleTime: JUST_READ_MS,
      refetchInterval: DEPOSITS_POLL_MS,
    }),
  transactions: (userId: UserId) =>
    queryOptions({
      queryKey: historyKeys.transactions(userId),
      queryFn: whenKnown(userId, (id) => agentsRepository.getTransactions(id)),
      staleTime: JUST_READ_MS,
    }),
};

/** Reads everything of agent mode again. */
export const refreshAgents = (options?: InvalidateOptions) =>
  queryClient.invalidateQueries({ queryKey: agentsKeys.all }, options);

const MONEY_ARRIVES_WITHIN_MS = [5000, 15_000, 30_000, 60_000, 120_000];

/**
 * To be called after each confirmation that succeeded, is pending, or whose code "has already been used". Reads
 * balances and movements again until the money has had time to arrive, also when the screen has closed.
 */
export const followMoney = () => {
  void refreshAgents();
  for (const ms of MONEY_ARRIVES_WITHIN_MS) {
    // A read that is under way goes on: begun anew each time, its failure would never be told.
    setTimeout(() => void refreshAgents({ cancelRefetch: false }), ms);
  }
};

const READ_AFTER_START_MS = [15_000, 60_000, 120_000];

/**
 * To be called at the start of the app, which may have been closed before anybody knew how a confirmation ended: reads
 * again what has been read, until money from before has had time to arrive. What could not be read says so, and waits
 * for the person.
 */
export const followEarlierMoney = () => {
  const isRead = { queryKey: agentsKeys.all, predicate: ({ state }: Query) => state.status === 'success' };
  for (const ms of READ_AFTER_START_MS) {
    setTimeout(() => void queryClient.invalidateQueries(isRead, { cancelRefetch: false }), ms);
  }
};
