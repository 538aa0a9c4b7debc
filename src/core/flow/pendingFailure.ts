import { isNoAnswer } from '@/core/data/read';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { NOT_SENT } from '@/core/http/HttpFailure';

interface FailureLike {
  code?: unknown;
  message?: unknown;
  status?: unknown;
  response?: { status?: unknown };
  original?: unknown;
}

const GATEWAY_GAVE_UP = [502, 504, 524];
const TIMED_OUT = ['ECONNABORTED', 'ETIMEDOUT'];

const asFailure = (value: unknown): FailureLike => (typeof value === 'object' && value !== null ? value : {});

/** Whether the server took too long to answer. */
export const hasTimedOut = (thrown: unknown): boolean => {
  const { code, original } = asFailure(thrown);
  return [code, asFailure(original).code].some((each) => TIMED_OUT.includes(String(each)));
};

/**
 * Whether a money call may have been carried out although it failed: a time-out, a dropped connection, a
 * gateway that gave up waiting. Such a call is shown as pending; "failed" would invite a second one.
 */
export const isPendingFailure = (thrown: unknown): boolean => {
  const failure = asFailure(thrown);
  const original = asFailure(failure.original);
  const status = failure.status ?? failure.response?.status;
  if (GATEWAY_GAVE_UP.includes(Number(status))) return true;
  const codes = [failure.code, original.code].map(String);
  if (codes.includes(NOT_SENT)) return false;
  if (hasTimedOut(thrown)) return true;
  if (status !== undefined && status !== null) return false;
  return (
    failure.code === 'NETWORK_ERROR' ||
    /timeout|network/i.test(String(failure.message ?? original.message ?? ''))
  );
};

/**
 * Whether a change may have been made although its request failed, also by a fault of the server's own.
 * Without an idempotency key it must not be sent again as if nothing had happened.
 */
export const mayBeCarriedOut = (thrown: unknown): boolean => {
  const { status = 0 } = getErrorPipeline().normalize(thrown);
  return status >= 500 || isNoAnswer(thrown) || isPendingFailure(thrown);
};
