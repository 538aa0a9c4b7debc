import { queryClient } from '@/core/data/queryClient';
import { cardQueryKeys } from './cardQueries';

/** Reads again what is there already; a first read that failed waits for its retry button. */
const readAgain = (queryKey: readonly unknown[]) =>
  void queryClient.invalidateQueries(
    { queryKey, predicate: ({ state }) => state.data !== undefined },
    { cancelRefetch: false },
  );

/** Cards are paid with, and loads are approved, outside the app. */
export const readCardsAgain = () => {
  readAgain(cardQueryKeys.requests);
  readAgain(['card', 'balance']);
};

export const readLoadsAgain = () => readAgain(['cards', 'loads']);

const LOADS_POLL_MS = 10_000;

/** Also finds a load whose answer was lost. Gives back what ends it. */
export const followLoads = () => {
  const timer = setInterval(readLoadsAgain, LOADS_POLL_MS);
  return () => clearInterval(timer);
};
