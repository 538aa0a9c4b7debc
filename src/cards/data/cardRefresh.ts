import { readAgainUnlessReading } from '@/core/data/queryClient';
import { cardQueryKeys } from './cardQueries';

/** Cards are delivered and paid with, and loads are approved, outside the app. */
export const readCardsAgain = () => {
  readAgainUnlessReading({ queryKey: cardQueryKeys.requests });
  readAgainUnlessReading({ queryKey: cardQueryKeys.virtualBalances });
  readAgainUnlessReading({ queryKey: ['card', 'balance'] });
};

/** A first read that failed is left alone: its screen would change between failure and loading all the time. */
const readLoadsAgain = () =>
  readAgainUnlessReading({
    queryKey: ['cards', 'loads'],
    predicate: ({ state }) => state.data !== undefined,
  });

const LOADS_POLL_MS = 10_000;

/** Reads the loads at intervals, which also finds one whose answer was lost. Returns what stops it. */
export const followLoads = () => {
  const timer = setInterval(readLoadsAgain, LOADS_POLL_MS);
  return () => clearInterval(timer);
};
