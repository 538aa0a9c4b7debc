import { assertNoPage, namesError } from '@/core/data/read';
import { HttpFailure } from './HttpFailure';

/** For what changes something: neither a page nor a refusal that came with a 200 says that it was carried out. */
export const assertCarriedOut = (body: unknown) => {
  assertNoPage(body);
  if (namesError(body)) {
    throw new HttpFailure('', { response: { data: body, status: 200, statusText: '', headers: {} } });
  }
};
