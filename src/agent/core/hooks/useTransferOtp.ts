import { useState } from 'react';
import { endOfCode, useSecondsUntil } from '@/core/flow/countdown';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { outcomeOf } from '@/core/flow/settling';
import { followMoney, noteConfirmation } from '../data/queries';
import type { TransferPayload } from '../data/records/transfers';
import { agentsRepository } from '../data/repository';
import { isDeadCode, isOutdated, isValidOtp, mayHaveMoved, otpDigits, otpFailure } from '../rules/transfer';

interface Challenge {
  transactionRef: string;
  /** When the code expires, in milliseconds since the epoch. */
  end: number;
}

export type CodeResult = { ok: true } | { ok: false; message: string };
export type ConfirmResult =
  | { ok: true; pending: boolean; transactionId?: string }
  | { ok: false; message: string; restart: boolean; isOutdated?: boolean; mayHaveMoved?: boolean };

const codeRequestError = (failure: unknown): string => {
  const { status, message } = failure as { status?: number; message?: string };
  if (status === 429) return 'Too many code requests. Please wait before requesting another code.';
  return message || 'Failed to request verification code';
};

const refused = (reason: string | undefined): ConfirmResult => ({
  ok: false,
  message: reason || 'Transfer failed',
  restart: true,
});

/** One e-mailed code: it is asked for, counted down, typed, and sent with the transfer that it confirms. */
export const useTransferOtp = () => {
  const [otpCode, setCode] = useState('');
  const [challenge, setChallenge] = useState<Challenge | null>(null);
  const countdown = useSecondsUntil(challenge?.end ?? null);

  const reset = () => {
    setChallenge(null);
    setCode('');
  };

  const request = async (
    userId: string,
    payload: TransferPayload,
    isWanted: () => boolean = () => true,
  ): Promise<CodeResult> => {
    const typedBefore = otpCode;
    try {
      const { transactionRef, expiresInSeconds } = await agentsRepository.requestTransferOtp(userId, payload);
      if (isWanted()) {
        // The e-mail may arrive before the answer to the code request: digits that were typed since are kept.
        setCode((typed) => (typed === typedBefore ? '' : typed));
        setChallenge({ transactionRef, end: endOfCode(expiresInSeconds) });
      }
      return { ok: true };
    } catch (failure) {
      return { ok: false, message: codeRequestError(failure) };
    }
  };

  const confirm = async (userId: string, payload: TransferPayload): Promise<ConfirmResult> => {
    if (!challenge) return { ok: false, message: 'Please request a new verification code.', restart: false };
    if (!isValidOtp(otpCode)) {
      return { ok: false, message: 'Enter the 6-digit code from your email.', restart: false };
    }
    const { transactionRef } = challenge;
    try {
      noteConfirmation();
      const answer = await agentsRepository.executeTransfer(userId, payload, { otpCode, transactionRef });
      reset();
      const outcome = outcomeOf(answer);
      // The ledger has taken the transfer and then not carried it out.
      if (outcome === 'failed') return refused(answer.message);
      followMoney();
      return { ok: true, pending: outcome === 'pending', transactionId: answer.transactionId };
    } catch (failure) {
      if (isPendingFailure(failure)) {
        reset();
        followMoney();
        return { ok: true, pending: true };
      }
      if (mayHaveMoved(failure)) followMoney();
      const { message, canRetry } = otpFailure(failure);
      if (!canRetry) reset();
      // An expired code ends its countdown, which lets the person ask for a new one.
      else if (isDeadCode(failure)) setChallenge({ transactionRef, end: Date.now() });
      return {
        ok: false,
        message,
        restart: !canRetry,
        isOutdated: isOutdated(failure),
        mayHaveMoved: mayHaveMoved(failure),
      };
    }
  };

  return {
    otpCode,
    setOtpCode: (text: string) => setCode(otpDigits(text)),
    countdown,
    hasCode: challenge !== null,
    request,
    confirm,
    reset,
  };
};
