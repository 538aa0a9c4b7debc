import { useState } from 'react';
import { serverWords } from '@/core/errors/errorPipeline';
import { hasNotLeft, mayBeCarriedOut } from '@/core/flow/pendingFailure';

const MAY_HAVE_WORKED =
  'We got no answer. Check your connection. This may have worked already: your next sign-in will tell.';

const createLostAnswer = (mayHaveWorked: typeof mayBeCarriedOut) => {
  let isLost = false;
  return (failure: unknown): string | undefined => {
    if (hasNotLeft(failure)) return undefined;
    const wasLost = isLost;
    isLost = mayHaveWorked(failure);
    if (isLost) return MAY_HAVE_WORKED;
    return wasLost ? [MAY_HAVE_WORKED, serverWords(failure)].filter(Boolean).join('\n\n') : undefined;
  };
};

/**
 * Tells of a failed request that works only once whether its answer was lost. The refusal of the next try stands below
 * the same words: it may come only because the first one worked. Where a second try does no harm, `isPendingFailure`
 * leaves a server in trouble its own words.
 */
export const useLostAnswer = (mayHaveWorked = mayBeCarriedOut) =>
  useState(() => createLostAnswer(mayHaveWorked))[0];
