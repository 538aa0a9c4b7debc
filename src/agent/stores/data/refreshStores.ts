import { queryClient } from '@/core/data/queryClient';
import { storeKeys } from './storeKeys';

/** Reads again what open screens show of stores, as far as it has aged. */
export const refreshStaleStores = () =>
  void queryClient.refetchQueries(
    { queryKey: storeKeys.all, type: 'active', stale: true },
    { cancelRefetch: false },
  );
