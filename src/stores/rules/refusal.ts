import { isNoAnswer, text } from '@/core/data/read';
import { failureBody, getErrorPipeline } from '@/core/errors/errorPipeline';
import { isPendingFailure } from '@/core/flow/pendingFailure';

const SERVER_IN_TROUBLE = 500;

/** What the server says of a refusal. */
export const refusalIn = (failure: unknown): string | undefined =>
  text(failureBody(failure)?.error) || undefined;

/** No key keeps a second request apart: what may have been carried out must not be offered again unseen. */
export const mayBeCarriedOut = (failure: unknown): boolean => {
  const { status = 0 } = getErrorPipeline().normalize(failure);
  return status >= SERVER_IN_TROUBLE || isNoAnswer(failure) || isPendingFailure(failure);
};
