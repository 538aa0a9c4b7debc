import { StackActions } from '@react-navigation/native';
import { useMutation } from '@tanstack/react-query';
import { queryClient } from '@/core/data/queryClient';
import { serverWords } from '@/core/errors/errorPipeline';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { answerOrSearch, SEARCHING } from '@/core/flow/sendOnce';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { APPLYING, cardMutations } from '../data/cardQueries';
import type { CardApplicationReceipt, CardRequest } from '../data/cardRecords';
import { UNANSWERED_TEXT } from '../rules/unansweredApplication';

/** Applies for a physical card, once, tells how it ended, and leads on to the requests. */
export const useCardApplication = () => {
  const navigation = useAppNavigation();
  const { showAlert } = useScreen();
  const application = useMutation(cardMutations.cardApplication());

  // The sent form must not be found again on the way back: it would pay a second time.
  const leadOn = (title: string, message: string) => {
    const showRequests = () => navigation.dispatch(StackActions.replace('CardReqDetails'));
    showAlert(title, message, [{ text: 'OK', onPress: showRequests }], { cancelable: false });
  };

  /** Gives the receipt of an application that was accepted; `refusal` is the title of the alert for all others. */
  const apply = async (
    asked: Partial<CardRequest>,
    send: () => Promise<CardApplicationReceipt>,
    refusal: string,
  ): Promise<CardApplicationReceipt | undefined> => {
    if (queryClient.isMutating({ mutationKey: APPLYING }) > 0) {
      leadOn('Processing', UNANSWERED_TEXT);
      return undefined;
    }
    try {
      const answer = await answerOrSearch((onSearch) => application.mutateAsync({ asked, send, onSearch }));
      if (answer === SEARCHING) {
        leadOn('Processing', UNANSWERED_TEXT);
        return undefined;
      }
      leadOn('Success', 'Card application was successful');
      return 'application_id' in answer ? answer : {};
    } catch (failure) {
      const message = serverWords(failure) ?? 'An error occurred';
      // Where the refusal has ended the session, only that is told. A hasty second tap must not close it unread.
      whenMoneyRests(() => showAlert(refusal, message, undefined, { cancelable: false }));
      return undefined;
    }
  };

  return { apply, isApplying: application.isPending };
};
