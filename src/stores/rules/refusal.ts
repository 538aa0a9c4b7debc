import { isNoAnswer, text } from '@/core/data/read';
import { failureBody, getErrorPipeline } from '@/core/errors/errorPipeline';
import { isPendingFailure } from '@/core/flow/pendingFailure';

const SERVER_IN_TROUBLE = 500;

/** What the server says of a refusal. */
export const refusalIn = (failure: unknown): string | undefined =>
  text(failureBody(failure)?.error) || undefined;

/**
 * Whether a request may have been carried out although it failed. It has no idempotency key, so it must not
 * be offered again as if nothing had happened.
 */
export const mayBeCarriedOut = (failure: unknown): boolean => {
  const { status = 0 } = getErrorPipeline().normalize(failure);
  return status >= SERVER_IN_TROUBLE || isNoAnswer(failure) || isPendingFailure(failure);
};
