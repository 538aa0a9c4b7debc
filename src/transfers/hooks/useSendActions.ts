import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import type { Id } from '@/core/data/read';
import { refusalWords } from '@/core/errors/errorPipeline';
import { createLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useAppNavigation } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { useMistakes } from '@/ui/useMistakes';
import { cryptoTransferApi } from '../data/cryptoTransferApi';
import { fieldToMend, transferAlert } from '../rules/transferAlert';
import type { TransferFlow } from './useSendFlow';

export interface SendActionsOptions {
  flow: TransferFlow;
  previewMutation: { isPending: boolean };
  resendMutation: { mutateAsync: (id: string) => Promise<unknown> };
  /** The alert for a reason that `previewTransfer` gives. */
  alertFor?: (reason: string) => [title: string, message: string];
  /** The store that pays, if it is one: going back from the transfer leads to its preview again. */
  storeId?: Id;
  /** Called when a preview was refused, before its alert. */
  onRefused?: () => void;
  onSubmitFailed?: (failure: Error) => void;
  /** Empties the form. */
  onReset: () => void;
}

const MAIL_REFUSED =
  'Your confirmation email could not be sent, so no money has moved. You can have it sent again.';
const MAIL_IN_DOUBT = 'We could not tell whether it still needs your confirmation by email.';

/** Whether the transfer has left or has expired, so that its own page tells more than this form can. */
const isBeyondForm = async (id: string) => {
  const transfer = await cryptoTransferApi.getTransferDetails(id).catch(() => undefined);
  return Boolean(transfer?.external_status) && transfer?.external_status !== 'needs_confirmation';
};

/** What the buttons of every legacy send do. */
export const useSendActions = ({
  flow,
  previewMutation,
  resendMutation,
  alertFor = transferAlert,
  storeId,
  onRefused,
  onSubmitFailed,
  onReset,
}: SendActionsOptions) => {
  const navigation = useAppNavigation();
  const { showAlert, whenInFront } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  // Every preview creates a transfer, so the next one waits also for a preview nobody wants any more.
  const previewOnce = useOneAtATime();
  const submitOnce = useOneAtATime();
  // It outlives the screen: who has left still wants the transfer, unless they have started again.
  const [latestSubmit] = useState(createLatestOnly);
  const [isSubmitting, setSubmitting] = useState(false);
  const [submitFailure, setSubmitFailure] = useState<string>();
  const { leadTo, focusFor } = useMistakes<'amount' | 'destination'>();

  const handlePreview = () =>
    previewOnce(async () => {
      const reason = await flow.previewTransfer();
      if (!reason) return;
      onRefused?.();
      const [title, message] = alertFor(reason);
      const leadToField = () => leadTo(fieldToMend(reason));
      showAlert(title, message, [{ text: 'OK', onPress: leadToField }]);
    });

  const handleSubmit = () =>
    submitOnce(async () => {
      const item = flow.previewData;
      if (!item?.transfer_id) return;
      const isWanted = latestSubmit.start();
      setSubmitFailure(undefined);
      setSubmitting(true);
      const showTransfer = (isMailUncertain: boolean) => {
        if (storeId) setSubmitting(false);
        const params = { item, storeId, isMailUncertain };
        whenInFront(() => {
          if (storeId) navigation.navigate('AccountActivityDetails', params);
          else navigation.dispatch(StackActions.replace('AccountActivityDetails', params));
        });
      };
      try {
        await resendMutation.mutateAsync(item.transfer_id);
        if (isWanted()) showTransfer(false);
      } catch (failure) {
        onSubmitFailed?.(failure as Error);
        // The e-mail with the link may have gone: a second transfer could be paid as well as this one.
        const isMailUncertain = isPendingFailure(failure);
        const isTold = isMailUncertain || (await isBeyondForm(item.transfer_id));
        if (!isWanted()) return;
        const params = { item, storeId, isMailUncertain: true };
        tellAfterLeaving('Transfer Not Confirmed', isTold ? MAIL_IN_DOUBT : MAIL_REFUSED, [
          { text: 'View Transfer', onPress: () => navigationRef.navigate('AccountActivityDetails', params) },
          { text: 'OK' },
        ]);
        if (isTold) return showTransfer(isMailUncertain);
        setSubmitFailure(refusalWords(failure) ?? 'Something went wrong. Please try again.');
        setSubmitting(false);
      }
    });

  return {
    isBusy: previewMutation.isPending || flow.isPreviewing || isSubmitting,
    /** Why the e-mail was not sent. */
    submitFailure,
    focusFor,
    handleNext: () => void (flow.preview ? handleSubmit() : handlePreview()),
    startAgain: () => {
      // The answer to an e-mail request that is under way no longer counts: its transfer has left this form.
      latestSubmit.drop();
      submitOnce.release();
      setSubmitting(false);
      setSubmitFailure(undefined);
      onReset();
      flow.setPreview(false);
    },
  };
};

export type SendActions = ReturnType<typeof useSendActions>;
