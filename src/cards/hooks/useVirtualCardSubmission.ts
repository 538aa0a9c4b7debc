import { useMutation } from '@tanstack/react-query';
import { use, useState } from 'react';
import { rememberSession } from '@/core/auth/confirmSession';
import { queryClient } from '@/core/data/queryClient';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import { AppContext, NO_VIRTUAL_CARD_STATE } from '@/core/state/AppContext';
import type { PickedFile } from '@/platform/filePicker';
import { appendFile } from '@/platform/forms';
import { pickedFiles } from '@/platform/pickedFiles';
import { followRequests, readAfterApplication } from '../data/cardQueries';
import { lostVirtualCard } from '../data/lostAnswer';
import { virtualCardRepository } from '../data/VirtualCardRepository';
import { applicationFields, passportFile, refusalText } from '../rules/virtualCardApplication';
import type { VirtualCardFormData } from '../rules/virtualCardForm';
import { getStatusConfig } from '../rules/virtualCardStatus';
import { UNANSWERED_TEXT, useOutcomeAlert } from './useOutcomeAlert';
import type { VirtualCardRequest } from './useVirtualCardRequest';

const bodyOf = async (form: VirtualCardFormData, passport: PickedFile) => {
  const body = new FormData();
  for (const [name, value] of applicationFields(form)) body.append(`card_account[${name}]`, value);
  await appendFile(body, 'card_account[passport_bio_page]', passportFile(passport));
  return body;
};

/** Marks an application that is under way: who has left may open the form again before its answer comes. */
const APPLYING = ['cards', 'virtual-application'];

interface SubmissionOptions {
  status: VirtualCardRequest;
  openIdentityCheck: (link: string) => Promise<void>;
}

/** Sends an application for a virtual card, once, and tells how it ended. */
export const useVirtualCardSubmission = ({ status, openIdentityCheck }: SubmissionOptions) => {
  const { setVirtualCardState } = use(AppContext);
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const tell = useOutcomeAlert();
  const [isSubmitting, setSubmitting] = useState(false);
  const runOnce = useOneAtATime();
  const application = useMutation({
    mutationKey: APPLYING,
    mutationFn: (body: FormData) => virtualCardRepository.createRainAccount(body),
  });

  /**
   * Tells that an application failed, and reads its status again: the server may have accepted it all the
   * same, and taken the fee.
   */
  const tellFailure = (title: string, message: string) => tell(title, message, () => void status.checkAnew());

  /** An application whose form was left may have been accepted since this one was opened. */
  const isStillWanted = async (isSamePerson: () => Promise<boolean>) => {
    try {
      const change = await status.readChange();
      // Once it has an account, its status stands in place of the form.
      if (change && !change.card_account) tellFailure('Processing', UNANSWERED_TEXT);
      return !change && (await isSamePerson());
    } catch (failure) {
      tell(
        'Error',
        refusalWords(failure) ??
          "Your card requests couldn't be loaded. Check your connection and try again.",
      );
      return false;
    }
  };

  const send = async (form: VirtualCardFormData, passport: PickedFile) => {
    const body = await bodyOf(form, passport);
    // Who leaves before the answer and comes back finds no form that would pay again.
    status.expectRequest();
    const { completion_link: link } = await application.mutateAsync(body);
    lostVirtualCard.end(Boolean(link));
    readAfterApplication();
    if (!link) {
      tellFailure('Application Failed', 'Unable to submit virtual card application. Please try again.');
      return;
    }
    pickedFiles.forget(passport.uri);
    setVirtualCardState(NO_VIRTUAL_CARD_STATE);
    if (tellAfterLeaving('Application Submitted', getStatusConfig('needs_verification', true).message))
      return;
    await status.checkAnew();
    showAlert(
      'Application Submitted',
      'Your virtual card application has been submitted successfully. You will now be redirected to complete your KYC verification.',
      [{ text: 'Continue', onPress: () => void openIdentityCheck(link) }],
      { cancelable: false },
    );
  };

  const handleFailure = (failure: unknown) => {
    logger.error('Virtual Card Application Error:', failure);
    if (!mayBeCarriedOut(failure)) {
      lostVirtualCard.forget();
      tellFailure('Application Failed', refusalText(failure));
      return;
    }
    status.expectRequest();
    followRequests();
    tellFailure('Processing', UNANSWERED_TEXT);
  };

  return {
    isSubmitting,
    submit: (form: VirtualCardFormData, passport: PickedFile) =>
      runOnce(async () => {
        const isSamePerson = await rememberSession();
        const isUnderWay = queryClient.isMutating({ mutationKey: APPLYING }) > 0;
        if (isUnderWay) status.expectRequest();
        if (isUnderWay || lostVirtualCard.find()) {
          tellFailure('Processing', UNANSWERED_TEXT);
          return;
        }
        setSubmitting(true);
        const apply = async () => {
          if (await isStillWanted(isSamePerson)) await send(form, passport);
        };
        await apply()
          .catch(async (failure: unknown) => {
            // What is noted after that would keep the next person waiting.
            if (await isSamePerson()) handleFailure(failure);
          })
          .finally(() => setSubmitting(false));
      }),
  };
};
