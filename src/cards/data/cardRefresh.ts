import { queryClient } from '@/core/data/queryClient';
import { cardQueryKeys } from './cardQueries';

const readAgain = (queryKey: readonly unknown[]) =>
  // A read that is under way goes on.
  void queryClient.invalidateQueries({ queryKey }, { cancelRefetch: false });

/** Loads are approved outside the app, and cards are paid with there. */
export const readCardsAgain = () => {
  readAgain(cardQueryKeys.requests);
  readAgain(['card', 'balance']);
};

export const readLoadsAgain = () => readAgain(['cards', 'loads']);

const ARRIVES_WITHIN_MS = [2000, 6000, 15_000];

/** For a load whose answer was lost: the history shows it as soon as the server has it. */
export const followLoad = () => {
  readLoadsAgain();
  for (const ms of ARRIVES_WITHIN_MS) setTimeout(readLoadsAgain, ms);
};
