import { statusOf } from '@/core/errors/failureFacts';
import { HttpFailure } from '@/core/http/HttpFailure';
import { isGiven, isPage, isRow, noAnswer } from './read';

const isEmpty = (answer: unknown) =>
  !isGiven(answer) || answer === '' || (isRow(answer) && Object.keys(answer).length === 0);

/**
 * Reads what somebody may not have yet: an empty answer, or one of the statuses named, means that there is none. Every
 * other answer and failure goes through. Not for the balances in a wallet, holdings, movements or fees: there, an empty
 * answer would hide money.
 */
export const ifAny = async <Answer>(
  request: Promise<Answer>,
  ...statuses: number[]
): Promise<Answer | undefined> => {
  try {
    const answer = await request;
    return isEmpty(answer) ? undefined : answer;
  } catch (failure) {
    // A proxy's page says nothing of the person, whatever its status.
    const isProxys = failure instanceof HttpFailure && isPage(failure.response?.data);
    if (statuses.includes(statusOf(failure)) && !isProxys) return undefined;
    throw failure;
  }
};

/**
 * The same for what does not go away once it is there. `known` tells how many there are: beside these, an empty answer
 * is a failure, and what is known stays.
 */
export const ifAnyYet = async <Answer>(
  known: number | undefined,
  request: Promise<Answer>,
  ...statuses: number[]
): Promise<Answer | undefined> => {
  const answer = await ifAny(request, ...statuses);
  if (answer === undefined && known) throw noAnswer();
  return answer;
};
