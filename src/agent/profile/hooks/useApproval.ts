import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { followMoney } from '@/agent/core/data/queries';
import type { OtpChallenge } from '@/agent/core/data/records/transfers';
import { isDeadCode } from '@/agent/core/rules/transfer';
import { statusOf } from '@/core/errors/failureFacts';
import { useEmailedCode } from '@/core/flow/emailedCode';
import { readUntilArrived } from '@/core/flow/lateArrival';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { hasNotLeft, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import { type ApprovalRequest, approvalsApi } from '../data/approvals';
import {
  approvalKeys,
  approvalQueries,
  noteAnswer,
  readApproval,
  refreshApproval,
} from '../data/approvalsQueries';
import { approvalError, isLockedCode, isSamePayment } from '../rules/approvals';

const CODE_LIFETIME_S = 1200;
/** The statuses that mean: the request was answered meanwhile, or has expired. */
const CLOSED = [409, 410];

/** The refusals that say nothing about the request that was asked for. */
const NOT_ABOUT_THE_REQUEST = [401, 408, 429];

/** Whether a failed read tells that there is no such request, and not of a lost line or a busy server. */
const isRefusal = (failure: unknown) => {
  const status = statusOf(failure);
  return status >= 400 && status < 500 && !NOT_ABOUT_THE_REQUEST.includes(status);
};

type Action = 'approve' | 'confirm' | 'reject';

/** Stands until the request itself tells how it was answered. */
const IN_DOUBT =
  "We can't tell yet whether this went through. Look at its status in a minute before you try again.";

const CHANGED = 'This request has changed. Check it before you approve it.';

/** A code that was mailed, and the payment that it approves. */
interface Challenge extends OtpChallenge {
  payment: ApprovalRequest;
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
  const code = useEmailedCode(CODE_LIFETIME_S);
  const [challenge, setChallenge] = useState<Challenge>();

  const refresh = () => refreshApproval(id, uid);

  const backToDetail = () => {
    latest.drop();
    setChallenge(undefined);
    code.clear();
    setMessage(undefined);
    refresh();
  };

  const run = (next: Action, send: (owner: string, shown: ApprovalRequest) => Promise<void>) =>
    runOnce(async () => {
      if (!query.data || !uid) return;
      setAction(next);
      setMessage(undefined);
      await send(uid, challenge?.payment ?? query.data);
      setAction(undefined);
    });

  /**
   * Whether the agent still asks for the payment that the person has seen. Where it asks for another one, that is
   * shown first.
   */
  const isStillAsked = async (owner: string, shown: ApprovalRequest): Promise<boolean> => {
    if (isSamePayment(await readApproval(id, owner), shown)) return true;
    backToDetail();
    setMessage(CHANGED);
    return false;
  };

  const requestCode = () =>
    run('approve', async (owner, shown) => {
      const isWanted = latest.start();
      const noteSent = code.ask();
      try {
        if (!(await isStillAsked(owner, shown)) || !isWanted()) return;
        const asked = await approvalsApi.requestCode(id, owner);
        if (!isWanted()) return;
        noteSent(asked.expiresInSeconds);
        setChallenge({ ...asked, payment: shown });
      } catch (failure) {
        if (isWanted()) setMessage(approvalError(failure));
        if (!hasNotLeft(failure)) refresh();
      }
    });

  const confirm = () =>
    run('confirm', async (owner, shown) => {
      if (!challenge || !code.canConfirm) return;
      try {
        if (!(await isStillAsked(owner, shown))) return;
      } catch (failure) {
        // Nothing was approved: the code is as good as before.
        setMessage(approvalError(failure));
        return;
      }
      try {
        const { transactionRef } = challenge;
        await approvalsApi.approve(id, owner, { otpCode: code.step.code, transactionRef });
        noteAnswer(id, owner, 'approved');
        followMoney();
        backToDetail();
        screen.showAlert('Approved', 'Your agent can now make this payment.');
      } catch (failure) {
        if (mayBeCarriedOut(failure, { withCode: true })) {
          followMoney();
          backToDetail();
          setMessage(IN_DOUBT);
          readUntilArrived(approvalKeys.one(id), approvalKeys.list(owner));
          return;
        }
        const told = approvalError(failure);
        const isOver = CLOSED.includes(statusOf(failure)) || isLockedCode(told);
        if (isOver) backToDetail();
        else if (!hasNotLeft(failure)) code.step.onChangeCode('');
        if (!isOver && isDeadCode({ message: told })) code.end();
        setMessage(told);
      }
    });

  const sendRejection = () =>
    run('reject', async (owner) => {
      try {
        await approvalsApi.reject(id, owner);
        noteAnswer(id, owner, 'rejected');
      } catch (failure) {
        if (mayBeCarriedOut(failure)) {
          setMessage(IN_DOUBT);
          readUntilArrived(approvalKeys.one(id), approvalKeys.list(owner));
          return;
        }
        setMessage(approvalError(failure));
        if (hasNotLeft(failure)) return;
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

  const isGone = query.isError && isRefusal(query.error);
  const request = isGone ? undefined : query.data;
  const isAnswered = request !== undefined && request.status !== 'pending';
  return {
    request,
    /** Whether nobody knows if there is such a request: only a refusal tells that there is none. */
    isUnread: query.isLoadingError && !isGone,
    reading: { ...query, isOutdated: query.isRefetchError && !isGone },
    readAgain: () => void query.refetch(),
    isLoading: !uid || query.isLoading,
    action,
    message: isAnswered && message === IN_DOUBT ? undefined : message,
    /** The code that was asked for; undefined while none is to be typed. */
    challenge,
    /** Props of `OtpStep`. */
    codeStep: {
      ...code.step,
      onChangeCode: (typed: string) => {
        code.step.onChangeCode(typed);
        setMessage(undefined);
      },
    },
    canConfirm: code.canConfirm,
    requestCode,
    confirm,
    reject,
    backToDetail,
  };
};
