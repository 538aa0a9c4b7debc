import type { InfiniteData } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { useGrowingList } from '@/core/data/growingList';
import { queryClient } from '@/core/data/queryClient';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import type { StorePaymentPage } from '../data/records';
import { storeKeys } from '../data/storeKeys';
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

  const queryKey = storeKeys.payments(storeId, status, applied);
  const list = useGrowingList({
    queryKey,
    readPage:
      userId && storeId
        ? (offset) => {
            const request = { limit: ACTIVITY_PAGE_SIZE, offset, status, q: applied };
            const known = queryClient.getQueryData<InfiniteData<StorePaymentPage>>(queryKey)?.pages[0];
            // Payments leave a filter.
            const count = status || applied ? undefined : known?.payments.length;
            return agentStoresRepository.getPayments(userId, storeId, request, count);
          }
        : undefined,
    firstPage: 0,
    nextPage: nextOffset,
    rowsOf: ({ payments }) => payments,
  });

  return {
    payments: list.rows,
    total: list.newestPage?.total ?? 0,
    isLoading: !userId || list.isLoading,
    error: list.error,
    readings: list.readings,
    refetch: list.refetch,
    hasMore: list.hasMore,
    /** All pages are read one after the other when the list is pulled down, and the next one has to wait. */
    loadingMore: list.isFetching,
    loadMore: list.loadMore,
    /** Whether the next page could not be read. */
    hasStopped: list.hasStopped,
    status,
    setStatus,
    search,
    setSearch,
    filtered: Boolean(status || applied),
  };
};
