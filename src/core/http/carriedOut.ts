import { assertNoPage, isRow, namesError } from '@/core/data/read';
import { HttpFailure } from './HttpFailure';

/** Other unhappy words, "cancelled" say, may tell just what was asked for. */
const FAILED = /^(fail|error)/i;

const saysFailed = (answer: unknown): boolean =>
  isRow(answer) && (String(answer.success) === 'false' || FAILED.test(String(answer.status)));

/** Whether an answer that came with a 200 tells of a failure. */
export const isRefusal = (answer: unknown): boolean => namesError(answer) || saysFailed(answer);

/** For what changes something: neither a page nor a refusal that came with a 200 says that it was carried out. */
export const assertCarriedOut = (body: unknown) => {
  assertNoPage(body);
  const refusal = [body, isRow(body) && body.data].find(isRefusal);
  if (refusal) {
    throw new HttpFailure('', { response: { data: refusal, status: 200, statusText: '', headers: {} } });
  }
};
