import { assertNoPage, isRow, namesError } from '@/core/data/read';
import { HttpFailure } from './HttpFailure';

/** Only these states tell of a failure: another one, "cancelled" say, may be just what was asked for. */
const FAILED = /^(fail|error)/i;

const saysFailed = (answer: unknown): boolean =>
  isRow(answer) && (String(answer.success) === 'false' || FAILED.test(String(answer.status)));

/** Whether an answer that came with a 200 tells of a failure. */
export const isRefusal = (answer: unknown): boolean => namesError(answer) || saysFailed(answer);

/**
 * Throws when the answer to a change came with a 200 but does not say that the change was carried out: it is
 * a proxy's page, or a refusal.
 */
export const assertCarriedOut = (body: unknown) => {
  assertNoPage(body);
  const refusal = [body, isRow(body) && body.data].find(isRefusal);
  if (refusal) {
    throw new HttpFailure('', { response: { data: refusal, status: 200, statusText: '', headers: {} } });
  }
};
