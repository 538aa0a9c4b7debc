import { useFocusEffect } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useCallback } from 'react';
import { tradeQueries } from '../data/tradeQueries';

/** The user's newest trades, read again whenever the screen comes to the front. */
export const useTradePages = () => {
  const { data: trades, isFetching: isLoading, refetch } = useQuery(tradeQueries.newest());
  useFocusEffect(useCallback(() => void refetch(), [refetch]));
  return { trades, isLoading, reload: () => void refetch() };
};
