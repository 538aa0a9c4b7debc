/*
 * Reads the newest trades; loading means fetching with nothing to show yet, so a refetch keeps the
 * old list visible.
 */
import { useQuery } from '@tanstack/react-query';
import { tradeQueries } from '../data/tradeQueries';

/** The user's newest trades. */
export const useTradePages = () => {
  const { data: trades, isFetching, isRefetchError, refetch } = useQuery(tradeQueries.newest());
  return {
    trades,
    isLoading: isFetching && !trades,
    reading: { isOutdated: isRefetchError, isRefetching: isFetching, refetch },
  };
};
