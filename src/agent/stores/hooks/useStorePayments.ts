import { skipToken, useInfiniteQuery, useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { queryClient } from '@/core/data/queryClient';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import { keepWhole, paymentsIn } from '../data/paymentLists';
import { storeKeys } from '../data/storeKeys';
import { withNewest } from '../rules/payments';
import { ACTIVITY_PAGE_SIZE, nextOffset } from '../rules/storeRules';

const SEARCH_DELAY_MS = 400;

/** The payments of a store page by page, narrowed by their state and by what is searched for. */
export const useStorePayments = (storeId: string) => {
  const userId = useAgentUserId().data;
  const [status, setStatus] = useState<string>();
  const [search, setSearch] = useState('');
  const [applied, setApplied] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => setApplied(search.trim()), SEARCH_DELAY_MS);
    return () => clearTimeout(timer);
  }, [search]);

  const canRun = Boolean(userId && storeId);
  const queryKey = storeKeys.payments(storeId, status, applied);
  const newestKey = storeKeys.newestPayments(storeId, status, applied);
  const readPage = (offset: number) =>
    agentStoresRepository.getPayments(userId!, storeId, {
      limit: ACTIVITY_PAGE_SIZE,
      offset,
      status,
      q: applied,
    });
  const list = useInfiniteQuery({
    queryKey,
    queryFn: canRun
      ? async ({ pageParam }) => {
          const page = await readPage(pageParam);
          if (pageParam === 0) queryClient.setQueryData(newestKey, page);
          return page;
        }
      : skipToken,
    initialPageParam: 0,
    getNextPageParam: (_last, pages) => nextOffset(pages),
    // Hundreds of pages are not read again by themselves: the newest one is, and goes on top of them.
    staleTime: ({ state }) => (state.data ? 'static' : 0),
  });
  const newest = useQuery({
    queryKey: newestKey,
    queryFn:
      canRun && list.data
        ? async () => {
            const page = await readPage(0);
            keepWhole(queryKey, page);
            return page;
          }
        : skipToken,
    staleTime: 30_000,
  });

  const loaded = paymentsIn(list.data?.pages ?? []);
  return {
    payments: (newest.data && withNewest(newest.data.payments, loaded)) ?? loaded,
    total: newest.data?.total ?? 0,
    isLoading: !userId || list.isLoading,
    error: list.error,
    /** The newest page, which alone is read again by itself. */
    newest: {
      isOutdated: newest.isRefetchError,
      isRefetching: newest.isRefetching,
      refetch: () => newest.refetch(),
    },
    refetch: async () => {
      if (canRun) await list.refetch();
    },
    hasMore: list.hasNextPage,
    /** All pages are read one after the other when the list is pulled down, and the next one has to wait. */
    loadingMore: list.isFetching,
    loadMore: () => {
      // Asked for twice, a next page that is under way goes on.
      if (list.hasNextPage) void list.fetchNextPage({ cancelRefetch: false });
    },
    status,
    setStatus,
    search,
    setSearch,
    filtered: Boolean(status || applied),
  };
};
