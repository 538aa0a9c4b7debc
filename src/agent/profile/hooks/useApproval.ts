import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import type { OtpChallenge } from '@/agent/core/data/records/transfers';
import { isDeadCode } from '@/agent/core/rules/transfer';
import { statusOf } from '@/core/errors/failureFacts';
import { endOfCode, useSecondsUntil } from '@/core/flow/countdown';
import { isValidOtp, otpDigits } from '@/core/flow/emailedCode';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { approvalsApi } from '../data/approvals';
import { approvalQueries, noteAnswer, refreshApproval } from '../data/approvalsQueries';
import { approvalError, isLockedCode } from '../rules/approvals';

const CODE_LIFETIME_S = 1200;
/** The statuses that mean: the request was answered meanwhile, or has expired. */
const CLOSED = [409, 410];

type Action = 'approve' | 'confirm' | 'reject';

interface Challenge extends OtpChallenge {
  /** When the code expires, in milliseconds since the epoch. */
  end: number;
}

/** One payment that an agent asks for, and its owner's answer, which an e-mailed code confirms. */
export const useApproval = (id: string) => {
  const uid = useAgentUserId().data;
  const query = useQuery(approvalQueries.one(id, uid));
  const screen = useScreen();
  const runOnce = useOneAtATime();
  const latest = useLatestOnly();
  const [action, setAction] = useState<Action>();
  const [message, setMessage] = useState<string>();
  const [code, setCode] = useState('');
  const [challenge, setChallenge] = useState<Challenge>();
  const countdown = useSecondsUntil(challenge?.end ?? null);

  const refresh = () => refreshApproval(id, uid);

  const backToDetail = () => {
    latest.drop();
    setChallenge(undefined);
    setCode('');
    setMessage(undefined);
    refresh();
  };

  const run = (next: Action, send: (owner: string) => Promise<void>) =>
    runOnce(async () => {
      if (!query.data || !uid) return;
      setAction(next);
      setMessage(undefined);
      await send(uid);
      setAction(undefined);
    });

  const requestCode = () =>
    run('approve', async (owner) => {
      const isWanted = latest.start();
      const typedBefore = code;
      try {
        const asked = await approvalsApi.requestCode(id, owner);
        if (!isWanted()) return;
        // The e-mail may arrive before the answer to the code request: digits that were typed since are kept.
        setCode((typed) => (typed === typedBefore ? '' : typed));
        setChallenge({ ...asked, end: endOfCode(asked.expiresInSeconds, CODE_LIFETIME_S) });
      } catch (failure) {
        if (isWanted()) setMessage(approvalError(failure));
        refresh();
      }
    });

  const canConfirm = countdown > 0 && isValidOtp(code);

  const confirm = () =>
    run('confirm', async (owner) => {
      if (!challenge || !canConfirm) return;
      try {
        const { transactionRef } = challenge;
        await approvalsApi.approve(id, owner, { otpCode: code, transactionRef });
        noteAnswer(id, owner, 'approved');
        backToDetail();
        screen.showAlert('Approved', 'Your agent can now make this payment.');
      } catch (failure) {
        const told = approvalError(failure);
        const isOver = CLOSED.includes(statusOf(failure)) || isLockedCode(told);
        if (isOver) backToDetail();
        else setCode('');
        // An expired code ends its countdown, which lets the person ask for a new one.
        if (isDeadCode({ message: told })) setChallenge((last) => last && { ...last, end: Date.now() });
        setMessage(told);
      }
    });

  const sendRejection = () =>
    run('reject', async (owner) => {
      try {
        await approvalsApi.reject(id, owner);
        noteAnswer(id, owner, 'rejected');
      } catch (failure) {
        setMessage(approvalError(failure));
      }
      refresh();
    });

  const reject = () => {
    if (runOnce.isRunning()) return;
    showAlert('Reject this payment?', "The agent won't be able to send it.", [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Reject', style: 'destructive', onPress: () => void sendRejection() },
    ]);
  };

  return {
    /** After any failed read the screen says that there is no such request. */
    request: query.isError ? undefined : query.data,
    isLoading: !uid || query.isLoading,
    action,
    message,
    code,
    setCode: (typed: string) => {
      setCode(otpDigits(typed));
      setMessage(undefined);
    },
    /** The code that was asked for; undefined while none is to be typed. */
    challenge,
    countdown,
    canConfirm,
    requestCode,
    confirm,
    reject,
    backToDetail,
  };
};
