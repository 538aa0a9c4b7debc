import { useEffect, useRef, useState } from 'react';

/** The state of a list's refresh control: it spins until the refresh has ended, however it ends. */
export const usePullToRefresh = (refresh: () => Promise<unknown>) => {
  const [refreshing, setRefreshing] = useState(false);
  const isShown = useRef(true);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  const onRefresh = async () => {
    setRefreshing(true);
    await refresh().finally(() => {
      if (isShown.current) setRefreshing(false);
    });
  };
  return { refreshing, onRefresh };
};
