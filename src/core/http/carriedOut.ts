import { assertNoPage, isRefusal, isRow } from '@/core/data/read';
import { refusalOf } from './HttpFailure';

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
