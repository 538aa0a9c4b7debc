import type { QueryKey } from '@tanstack/react-query';
import { readAgain } from '@/core/data/queryClient';
import { readUntilArrived } from './lateArrival';
import { mayBeCarriedOut } from './pendingFailure';

/**
 * Reads again what a change touches, however it ended. A refusal may mean that what is shown is old, and a change
 * without an answer may still be made.
 */
export const readAfter = (failure: unknown, ...keys: QueryKey[]) =>
  mayBeCarriedOut(failure) ? readUntilArrived(...keys) : readAgain(...keys);
