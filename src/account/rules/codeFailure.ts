import { isNoAnswer } from '@/core/data/read';
import { serverWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';

const WRONG_CODE = 422;

/** What a person reads whose code of the authenticator app was not accepted. */
export const codeFailureText = (failure: unknown): string => {
  const status = statusOf(failure);
  if (status === 0 || status >= 500 || isNoAnswer(failure)) {
    return 'We got no answer. Check your connection and enter the code again.';
  }
  const told = status === WRONG_CODE ? undefined : serverWords(failure);
  return told ?? 'The code you entered is incorrect. Please try again.';
};
