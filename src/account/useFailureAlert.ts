import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useScreen } from '@/core/navigation/useScreen';

/**
 * Tells why a change of the account was not made. Who has left its screen is told under the name of the change, wherever
 * they are.
 */
export const useFailureAlert = (change: string) => {
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  return (title: string, why: string) => {
    if (!tellAfterLeaving(change, why)) showAlert(title, why);
  };
};
