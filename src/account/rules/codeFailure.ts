import { refusalWords, serverWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import { isNoAnswer } from '@/core/flow/pendingFailure';

/** Servers name a wrong code by any of these, some with no more than a word for programs. */
const WRONG_CODE = [400, 401, 422];

/** What a person reads whose code of the authenticator app was not accepted. */
export const codeFailureText = (failure: unknown): string => {
  const status = statusOf(failure);
  if (status === 0 || status >= 500 || isNoAnswer(failure)) {
    return refusalWords(failure) ?? 'We got no answer. Check your connection and enter a new code.';
  }
  const told = WRONG_CODE.includes(status) ? undefined : serverWords(failure);
  return told ?? 'The code you entered is incorrect. Please try again.';
};
