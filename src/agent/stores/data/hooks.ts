import { useQuery, type QueryKey } from '@tanstack/react-query';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { queryClient } from '@/core/data/queryClient';
import type { Reading } from '@/ui/RefreshNotice';
import { canWrite, isOwner } from '../rules/storeRules';
import { agentStoresRepository } from './AgentStoresRepository';
import { showInLists } from './paymentLists';
import type { PaymentRefundSummary, StoreSales } from './records';
import { storeKeys } from './storeKeys';
import { storeOpsRepository } from './StoreOpsRepository';

interface StoreRead<Data> {
  queryKey: QueryKey;
  /** Reads the data. It answers null where a value is missing, because the cache takes no undefined. */
  read: (userId: string) => Promise<Data>;
  staleTime?: number;
  enabled?: boolean;
}

/** A read for a screen of stores. It waits until the user's id is known, and counts as loading until then. */
const useStoreRead = <Data>({ queryKey, read, staleTime, enabled = true }: StoreRead<Data>) => {
  const userId = useAgentUserId().data ?? undefined;
  const canRun = Boolean(userId) && enabled;
  // With a `skipToken` one screen that waits would also keep another one from reading the same data again.
  const query = useQuery({ queryKey, queryFn: () => read(userId!), enabled: canRun, staleTime });
  return {
    userId,
    data: query.data,
    error: query.error,
    isLoading: !userId || query.isLoading,
    isFetchedAfterMount: query.isFetchedAfterMount,
    isSuccess: query.isSuccess,
    isRefetching: query.isRefetching,
    /** Whether a repeated read has failed, so that what is shown may be old. */
    isOutdated: query.isRefetchError,
    refetch: async () => {
      // `refetch` also runs a read that waits for the user's id, and would ask without one.
      if (canRun) await query.refetch();
    },
  };
};

const NONE: never[] = [];

/** The stores in which the user has a role. */
export const useStores = () => {
  const { data: userId } = useAgentUserId();
  const query = useStoreRead({
    queryKey: storeKeys.list(userId),
    read: (user) => agentStoresRepository.getStores(user),
    staleTime: 60_000,
  });
  return { ...query, stores: query.data ?? NONE };
};

/** A store, and the user's role in it. */
export const useStore = (storeId: string) => {
  const query = useStoreRead({
    queryKey: storeKeys.store(storeId),
    read: (userId) => agentStoresRepository.getStore(userId, storeId),
    staleTime: 30_000,
    enabled: Boolean(storeId),
  });
  const role = query.data?.myRole;
  return {
    ...query,
    store: query.data,
    role,
    canWrite: canWrite(role),
    isOwner: isOwner(role),
    /** For `withRole`. */
    roleReading: { ...query, isOutdated: Boolean(query.error) },
  };
};

/**
 * The reads of a screen that shows records of a store. Without the user's role it lacks buttons, and has to say so.
 * As long as there are no records, one failure and one retry stand for both.
 */
export const withRole = (role: Reading, records: Reading & { data: unknown }) => ({
  readings: records.data ? [role, records] : [],
  refetch: async () => {
    await Promise.all([records.refetch(), role.isOutdated ? role.refetch() : undefined]);
  },
});

/** A payment and its refunds; when the refunds cannot be read again, both stay as they are. */
export const useStorePayment = (storeId: string, paymentId: string) => {
  const payment = useStoreRead({
    queryKey: storeKeys.payment(storeId, paymentId),
    read: async (userId) => {
      const read = await agentStoresRepository.getPayment(userId, storeId, paymentId);
      showInLists(storeId, read);
      return read;
    },
  });
  const refundsKey = storeKeys.refunds(storeId, paymentId);
  const refunds = useStoreRead({
    queryKey: refundsKey,
    read: (userId) =>
      agentStoresRepository
        .getRefunds(userId, storeId, paymentId)
        .catch(() => queryClient.getQueryData<PaymentRefundSummary | null>(refundsKey) ?? null),
  });
  return {
    ...payment,
    payment: payment.data,
    refunds: refunds.data ?? undefined,
    refetch: async () => {
      await Promise.all([payment.refetch(), refunds.refetch()]);
    },
  };
};

export const useStorePayouts = (storeId: string, enabled: boolean) =>
  useStoreRead({
    queryKey: storeKeys.payouts(storeId),
    read: (userId) => agentStoresRepository.getPayouts(userId, storeId),
    staleTime: 30_000,
    enabled,
  });

export const useStoreInvoices = (storeId: string) =>
  useStoreRead({
    queryKey: storeKeys.invoices(storeId),
    read: (userId) => agentStoresRepository.getInvoices(userId, storeId),
    staleTime: 30_000,
  });

export const useStoreMembers = (storeId: string) =>
  useStoreRead({
    queryKey: storeKeys.members(storeId),
    read: (userId) => agentStoresRepository.getMembers(userId, storeId),
    staleTime: 60_000,
  });

export const useStoreIntegrations = (storeId: string, { staleTime = 60_000 } = {}) =>
  useStoreRead({
    queryKey: storeKeys.integrations(storeId),
    read: (userId) => storeOpsRepository.getIntegrations(userId, storeId),
    staleTime,
  });

export const useStoreSales = (storeId: string, range?: string) => {
  const queryKey = storeKeys.sales(storeId, range);
  return useStoreRead({
    queryKey,
    read: (userId) => {
      const known = queryClient.getQueryData<StoreSales>(queryKey);
      // Sales leave a range, but not the whole time.
      const count = range ? undefined : known?.totalCount || known?.settledCount;
      return storeOpsRepository.getSales(userId, storeId, range, count);
    },
    staleTime: 60_000,
  });
};

/** The numbers of Pay Buttons, members and invoices, by which the setup checklist ticks off its steps. */
export const useSetupCounts = (storeId: string, enabled: boolean) =>
  useStoreRead({
    queryKey: storeKeys.setupCounts(storeId),
    read: async (userId) => {
      const [integrations, members, invoices] = await Promise.all([
        storeOpsRepository.getIntegrations(userId, storeId),
        agentStoresRepository.getMembers(userId, storeId),
        storeOpsRepository.getInvoiceCount(userId, storeId),
      ]);
      return { integrations: integrations.length, members: members.length, invoices };
    },
    staleTime: 60_000,
    enabled,
  });
