import { StackActions } from '@react-navigation/native';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { readRequestsAgain } from '../data/cardQueries';

const PENDING_TEXT = 'This is taking longer than usual. Look at your card requests before you apply again.';

/** Something else answered in the server's place, so nobody knows what became of the request. */
const isUnread = (failure: unknown) => (failure as { status?: unknown } | undefined)?.status === 200;

/** What is said of an application for a card, and the way from it to the requests. */
export const useApplicationAlerts = () => {
  const navigation = useAppNavigation();
  const { showAlert } = useScreen();

  // The sent form must not be found again on the way back: it would pay a second time.
  const showRequests = () => navigation.dispatch(StackActions.replace('CardReqDetails'));
  const leadOn = (title: string, message: string) =>
    showAlert(title, message, [{ text: 'OK', onPress: showRequests }], { cancelable: false });

  return {
    tellSuccess: () => leadOn('Success', 'Card application was successful'),
    /** Answers whether the application may have arrived although it failed; then that is told. */
    tellIfPending: (failure: unknown): boolean => {
      if (!isPendingFailure(failure) && !isUnread(failure)) return false;
      readRequestsAgain();
      leadOn('Processing', PENDING_TEXT);
      return true;
    },
  };
};
