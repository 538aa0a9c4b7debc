import { use, useEffect, useEffectEvent, useState } from 'react';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import { AppContext, NO_VIRTUAL_CARD_STATE } from '@/core/state/AppContext';
import type { PickedFile } from '@/platform/filePicker';
import { appendFile } from '@/platform/forms';
import { pickedFiles } from '@/platform/pickedFiles';
import { ANSWERED_WITHIN_MS, useIsLate } from '@/ui/StillLooking';
import { followRequests, readAfterApplication } from '../data/cardQueries';
import { lostVirtualCard } from '../data/lostAnswer';
import { virtualCardRepository } from '../data/VirtualCardRepository';
import { UNANSWERED_TEXT } from '../rules/unansweredApplication';
import { applicationFields, passportFile, refusalText } from '../rules/virtualCardApplication';
import type { VirtualCardFormData } from '../rules/virtualCardForm';
import type { VirtualCardRequest } from './useVirtualCardRequest';

const bodyOf = async (form: VirtualCardFormData, passport: PickedFile) => {
  const body = new FormData();
  for (const [name, value] of applicationFields(form)) body.append(`card_account[${name}]`, value);
  await appendFile(body, 'card_account[passport_bio_page]', passportFile(passport));
  return body;
};

interface SubmissionOptions {
  status: VirtualCardRequest;
  openIdentityCheck: (link: string) => Promise<void>;
}

/** Sends an application for a virtual card, once, and tells how it ended. */
export const useVirtualCardSubmission = ({ status, openIdentityCheck }: SubmissionOptions) => {
  const { setVirtualCardState } = use(AppContext);
  const { showAlert } = useScreen();
  const [isSubmitting, setSubmitting] = useState(false);
  const isLate = useIsLate(isSubmitting, ANSWERED_WITHIN_MS);
  const runOnce = useOneAtATime();

  // Who leaves now and comes back finds no form that would pay again.
  const noteOpen = useEffectEvent(() => lostVirtualCard.note(status.request ?? null));
  useEffect(() => {
    if (isLate) noteOpen();
  }, [isLate]);

  /**
   * Tells that an application failed, and reads its status again: the server may have accepted it all the
   * same, and taken the fee. Where the failure has ended the session, only that is told.
   */
  const tellFailure = (title: string, message: string, readStatus?: () => Promise<unknown>) =>
    whenMoneyRests(() =>
      showAlert(title, message, [{ text: 'OK', onPress: () => void (readStatus ?? status.checkAnew)() }], {
        cancelable: false,
      }),
    );

  const send = async (form: VirtualCardFormData, passport: PickedFile) => {
    const { completion_link: link } = await virtualCardRepository.createRainAccount(
      await bodyOf(form, passport),
    );
    readAfterApplication();
    if (!link) {
      tellFailure('Application Failed', 'Unable to submit virtual card application. Please try again.');
      return;
    }
    pickedFiles.forget(passport.uri);
    setVirtualCardState(NO_VIRTUAL_CARD_STATE);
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
      tellFailure('Application Failed', refusalText(failure));
      return;
    }
    followRequests();
    tellFailure('Processing', UNANSWERED_TEXT, status.expectRequest);
  };

  return {
    isSubmitting,
    /** Whether the answer takes so long that nobody has to wait for it here. */
    isLate,
    submit: (form: VirtualCardFormData, passport: PickedFile) =>
      runOnce(async () => {
        setSubmitting(true);
        await send(form, passport)
          .catch(handleFailure)
          .finally(() => setSubmitting(false));
      }),
  };
};
