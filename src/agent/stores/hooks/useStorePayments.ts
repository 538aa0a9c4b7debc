import { skipToken, useInfiniteQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import type { StorePaymentPage } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { ACTIVITY_PAGE_SIZE, nextOffset } from '../rules/storeRules';

const SEARCH_DELAY_MS = 400;

/** A payment that arrives between two pages pushes the last one of the first onto the second. */
const eachOnce = (pages: StorePaymentPage[]) => [
  ...new Map(pages.flatMap(({ payments }) => payments).map((payment) => [payment.id, payment])).values(),
];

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
  const query = useInfiniteQuery({
    queryKey: storeKeys.payments(storeId, status, applied),
    queryFn: canRun
      ? ({ pageParam }) =>
          agentStoresRepository.getPayments(userId!, storeId, {
            limit: ACTIVITY_PAGE_SIZE,
            offset: pageParam,
            status,
            q: applied,
          })
      : skipToken,
    initialPageParam: 0,
    getNextPageParam: (_last, pages) => nextOffset(pages),
    staleTime: 30_000,
  });
  const pages = query.data?.pages ?? [];
  return {
    payments: eachOnce(pages),
    total: pages[0]?.total ?? 0,
    isLoading: !userId || query.isLoading,
    error: query.error,
    refetch: async () => {
      if (canRun) await query.refetch();
    },
    hasMore: query.hasNextPage,
    loadingMore: query.isFetchingNextPage,
    loadMore: () => {
      // Asked for twice, the page that is on its way must not be thrown away.
      if (query.hasNextPage) void query.fetchNextPage({ cancelRefetch: false });
    },
    status,
    setStatus,
    search,
    setSearch,
    filtered: Boolean(status || applied),
  };
};
