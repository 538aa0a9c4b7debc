import { messageText } from '@/core/errors/errorPipeline';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import type { SwapQuoteResult } from '../data/records/transfers';

interface FailureLike {
  response?: { data?: unknown };
  original?: unknown;
}

/** The status and the body of a failure, raw or normalised. */
export const readFailure = (failure: unknown) => {
  const own = (failure ?? {}) as FailureLike;
  const original = (own.original ?? {}) as FailureLike;
  const body = (own.response?.data ?? original.response?.data ?? {}) as { message?: unknown };
  return { status: statusOf(failure), message: messageOf(failure), body };
};

/** A quote that the server refuses is an answer with its reason; after any other failure there is no answer. */
export const quoteResultFromError = (failure: unknown): SwapQuoteResult => {
  const { status, message, body } = readFailure(failure);
  if (status !== 400) return { kind: 'unavailable' };
  return {
    kind: 'refused',
    message: messageText(body.message, ' ') || message || "This swap isn't available right now.",
  };
};
