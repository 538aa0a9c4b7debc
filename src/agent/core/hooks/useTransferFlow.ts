import { useReducer } from 'react';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { refreshAgents } from '../data/queries';
import type { TransferPayload, TransferPreview } from '../data/records/transfers';
import { previewRefusal } from '../rules/transfer';
import { TRANSFER_START, transferFlow } from '../rules/transferFlow';
import { useEarlierTransfer } from './useEarlierTransfer';
import { useTransferOtp } from './useTransferOtp';

/** The transfer that the form asks for at the moment of the tap. */
interface TransferOrder<Facts> {
  /** What the review and the result tell, and the server's preview does not. */
  facts: Facts;
  preview: () => Promise<TransferPreview>;
  payload: (preview: TransferPreview) => TransferPayload | undefined;
}

interface FlowOptions<Facts> {
  userId: string | null | undefined;
  /** Why the form cannot be sent, if it cannot. */
  formError: () => string | undefined;
  /** The transfer to be checked; nothing while a part of it is still missing. */
  order: (userId: string) => TransferOrder<Facts> | undefined;
}

/**
 * The road of every transfer: the server's preview, an e-mailed code, the execution. An answer that comes
 * after an edit or a step back changes nothing. While money is on its way the person changes nothing either.
 */
export const useTransferFlow = <Facts>({ userId, formError, order }: FlowOptions<Facts>) => {
  const [flow, dispatch] = useReducer(transferFlow<Facts>, TRANSFER_START);
  const otp = useTransferOtp();
  const runOnce = useOneAtATime();
  const confirmation = useOneAtATime();
  const latest = useLatestOnly();

  const unlessMoneyMoves = (change: () => void) => {
    if (!confirmation.isRunning()) change();
  };

  /** Drops the preview or code that is under way: its transfer is no longer wanted. */
  const forgetAnswers = () => {
    latest.drop();
    runOnce.release();
  };

  const submitPreview = () =>
    runOnce(async () => {
      const error = formError();
      if (error) return dispatch({ type: 'refused', message: error, isFormWrong: true });
      const asked = userId ? order(userId) : undefined;
      if (!asked) return undefined;
      const isLatest = latest.start();
      dispatch({ type: 'started', call: 'preview' });
      try {
        const preview = await asked.preview();
        if (!isLatest()) return undefined;
        const message = previewRefusal(preview);
        if (message) {
          // There may be less to send than the form offers.
          void refreshAgents();
          return dispatch({ type: 'refused', message });
        }
        const transfer = { preview, payload: asked.payload(preview), facts: asked.facts };
        dispatch({ type: 'previewed', transfer });
      } catch (failure) {
        const message = (failure as Error).message || 'Failed to preview transfer';
        if (isLatest()) dispatch({ type: 'refused', message });
      }
      return undefined;
    });

  const payload = flow.transfer?.payload;
  const isMoving = flow.call === 'confirmation';
  const earlier = useEarlierTransfer(isMoving || flow.step === 'success' ? undefined : payload);

  const requestOtp = () =>
    runOnce(async () => {
      if (!payload || !userId) return;
      const isLatest = latest.start();
      dispatch({ type: 'started', call: 'code' });
      const result = await otp.request(userId, payload, isLatest);
      if (!isLatest()) return;
      dispatch(result.ok ? { type: 'codeSent' } : { type: 'refused', message: result.message });
    });

  const confirmOtp = () =>
    runOnce(() =>
      confirmation(async () => {
        if (!payload || !userId) return;
        dispatch({ type: 'started', call: 'confirmation' });
        const result = await otp.confirm(userId, payload, () =>
          dispatch({ type: 'confirmed', pending: true }),
        );
        dispatch(
          result.ok
            ? { type: 'confirmed', txId: result.transactionId, pending: result.pending }
            : { type: 'refused', ...result },
        );
      }),
    );

  return {
    step: flow.step,
    forward: flow.forward,
    /** The transfer as the server has checked it; the review and the result are drawn from it. */
    transfer: flow.transfer,
    preview: flow.transfer?.preview,
    busy: flow.call !== undefined,
    isMoving,
    error: (flow.error && flow.isFormWrong ? formError() : flow.error) ?? earlier,
    txId: flow.txId,
    pending: flow.pending,
    /** Props of `OtpStep`. */
    codeStep: {
      ...otp.code.step,
      onChangeCode: (text: string) =>
        unlessMoneyMoves(() => {
          otp.code.step.onChangeCode(text);
          dispatch({ type: 'typedCode' });
        }),
    },
    canConfirm: otp.code.canConfirm,
    submitPreview,
    requestOtp,
    confirmOtp,
    /**
     * For every change in the form, and for opening what changes it: the transfer that was previewed is another one
     * then.
     */
    edit: (change: () => void) =>
      unlessMoneyMoves(() => {
        change();
        forgetAnswers();
        otp.code.clear();
        dispatch({ type: 'edited' });
      }),
    back: () =>
      unlessMoneyMoves(() => {
        forgetAnswers();
        if (flow.step === 'otp') otp.code.clear();
        dispatch({ type: 'back' });
      }),
    /** Starts another transfer, with the form as `change` leaves it. */
    startAgain: (change: () => void) =>
      unlessMoneyMoves(() => {
        change();
        forgetAnswers();
        otp.code.clear();
        dispatch({ type: 'reset' });
      }),
  };
};
