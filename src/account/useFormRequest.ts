import { useState } from 'react';
import { firstServerError } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { goToLogin } from './goToLogin';
import { useFailureAlert } from './useFailureAlert';
import { useLostAnswer } from './useLostAnswer';

/**
 * Sends a form once. An alert tells of a refusal, in the server's words or by `fallback`; everything typed
 * stays. Who has left is told under the name of the `form`. `worksOnce` is for a request with a mailed token.
 */
export const useFormRequest = (form: string) => {
  const navigation = useAppNavigation();
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const tellFailure = useFailureAlert(form);
  const lostAnswer = useLostAnswer();
  const [isBusy, setBusy] = useState(false);
  const send = (run: () => Promise<void>, logText: string, fallback: string, { worksOnce = false } = {}) =>
    runOnce(async () => {
      setBusy(true);
      try {
        await run();
      } catch (failure) {
        logger.error(logText, failure);
        const lost = worksOnce ? lostAnswer(failure) : undefined;
        tellFailure('Error', lost ?? firstServerError(failure) ?? fallback);
      } finally {
        setBusy(false);
      }
    });
  /** Tells that the person can sign in now, and leads there. */
  const tellDone = (title: string, text: string) => {
    if (tellAfterLeaving(title, text)) return;
    const signIn = { text: 'Sign In', onPress: () => goToLogin(navigation) };
    showAlert(title, text, [signIn], { cancelable: false });
  };
  return { isBusy, send, tellDone };
};
