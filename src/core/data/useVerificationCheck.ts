import { useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { queryClient } from './queryClient';
import { isAccepted, useUserVerification } from './userHooks';

type Decide = (isVerified: boolean) => void | Promise<void>;

/** For what only verified people may do. It guides the person; the server decides. */
export const useVerificationCheck = () => {
  const { isVerified, data, options } = useUserVerification();
  const { isInFront, showAlert } = useScreen();
  const runOnce = useOneAtATime();
  const [isChecking, setChecking] = useState(false);

  /** Undefined when it cannot be known. Who was not verified at the last look may be by now. */
  const findOut = async (): Promise<boolean | undefined> => {
    if (isVerified) return true;
    setChecking(true);
    // A failed read rests before its next try. Who has tapped a button does not wait for that.
    await queryClient.cancelQueries({ queryKey: options.queryKey });
    const record = await queryClient.fetchQuery({ ...options, retry: false, staleTime: 0 }).catch(() => data);
    setChecking(false);
    return record && isAccepted(record);
  };

  /** Goes on once it is known whether the person is verified; a failure is told, with a way to try again. */
  const whenChecked = (decide: Decide): Promise<void> =>
    runOnce(async () => {
      const verdict = await findOut();
      if (!isInFront()) return;
      if (verdict !== undefined) {
        await decide(verdict);
        return;
      }
      showAlert('Unable to check your verification', 'Please check your connection and try again.', [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Retry', onPress: () => void whenChecked(decide) },
      ]);
    });

  return { isChecking, whenChecked };
};
