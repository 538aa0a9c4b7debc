import type { QueryFilters } from '@tanstack/react-query';
import { queryClient } from '@/core/data/queryClient';
import { cardQueryKeys } from './cardQueries';

/** A read that is under way is new enough. */
const readAgain = (filters: QueryFilters) =>
  void queryClient.invalidateQueries(filters, { cancelRefetch: false });

/** Cards are delivered and paid with, and loads are approved, outside the app. */
export const readCardsAgain = () => {
  readAgain({ queryKey: cardQueryKeys.requests });
  readAgain({ queryKey: cardQueryKeys.virtualBalances });
  readAgain({ queryKey: ['card', 'balance'] });
};

/** A first read that failed waits for its retry button. */
export const readLoadsAgain = () =>
  readAgain({ queryKey: ['cards', 'loads'], predicate: ({ state }) => state.data !== undefined });

const LOADS_POLL_MS = 10_000;

/** Also finds a load whose answer was lost. Gives back what ends it. */
export const followLoads = () => {
  const timer = setInterval(readLoadsAgain, LOADS_POLL_MS);
  return () => clearInterval(timer);
};
