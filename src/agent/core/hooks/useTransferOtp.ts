import { useState } from 'react';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { isValidOtp, useEmailedCode } from '@/core/flow/emailedCode';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { outcomeOf } from '@/core/flow/settling';
import { followMoney, noteConfirmation } from '../data/queries';
import type { TransferPayload } from '../data/records/transfers';
import { agentsRepository } from '../data/repository';
import { isDeadCode, isOutdated, otpFailure } from '../rules/transfer';

export type CodeResult = { ok: true } | { ok: false; message: string };
export type ConfirmResult =
  | { ok: true; pending: boolean; transactionId?: string }
  | { ok: false; message: string; restart: boolean; isOutdated?: boolean; mayHaveMoved?: boolean };

const codeRequestError = (failure: unknown): string => {
  if (statusOf(failure) === 429) return 'Too many code requests. Please wait before requesting another code.';
  return messageOf(failure) || 'Failed to request verification code';
};

/** One e-mailed code: it is asked for, counted down, typed, and sent with the transfer that it confirms. */
export const useTransferOtp = () => {
  const code = useEmailedCode();
  /** Names the transfer that the code confirms. */
  const [transactionRef, setTransactionRef] = useState('');

  const request = async (
    userId: string,
    payload: TransferPayload,
    isWanted: () => boolean = () => true,
  ): Promise<CodeResult> => {
    const noteSent = code.ask();
    try {
      const asked = await agentsRepository.requestTransferOtp(userId, payload);
      if (isWanted()) {
        noteSent(asked.expiresInSeconds);
        setTransactionRef(asked.transactionRef);
      }
      return { ok: true };
    } catch (failure) {
      return { ok: false, message: codeRequestError(failure) };
    }
  };

  const confirm = async (userId: string, payload: TransferPayload): Promise<ConfirmResult> => {
    if (!code.isSent)
      return { ok: false, message: 'Please request a new verification code.', restart: false };
    if (!isValidOtp(code.step.code)) {
      return { ok: false, message: 'Enter the 6-digit code from your email.', restart: false };
    }
    try {
      noteConfirmation();
      const answer = await agentsRepository.executeTransfer(userId, payload, {
        otpCode: code.step.code,
        transactionRef,
      });
      code.clear();
      followMoney();
      return { ok: true, pending: outcomeOf(answer) === 'pending', transactionId: answer.transactionId };
    } catch (failure) {
      if (isPendingFailure(failure)) {
        code.clear();
        followMoney();
        return { ok: true, pending: true };
      }
      const mayHaveMoved = mayBeCarriedOut(failure, { withCode: true });
      if (mayHaveMoved) followMoney();
      const { message, canRetry } = otpFailure(failure);
      if (!canRetry) code.clear();
      else if (isDeadCode(failure)) code.end();
      return {
        ok: false,
        message,
        restart: !canRetry,
        isOutdated: isOutdated(failure),
        mayHaveMoved,
      };
    }
  };

  return { code, request, confirm };
};
