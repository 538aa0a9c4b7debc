import { StackActions } from '@react-navigation/native';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { followRequests, knownRequests } from '../data/cardQueries';
import { awaitsApplication, lostApplication } from '../data/lostAnswer';
import { UNANSWERED_TEXT } from '../rules/unansweredApplication';

/** What is said of an application for a card, and the way from it to the requests. */
export const useApplicationAlerts = () => {
  const navigation = useAppNavigation();
  const { showAlert } = useScreen();

  // The sent form must not be found again on the way back: it would pay a second time.
  const leadOn = (title: string, message: string) => {
    const showRequests = () => navigation.dispatch(StackActions.replace('CardReqDetails'));
    showAlert(title, message, [{ text: 'OK', onPress: showRequests }], { cancelable: false });
  };

  return {
    /**
     * Tells why an application was refused. Where the refusal has ended the session, only that is told. The
     * second half of a double tap falls beside the alert, and must not close it unread.
     */
    tellRefusal: (title: string, message: string) =>
      whenMoneyRests(() => showAlert(title, message, undefined, { cancelable: false })),
    tellSuccess: () => leadOn('Success', 'Card application was successful'),
    /** Answers whether the application may have arrived although it failed, and then tells the person so. */
    tellIfPending: (failure: unknown): boolean => {
      if (!mayBeCarriedOut(failure)) return false;
      lostApplication.note(knownRequests());
      followRequests();
      leadOn('Processing', UNANSWERED_TEXT);
      return true;
    },
    /** Answers whether an earlier application may still arrive, and then leads to the requests. */
    tellIfUnderWay: (): boolean => {
      const isUnderWay = awaitsApplication(knownRequests());
      if (isUnderWay) leadOn('Processing', UNANSWERED_TEXT);
      return isUnderWay;
    },
  };
};
