import { useState } from 'react';

/** The state of a list's refresh control: it spins until the refresh has ended, however it ends. */
export const usePullToRefresh = (refresh: () => Promise<unknown>) => {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = async () => {
    setRefreshing(true);
    await refresh().finally(() => setRefreshing(false));
  };
  return { refreshing, onRefresh };
};
