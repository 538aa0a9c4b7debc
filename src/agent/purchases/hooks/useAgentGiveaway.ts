/*
 * Sends a code to the receiver's address, then gives the wallet away with that code and the
 * reference from the code request. Both requests share one guard, so they cannot overlap, and call
 * tells which one is under way. The outcome is drawn from the answer to the confirmation together
 * with the list of agents, which can settle an answer that stayed open. Changes to the address go
 * through edit, which drops a code request under way but does nothing during a confirmation.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { followMoney } from '@/agent/core/data/queries';
import type { OtpChallenge } from '@/agent/core/data/records/transfers';
import { agentsRepository } from '@/agent/core/data/repository';
import { isValidOtp, useEmailedCode } from '@/core/flow/emailedCode';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { myAgentsQueries } from '../data/myAgents';
import { giveawayFailure, giveawayOtpRequestError, withAttemptsLeft } from '../rules/agentRules';

/**
 * In seconds, for a code whose answer names no lifetime of its own.
 */
const CODE_LIFETIME_S = 1200;
const NEXT_CODE_AFTER_S = 60;

const NO_WALLET = "Couldn't identify this wallet. Please reload and try again.";
const MAY_HAVE_MOVED = 'Your transfer may have gone through, so check My agents before you try again.';

/** What is known of a confirmation. */
interface Answer {
  /**
   * With 'unknown' the transfer may have been carried out although the request failed. It shows as
   * an error, not as pending, until the list settles it.
   */
  outcome: 'done' | 'pending' | 'unknown';
  /** Who gets the wallet: the address as it was confirmed. */
  recipient: string;
}

/** Gives a whole agent wallet to whoever has an e-mail address, confirmed by an e-mailed code. */
export const useAgentGiveaway = (walletId?: string) => {
  const { data: userId } = useAgentUserId();
  const agents = useQuery(myAgentsQueries.agents(userId));
  const [email, changeEmail] = useState('');
  const [challenge, setChallenge] = useState<OtpChallenge>();
  const [call, setCall] = useState<'code' | 'confirmation'>();
  const [error, setError] = useState<string>();
  const [answer, setAnswer] = useState<Answer>();
  const code = useEmailedCode(CODE_LIFETIME_S, NEXT_CODE_AFTER_S);
  const runOnce = useOneAtATime();
  const latest = useLatestOnly();

  const recipient = email.trim();
  const isMoving = call === 'confirmation';
  // Where the server did not tell whether the wallet was given away, the list of agents lacks it then.
  const isGone = answer !== undefined && agents.data?.some(({ id }) => id === walletId) === false;
  // With walletId 'w', a list holding only 'other' makes isGone true, and the gift counts as done.
  // A list that has not loaded gives undefined rather than false, so nothing is concluded from it.
  const done = answer?.outcome === 'done' || isGone;
  /** Whether the server has not told yet if the wallet was given away. */
  const pending = answer?.outcome === 'pending' && !done;

  const begin = (next: 'code' | 'confirmation') => {
    setError(undefined);
    setCall(next);
  };

  const edit = (change: () => void) => {
    if (isMoving) return;
    // Drops the answer to a code request that is under way: its code is for another receiver or wallet.
    latest.drop();
    // Lets another code be asked for before the dropped request has ended.
    runOnce.release();
    setCall(undefined);
    setError(undefined);
    change();
  };

  const requestCode = () =>
    runOnce(async () => {
      if (!userId || !walletId) {
        setError(NO_WALLET);
        return false;
      }
      // Taken before the request goes out. Once edit has dropped it, the late answer touches
      // neither the challenge, the error nor call.
      const isLatest = latest.start();
      begin('code');
      const noteSent = code.ask();
      try {
        const request = { walletId, recipientEmail: recipient };
        const sent = await agentsRepository.requestAgentGiveawayOtp(userId, request);
        if (!isLatest()) return false;
        noteSent(sent.expiresInSeconds);
        setChallenge(sent);
        return true;
      } catch (failure) {
        if (isLatest()) setError(giveawayOtpRequestError(failure));
        return false;
      } finally {
        // A dropped request must leave call alone: edit has cleared it, and a newer request may
        // have set it since.
        if (isLatest()) setCall(undefined);
      }
    });

  // A failure that rules the transfer out leaves only its message. Otherwise the warning is added
  // and the answer kept as 'unknown', so that the list can still turn it into done.
  const tellRefusal = (failure: unknown) => {
    const refusal = giveawayFailure(failure);
    if (refusal.needsNewCode) code.end();
    const message = withAttemptsLeft(refusal);
    if (!mayBeCarriedOut(failure, { withCode: true })) {
      setError(message);
      return;
    }
    // Ends the message with exactly one full stop: "Try again" and "Try again." both become "Try
    // again."
    setError(`${message.replace(/\.?$/, '.')} ${MAY_HAVE_MOVED}`);
    setAnswer({ outcome: 'unknown', recipient });
    followMoney();
  };

  const confirm = () =>
    runOnce(async () => {
      if (!userId || !walletId || !challenge || !code.isSent) return;
      const otpCode = code.step.code;
      if (!isValidOtp(otpCode)) {
        setError('Enter the 6-digit code from your email.');
        return;
      }
      begin('confirmation');
      const { transactionRef } = challenge;
      try {
        const request = { walletId, recipientEmail: recipient, otpCode, transactionRef };
        await agentsRepository.giveAwayAgentWallet(userId, request);
        // A call that resolves counts as done, even where its body says that the gift still waits.
        setAnswer({ outcome: 'done', recipient });
        followMoney();
      } catch (failure) {
        if (isPendingFailure(failure)) {
          setAnswer({ outcome: 'pending', recipient });
          followMoney();
        } else tellRefusal(failure);
      } finally {
        // Needs no isLatest check, because edit changes nothing while a confirmation runs.
        setCall(undefined);
      }
    });

  return {
    email,
    setEmail: (text: string) => edit(() => changeEmail(text)),
    recipient: answer && (done || pending) ? answer.recipient : recipient,
    sentTo: challenge?.emailSentTo,
    code: {
      ...code,
      step: {
        ...code.step,
        // The code was read when the confirmation began, so later typing would show something
        // other than what was sent.
        onChangeCode: (text: string) => {
          if (!isMoving) code.step.onChangeCode(text);
        },
      },
    },
    busy: call !== undefined,
    isMoving,
    error,
    setError,
    done,
    pending,
    requestCode,
    confirm,
    cancel: () => edit(code.clear),
  };
};
