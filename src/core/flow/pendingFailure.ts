import { UNREADABLE } from '@/core/data/read';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { NO_CONNECTION, NOT_SENT } from '@/core/http/HttpFailure';

/*
 * A request that failed was one of these:
 * - refused: nothing has changed, and the server's words tell why;
 * - never sent (`hasNotLeft`): nothing has changed either;
 * - answered by a server in trouble (`isKnownSoon`): it was carried out within seconds, or never will be. Once a look
 *   has shown that it was not, it is a failure like a refusal (`isNotDone`);
 * - not answered (`isPendingFailure`): it may have been carried out, or still be.
 * `mayBeCarriedOut` tells the last two from the others.
 */

interface FailureLike {
  code?: unknown;
  message?: unknown;
  original?: unknown;
}

const GATEWAY_GAVE_UP = [502, 504, 524];
const TIMED_OUT = ['ECONNABORTED', 'ETIMEDOUT'];

const codesOf = (failure: unknown): string[] => {
  const { code, original } = Object(failure) as FailureLike;
  return [code, (Object(original) as FailureLike).code].map(String);
};

const NEVER_LEFT = [NOT_SENT, NO_CONNECTION];

/** Whether a request has certainly not left the phone: what it was to bring about is as it was before. */
export const hasNotLeft = (failure: unknown): boolean =>
  codesOf(failure).some((code) => NEVER_LEFT.includes(code));

/** Whether the server took too long to answer. */
export const hasTimedOut = (failure: unknown): boolean =>
  codesOf(failure).some((code) => TIMED_OUT.includes(code));

/** Whether an answer is none: a proxy's page, or an empty body. */
export const isNoAnswer = (failure: unknown): boolean => codesOf(failure)[0] === UNREADABLE;

/**
 * Whether a request got no answer of the server itself: a time-out, a dropped connection, a gateway that gave up
 * waiting, a proxy's page. It may still be carried out, also later. A payment is shown as pending then: "failed"
 * would invite a second one.
 */
export const isPendingFailure = (failure: unknown): boolean => {
  if (isNoAnswer(failure) || GATEWAY_GAVE_UP.includes(statusOf(failure))) return true;
  if (hasNotLeft(failure)) return false;
  if (hasTimedOut(failure)) return true;
  if (statusOf(failure) > 0) return false;
  const { original } = Object(failure) as FailureLike;
  return (
    codesOf(failure)[0] === 'NETWORK_ERROR' ||
    /timeout|network/i.test(messageOf(failure) || messageOf(original))
  );
};

/** Whether it is known within seconds what a failed request has done: the server itself has failed. */
export const isKnownSoon = (failure: unknown): boolean =>
  statusOf(failure) >= 500 && !isPendingFailure(failure);

const NOT_DONE = 'NOT_DONE';

/**
 * The failure of what is known not to be done. It keeps the words and the status of the request's own failure; to be
 * thrown by a look that finds that the request has failed for good: then nothing more is looked for.
 */
export const notDone = (message: string, { status = 200, original }: Partial<NormalizedError> = {}) =>
  new NormalizedError({ code: NOT_DONE, message, status, original });

export const isNotDone = (failure: unknown) =>
  failure instanceof NormalizedError && failure.code === NOT_DONE;

/** A browser or a proxy may send a request twice by itself; the server says this of the code in the second copy. */
const SECOND_COPY = /already (been used|being processed)|in progress/i;

interface Request {
  /** Whether the request was confirmed with an e-mailed code, which works once. */
  withCode?: boolean;
}

/**
 * Whether what a request asks for may have been done although the request failed: without an answer, or with
 * one of a server in trouble, whatever that says. Any other answer is a refusal, to be told in its own words.
 */
export const mayBeCarriedOut = (failure: unknown, { withCode = false }: Request = {}): boolean =>
  !isNotDone(failure) &&
  (isPendingFailure(failure) ||
    statusOf(failure) >= 500 ||
    (withCode && SECOND_COPY.test(messageOf(failure))));

/** Whether a read could not reach the server, as far as the phone can tell. */
export const isUnreached = (failure: unknown): boolean =>
  codesOf(failure).includes(NO_CONNECTION) ||
  (isPendingFailure(failure) && statusOf(failure) === 0 && !hasTimedOut(failure));
