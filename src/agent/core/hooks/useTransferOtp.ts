import { useState } from 'react';
import { noAnswer } from '@/core/data/read';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { isValidOtp, useEmailedCode } from '@/core/flow/emailedCode';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { ACCEPTED, assertSetOut, outcomeOf, stateOf } from '@/core/flow/settling';
import { useTellAfterLeaving, useTellAnywhere } from '@/core/flow/tellAfterLeaving';
import { followMoney, refreshAgents } from '../data/queries';
import type { OtpConfirmation, TransferPayload, TransferResult } from '../data/records/transfers';
import { agentsRepository } from '../data/repository';
import { movementsBefore, noteTransfer } from '../data/unansweredTransfers';
import { transferAmount } from '../rules/money';
import { isDeadCode, isOutdated, otpFailure } from '../rules/transfer';

export type CodeResult = { ok: true } | { ok: false; message: string };
export type ConfirmResult =
  | { ok: true; pending: boolean; transactionId?: string }
  | { ok: false; message: string; restart: boolean; isOutdated?: boolean };

const codeRequestError = (failure: unknown): string => {
  if (statusOf(failure) === 429) return 'Too many code requests. Please wait before requesting another code.';
  return messageOf(failure) || 'Failed to request verification code';
};

const execute = async (
  userId: string,
  payload: TransferPayload,
  confirmation: OtpConfirmation,
): Promise<TransferResult> => {
  const answer = await agentsRepository.executeTransfer(userId, payload, confirmation);
  if (stateOf(answer.status) === 'pending') throw ACCEPTED;
  if (outcomeOf(answer) === 'pending') throw noAnswer();
  return answer;
};

/** One e-mailed code: it is asked for, counted down, typed, and sent with the transfer that it confirms. */
export const useTransferOtp = () => {
  const code = useEmailedCode();
  const tellAfterLeaving = useTellAfterLeaving();
  const tellAnywhere = useTellAnywhere();
  /** Names the transfer that the code confirms. */
  const [transactionRef, setTransactionRef] = useState('');
  const [before, setBefore] = useState<ReturnType<typeof movementsBefore>>();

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
        setBefore(movementsBefore(payload));
      }
      return { ok: true };
    } catch (failure) {
      return { ok: false, message: codeRequestError(failure) };
    }
  };

  /**
   * Sends the transfer. Where the answer does not tell how it ended, its movement is looked for: after a failure of
   * the server the person waits for that, otherwise `onPending` lets them go on meanwhile.
   */
  const confirm = async (
    userId: string,
    payload: TransferPayload,
    onPending: () => void,
  ): Promise<ConfirmResult> => {
    if (!code.isSent)
      return { ok: false, message: 'Please request a new verification code.', restart: false };
    if (!isValidOtp(code.step.code)) {
      return { ok: false, message: 'Enter the 6-digit code from your email.', restart: false };
    }
    const noted = await noteTransfer(payload, transactionRef, before);
    const subject = `Your transfer of ${transferAmount(payload.amount)} ${payload.tokenSymbol ?? ''}`.trim();
    let mayHaveLeft = false;
    try {
      const answer = await sendOnce<TransferResult>({
        send: () => execute(userId, payload, { otpCode: code.step.code, transactionRef }),
        find: noted.find,
        withCode: true,
        onSearch: (failure) => {
          noted.unanswered();
          followMoney();
          if (!isPendingFailure(failure)) return;
          mayHaveLeft = true;
          code.clear();
          onPending();
        },
      });
      // Who has left meanwhile learns it when they are about to send the same again.
      if (!mayHaveLeft) noted.forget();
      code.clear();
      followMoney();
      // The movement that was found may have failed.
      assertSetOut(answer);
      return { ok: true, pending: false, transactionId: answer.transactionId };
    } catch (failure) {
      if (isPendingFailure(failure)) {
        if (failure !== ACCEPTED && !noted.isListed()) {
          const text = `${subject} has not been confirmed. Check Activity before you send it again.`;
          tellAnywhere('Transfer Not Confirmed', text);
        }
        return { ok: true, pending: true };
      }
      const mayHaveMoved = mayBeCarriedOut(failure, { withCode: true });
      if (!mayHaveMoved) {
        noted.refused();
        // There may be less to send than the form offers.
        void refreshAgents();
      }
      // A 200 tells how the money stands; any other refusal of this try says nothing of the one before.
      const mayHaveGone = mayHaveMoved || (noted.isRepeat && statusOf(failure) !== 200);
      const { message, canRetry } = otpFailure(failure, mayHaveGone);
      if (mayHaveLeft) tellAfterLeaving('Transfer Failed', `${subject} didn't go through.`);
      if (!canRetry) code.clear();
      else if (isDeadCode(failure)) code.end();
      return { ok: false, message, restart: !canRetry, isOutdated: !mayHaveMoved && isOutdated(failure) };
    }
  };

  return { code, request, confirm };
};
