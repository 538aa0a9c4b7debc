import { eachOnce } from '@/core/data/lists';
import { useStoreCryptoTransfersInfinite } from '../data/storeHooks';
import type { Id } from '../data/storeRecords';

/** The transfers of a store's wallet, as far as they are loaded. */
export const useStoreActivity = (storeId: Id) => {
  const query = useStoreCryptoTransfersInfinite(storeId);
  const { isFetching, hasNextPage, isError } = query;
  return {
    transfers: eachOnce(query.data?.pages.flatMap(({ transfers }) => transfers) ?? []),
    isLoading: query.isLoading,
    isReloading: query.isRefetching,
    isLoadingMore: query.isFetchingNextPage,
    hasFailed: isError,
    /** Whether the next page may be loaded without being asked for. */
    mayGoOn: !isFetching && !isError,
    hasMore: hasNextPage,
    reload: () => void query.refetch(),
    loadMore: () => {
      if (hasNextPage && !isFetching) void query.fetchNextPage();
    },
  };
};
