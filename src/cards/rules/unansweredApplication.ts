import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { isPendingFailure } from '@/core/flow/pendingFailure';

export const UNANSWERED_TEXT =
  'This is taking longer than usual. Look at your card requests before you apply again.';

/**
 * Whether an application or a load may have arrived, and its money been taken, although it failed. No key keeps a
 * second one apart, so this is so too where a server broke down, or something else answered in its place.
 */
export const mayHaveArrived = (failure: unknown): boolean => {
  const { status = 0 } = getErrorPipeline().normalize(failure);
  return isPendingFailure(failure) || status === 200 || status >= 500;
};
