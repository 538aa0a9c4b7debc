import { StackActions } from '@react-navigation/native';
import { useMutation } from '@tanstack/react-query';
import { rememberSession } from '@/core/auth/confirmSession';
import { queryClient } from '@/core/data/queryClient';
import { serverWords } from '@/core/errors/errorPipeline';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useAppNavigation } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { APPLYING, cardMutations } from '../data/cardQueries';
import type { CardApplicationReceipt, CardRequest } from '../data/cardRecords';
import { UNANSWERED_TEXT } from '../rules/unansweredApplication';

/** Applies for a physical card, once, tells how it ended, and leads on to the requests. */
export const useCardApplication = () => {
  const navigation = useAppNavigation();
  const { showAlert: showAlertHere, isClosed } = useScreen();
  const application = useMutation(cardMutations.cardApplication());

  /**
   * The sent form must not be found again on the way back: it would pay a second time. Who has left it learns the same
   * wherever they are, or they might apply again.
   */
  const leadOn = () => {
    const hasLeft = isClosed();
    const showRequests = () =>
      hasLeft
        ? navigationRef.navigate('CardReqDetails')
        : navigation.dispatch(StackActions.replace('CardReqDetails'));
    const show = hasLeft ? showAlert : showAlertHere;
    show('Success', 'Card application was successful', [{ text: 'OK', onPress: showRequests }], {
      cancelable: false,
    });
  };

  /** A hasty second tap must not close it unread. Where a refusal has ended the session, only that is told. */
  const tell = (title: string, message: string) =>
    whenMoneyRests(() => showAlertHere(title, message, undefined, { cancelable: false }));

  /** Gives the receipt of an application that was accepted; `refusal` is the title of the alert for all others. */
  const apply = async (
    asked: Partial<CardRequest>,
    send: () => Promise<CardApplicationReceipt>,
    refusal: string,
  ): Promise<CardApplicationReceipt | undefined> => {
    if (queryClient.isMutating({ mutationKey: APPLYING }) > 0) {
      tell('Processing', UNANSWERED_TEXT);
      return undefined;
    }
    const isStillSignedIn = await rememberSession();
    try {
      const answer = await application.mutateAsync({ asked, send });
      if (await isStillSignedIn()) leadOn();
      return 'application_id' in answer ? answer : {};
    } catch (failure) {
      if (mayBeCarriedOut(failure)) tell('Processing', UNANSWERED_TEXT);
      else tell(refusal, serverWords(failure) ?? 'An error occurred');
      return undefined;
    }
  };

  return { apply, isApplying: application.isPending };
};
