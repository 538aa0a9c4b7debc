import { assertNoPage, isRow, namesError } from '@/core/data/read';
import { HttpFailure } from './HttpFailure';

/** Only these states tell of a failure: another one, "cancelled" say, may be just what was asked for. */
const FAILED = /^(fail|error)/i;

const saysFailed = (answer: unknown): boolean =>
  isRow(answer) && (String(answer.success) === 'false' || FAILED.test(String(answer.status)));

/** Whether an answer that came with a 200 tells of a failure. */
export const isRefusal = (answer: unknown): boolean => namesError(answer) || saysFailed(answer);

/** The failure that tells of a refusal which came with a 200. */
export const refusalOf = (answer: unknown) =>
  new HttpFailure('', { response: { data: answer, status: 200, statusText: '', headers: {} } });

/** Throws when an answer that came with a 200 is a refusal. */
export const assertNotRefused = (body: unknown) => {
  const refusal = [body, isRow(body) && body.data].find(isRefusal);
  if (refusal) throw refusalOf(refusal);
};

/**
 * Throws when the answer to a change came with a 200 but does not say that the change was carried out: it is
 * a proxy's page, or a refusal.
 */
export const assertCarriedOut = (body: unknown) => {
  assertNoPage(body);
  assertNotRefused(body);
};

/** The answer to a request, once it says that the request was carried out. */
export const carriedOut = async <Answer>(request: Promise<Answer>): Promise<Answer> => {
  const answer = await request;
  assertCarriedOut(answer);
  return answer;
};
