import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { readSteadily } from '@/core/data/queryClient';
import type { Amount, Id } from '@/core/data/read';
import { report } from '@/core/errors/reported';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useScreen } from '@/core/navigation/useScreen';
import { useWhenSeen } from '@/core/navigation/useWhenSeen';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { legacyStoreApi } from '../data/legacyStoreApi';
import type { Store } from '../data/storeRecords';

interface ReadBalance {
  /** The balance in USDT; missing when no read has succeeded so far. */
  usdt?: Amount;
  /** The number of the request that brought the balance: an answer to an earlier request changes nothing. */
  order: number;
  /** Whether it could not be read the last time. */
  isOutdated: boolean;
}

/** The balances of all stores that were looked at, each under its own id. */
const useBalances = () => {
  const [balances, setBalances] = useState<Record<Id, ReadBalance>>({});
  const requests = useRef(0);
  const readBalance = async ({ id }: Store) => {
    const order = ++requests.current;
    const note = (read: Pick<ReadBalance, 'isOutdated'> | ReadBalance) =>
      setBalances((held) =>
        (held[id]?.order ?? 0) > order ? held : { ...held, [id]: { order: 0, ...held[id], ...read } },
      );
    try {
      const { available_balances } = await readSteadily(() => legacyStoreApi.storeBalances(id));
      note({ usdt: available_balances?.USDT ?? 0, order, isOutdated: false });
    } catch (failure) {
      report(`Error fetching balance for store ${id}:`, failure);
      note({ isOutdated: true });
    }
  };
  return { balances, readBalance };
};

/**
 * The latest transfers of the store that was chosen last: null when they could not be read. Answers about another
 * store are dropped.
 */
const useLatestTransfers = () => {
  const [transfers, setTransfers] = useState<CryptoTransfer[] | null>();
  const [hasFailed, setFailed] = useState(false);
  const latest = useLatestOnly();
  const readTransfers = async ({ id }: Store) => {
    const isWanted = latest.start();
    setTransfers((held) => held ?? undefined);
    try {
      const rows = await readSteadily(() => legacyStoreApi.storeCryptoTransfers(id, 1));
      if (!isWanted()) return;
      setTransfers(rows);
      setFailed(false);
    } catch (failure) {
      report(`Error fetching transactions for store ${id}:`, failure);
      if (!isWanted()) return;
      setTransfers((held) => held ?? null);
      setFailed(true);
    }
  };
  return {
    transfers,
    /** Whether those that are shown could not be read again. */
    areOutdated: Boolean(transfers) && hasFailed,
    readTransfers,
    forgetTransfers: () => setTransfers(undefined),
  };
};

/** The stores of a merchant, and how the chosen one is doing. */
export const useStoreOverview = () => {
  const { showAlert } = useScreen();
  const [stores, setStores] = useState<Store[]>([]);
  const [store, setStore] = useState<Store>();
  const [isLoading, setLoading] = useState(true);
  const [hasFailed, setFailed] = useState(false);
  const [attempt, setAttempt] = useState(1);
  const [isRefreshing, setRefreshing] = useState(false);
  const { balances, readBalance } = useBalances();
  const { transfers, areOutdated, readTransfers, forgetTransfers } = useLatestTransfers();

  const select = async (chosen: Store) => {
    if (chosen.id === store?.id) return;
    setStore(chosen);
    forgetTransfers();
    const isHeld = balances[chosen.id]?.usdt !== undefined;
    await Promise.all([readTransfers(chosen), isHeld ? undefined : readBalance(chosen)]);
  };

  const readShownStore = async () => {
    if (store) await Promise.all([readBalance(store), readTransfers(store)]);
  };

  const showFirst = useEffectEvent(async (list: Store[]) => {
    setFailed(false);
    setStores(list);
    if (list[0]) await select(list[0]);
  });
  const tellFailure = useEffectEvent((failure: unknown) => {
    report('Error fetching initial data:', failure);
    setFailed(true);
    showAlert('Error', 'Unable to load store data. Please try again later.');
  });
  useEffect(() => {
    void readSteadily(legacyStoreApi.storeList)
      .then(
        (list) => showFirst(list),
        (failure) => tellFailure(failure),
      )
      .then(() => setLoading(false));
  }, [attempt]);

  // Money is sent and withdrawn on other screens, and confirmed outside the app.
  const latestRead = useRef(readShownStore);
  useEffect(() => {
    latestRead.current = readShownStore;
  });
  useWhenSeen(useCallback(() => void latestRead.current(), []));

  const balance = store && balances[store.id];
  return {
    stores,
    store,
    /** Nothing while the balance is being read for the first time, and null when it could not be read. */
    balance: store ? balance && (balance.usdt ?? null) : 0,
    /** Nothing while the transfers of this store are being read, and null when they could not be read. */
    transfers: store ? transfers : [],
    readTransfersAgain: () => {
      if (store) void readTransfers(store);
    },
    isLoading,
    /** Whether the stores could not be read. */
    hasFailed,
    retry: () => {
      setLoading(true);
      setAttempt(attempt + 1);
    },
    /** Whether the balance, or the transfers that are shown, could not be read the last time. */
    isOutdated: areOutdated || Boolean(balance?.isOutdated),
    isRefreshing,
    select: (chosen: Store) => void select(chosen),
    refresh: async () => {
      setRefreshing(true);
      await readShownStore();
      setRefreshing(false);
    },
  };
};
