import { StackActions } from '@react-navigation/native';
import { useMutation } from '@tanstack/react-query';
import { queryClient } from '@/core/data/queryClient';
import { serverWords } from '@/core/errors/errorPipeline';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useAppNavigation } from '@/core/navigation/hooks';
import { APPLYING, cardMutations } from '../data/cardQueries';
import type { CardApplicationReceipt, CardRequest } from '../data/cardRecords';
import { UNANSWERED_TEXT, useOutcomeAlert } from './useOutcomeAlert';

/** Applies for a physical card, once, tells how it ended, and leads on to the requests. */
export const useCardApplication = () => {
  const navigation = useAppNavigation();
  const tell = useOutcomeAlert();
  const application = useMutation(cardMutations.cardApplication());

  // The sent form must not be found again on the way back: it would pay a second time.
  const showRequests = () => navigation.dispatch(StackActions.replace('CardReqDetails'));

  /** Gives the receipt of an application that was accepted; `refusal` is the title of the alert for all others. */
  const apply = async (
    cardType: CardRequest['card_type'],
    send: () => Promise<CardApplicationReceipt>,
    refusal: string,
  ): Promise<CardApplicationReceipt | undefined> => {
    if (queryClient.isMutating({ mutationKey: APPLYING }) > 0) {
      tell('Processing', UNANSWERED_TEXT);
      return undefined;
    }
    try {
      const answer = await application.mutateAsync({ cardType, send });
      tell('Success', 'Card application was successful', showRequests);
      return 'application_id' in answer ? answer : {};
    } catch (failure) {
      if (mayBeCarriedOut(failure)) tell('Processing', UNANSWERED_TEXT);
      else tell(refusal, serverWords(failure) ?? 'An error occurred');
      return undefined;
    }
  };

  return { apply, isApplying: application.isPending };
};
