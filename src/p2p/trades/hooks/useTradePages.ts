import { useFocusEffect } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useCallback } from 'react';
import { tradeQueries } from '../data/tradeQueries';

/** The user's newest trades, read again whenever the screen comes to the front. */
export const useTradePages = () => {
  const { data: trades, isFetching, isRefetchError, refetch } = useQuery(tradeQueries.newest());
  useFocusEffect(useCallback(() => void refetch(), [refetch]));
  return {
    trades,
    isLoading: isFetching,
    reading: { isOutdated: isRefetchError, isRefetching: isFetching, refetch },
  };
};
