import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { isPendingFailure } from '@/core/flow/pendingFailure';

export const UNANSWERED_TEXT =
  'This is taking longer than usual. Look at your card requests before you apply again.';

/**
 * Whether an application or a load may have been carried out, and its money taken, although it failed. It has
 * no idempotency key, so a second one would be paid again: it counts as arrived also after a fault of the
 * server, or a proxy's page.
 */
export const mayHaveArrived = (failure: unknown): boolean => {
  const { status = 0 } = getErrorPipeline().normalize(failure);
  return isPendingFailure(failure) || status === 200 || status >= 500;
};
