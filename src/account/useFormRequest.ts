import { useState } from 'react';
import { logFailure } from '@/core/data/userHooks';
import { firstServerError } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { useLostAnswer } from './useLostAnswer';

/**
 * Sends a form once. An alert tells of a refusal, in the server's words or by `fallback`; everything typed
 * stays. `worksOnce` is for a request with a mailed token.
 */
export const useFormRequest = () => {
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  const lostAnswer = useLostAnswer();
  const [isBusy, setBusy] = useState(false);
  const send = (run: () => Promise<void>, logText: string, fallback: string, { worksOnce = false } = {}) =>
    runOnce(async () => {
      setBusy(true);
      try {
        await run();
      } catch (failure) {
        logFailure(logText)(failure as Error);
        const lost = worksOnce ? lostAnswer(failure) : undefined;
        showAlert('Error', lost ?? firstServerError(failure) ?? fallback);
      } finally {
        setBusy(false);
      }
    });
  return { isBusy, send };
};
