import { useState } from 'react';
import { logFailure } from '@/core/data/userHooks';
import { firstServerError } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';

/**
 * Sends a form once. An alert tells of a refusal, in the server's words or by `fallback`; everything typed
 * stays.
 */
export const useFormRequest = () => {
  const runOnce = useOneAtATime();
  const { showAlert } = useScreen();
  const [isBusy, setBusy] = useState(false);
  const send = (run: () => Promise<void>, logText: string, fallback: string) =>
    runOnce(async () => {
      setBusy(true);
      try {
        await run();
      } catch (failure) {
        logFailure(logText)(failure as Error);
        showAlert('Error', firstServerError(failure) ?? fallback);
      } finally {
        setBusy(false);
      }
    });
  return { isBusy, send };
};
