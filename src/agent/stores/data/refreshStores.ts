import { queryClient } from '@/core/data/queryClient';
import { storeKeys } from './storeKeys';

/** Repeats the reads of stores that open screens show, if they are older than a moment. */
export const refreshStaleStores = () =>
  void queryClient.refetchQueries(
    { queryKey: storeKeys.all, type: 'active', stale: true },
    { cancelRefetch: false },
  );
