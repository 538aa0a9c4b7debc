import { useReducer } from 'react';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { refreshAgents } from '../data/queries';
import type { TransferPayload, TransferPreview } from '../data/records/transfers';
import { TRANSFER_START, transferFlow } from '../rules/transferFlow';
import { useTransferOtp } from './useTransferOtp';

interface FlowOptions {
  userId: string | null | undefined;
  /** Why the form cannot be sent, if it cannot. */
  formError: () => string | undefined;
  /** Asks the server to check the transfer; nothing while something for it is missing. */
  requestPreview: (userId: string) => Promise<TransferPreview> | undefined;
  payloadFor: (preview: TransferPreview, userId: string) => TransferPayload | undefined;
}

/**
 * The road of every transfer: the server's preview, an e-mailed code, the execution. An answer that comes
 * after an edit or a step back changes nothing, except that of the execution: money may have moved.
 */
export const useTransferFlow = ({ userId, formError, requestPreview, payloadFor }: FlowOptions) => {
  const [flow, dispatch] = useReducer(transferFlow, TRANSFER_START);
  const otp = useTransferOtp();
  const runOnce = useOneAtATime();
  const latest = useLatestOnly();

  /** What was asked for is no longer wanted; a confirmation under way stays the only call. */
  const forgetAnswers = () => {
    if (flow.call === 'confirmation') return;
    latest.drop();
    runOnce.release();
  };

  const submitPreview = () =>
    runOnce(async () => {
      const error = formError();
      if (error) return dispatch({ type: 'refused', message: error });
      const asking = userId ? requestPreview(userId) : undefined;
      if (!asking) return undefined;
      const isLatest = latest.start();
      dispatch({ type: 'started', call: 'preview' });
      try {
        const preview = await asking;
        if (isLatest()) dispatch({ type: 'previewed', preview });
      } catch (failure) {
        const message = (failure as Error).message || 'Failed to preview transfer';
        if (isLatest()) dispatch({ type: 'refused', message });
      }
      return undefined;
    });

  const payload = () => (flow.preview && userId ? payloadFor(flow.preview, userId) : undefined);

  const requestOtp = () =>
    runOnce(async () => {
      const confirmed = payload();
      if (!confirmed || !userId) return;
      const isLatest = latest.start();
      dispatch({ type: 'started', call: 'code' });
      const result = await otp.request(userId, confirmed, isLatest);
      if (!isLatest()) return;
      dispatch(result.ok ? { type: 'codeSent' } : { type: 'refused', message: result.message });
    });

  const confirmOtp = () =>
    runOnce(async () => {
      const confirmed = payload();
      if (!confirmed || !userId) return;
      dispatch({ type: 'started', call: 'confirmation' });
      const result = await otp.confirm(userId, confirmed);
      if (!result.ok) {
        dispatch({ type: 'refused', message: result.message, restart: result.restart });
        return;
      }
      dispatch({ type: 'confirmed', txId: result.transactionId, pending: result.pending });
      // Also when the screen has closed meanwhile: balances and history have changed.
      void refreshAgents();
    });

  return {
    step: flow.step,
    preview: flow.preview,
    busy: flow.call !== undefined,
    error: flow.error,
    txId: flow.txId,
    pending: flow.pending,
    otpCode: otp.otpCode,
    countdown: otp.countdown,
    otpExpired: flow.step === 'otp' && otp.countdown === 0,
    setOtpCode: (text: string) => {
      otp.setOtpCode(text);
      dispatch({ type: 'typedCode' });
    },
    submitPreview,
    requestOtp,
    confirmOtp,
    /** Something in the form changed: what was previewed or confirmed is another transfer now. */
    edited: () => {
      forgetAnswers();
      otp.reset();
      dispatch({ type: 'edited' });
    },
    back: () => {
      forgetAnswers();
      if (flow.step === 'otp') otp.reset();
      dispatch({ type: 'back' });
    },
    reset: () => {
      forgetAnswers();
      otp.reset();
      dispatch({ type: 'reset' });
    },
  };
};
