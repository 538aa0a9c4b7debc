import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { followMoney, noteConfirmation } from '@/agent/core/data/queries';
import { agentsRepository } from '@/agent/core/data/repository';
import { useSecondsUntil } from '@/core/flow/countdown';
import { isValidOtp, otpDigits } from '@/core/flow/emailedCode';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { myAgentsQueries } from '../data/myAgents';
import { giveawayFailure, giveawayOtpRequestError, withAttemptsLeft } from '../rules/agentRules';

const CODE_LIFETIME_S = 1200;
const RESEND_AFTER_S = 60;

const NO_WALLET = "Couldn't identify this wallet. Please reload and try again.";
const MAY_HAVE_MOVED = 'Your transfer may have gone through, so check My agents before you try again.';

interface Challenge {
  transactionRef: string;
  lifetimeS: number;
  /** When the code expires, in milliseconds since the epoch. */
  end: number;
}

const NO_CODE = { digits: '', isLate: false };

/** Gives a whole agent wallet to whoever has an e-mail address, confirmed by an e-mailed code. */
export const useAgentGiveaway = (walletId?: string) => {
  const { data: userId } = useAgentUserId();
  const agents = useQuery(myAgentsQueries.agents(userId));
  const [email, changeEmail] = useState('');
  const [sentTo, setSentTo] = useState<string>();
  const [challenge, setChallenge] = useState<Challenge>();
  const [typed, setTyped] = useState(NO_CODE);
  const [call, setCall] = useState<'code' | 'confirmation'>();
  const [error, setError] = useState<string>();
  const [outcome, setOutcome] = useState<'done' | 'pending' | 'refusedInDoubt'>();
  const secondsLeft = useSecondsUntil(challenge?.end ?? null);
  const runOnce = useOneAtATime();
  const latest = useLatestOnly();

  /** The receiver's e-mail address, kept from the moment of confirming. */
  const [given, setGiven] = useState<string>();
  const recipient = email.trim();
  const isMoving = call === 'confirmation';
  // The digits typed so far go when the code expires. Later ones are tried: this phone's clock may be wrong.
  const otp = secondsLeft === 0 && !typed.isLate ? '' : typed.digits;
  // Where the server did not tell whether the wallet was given away, the list of agents lacks it then.
  const isGone = outcome !== undefined && agents.data?.some(({ id }) => id === walletId) === false;
  const done = outcome === 'done' || isGone;

  const begin = (next: 'code' | 'confirmation') => {
    setError(undefined);
    setCall(next);
  };

  const edit = (change: () => void) => {
    if (isMoving) return;
    // Drops the answer to a code request that is under way: its code is for another receiver or wallet.
    latest.drop();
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
      const isLatest = latest.start();
      begin('code');
      try {
        const answer = await agentsRepository.requestAgentGiveawayOtp(userId, {
          walletId,
          recipientEmail: recipient,
        });
        if (!isLatest()) return false;
        const lifetimeS = answer.expiresInSeconds || CODE_LIFETIME_S;
        setChallenge({
          transactionRef: answer.transactionRef,
          lifetimeS,
          end: Date.now() + lifetimeS * 1000,
        });
        setSentTo(answer.emailSentTo);
        setTyped(NO_CODE);
        return true;
      } catch (failure) {
        if (isLatest()) setError(giveawayOtpRequestError(failure));
        return false;
      } finally {
        if (isLatest()) setCall(undefined);
      }
    });

  const tellRefusal = (failure: unknown) => {
    const refusal = giveawayFailure(failure);
    if (refusal.needsNewCode) setChallenge((current) => current && { ...current, end: Date.now() });
    const message = withAttemptsLeft(refusal);
    if (!mayBeCarriedOut(failure, { withCode: true })) {
      setError(message);
      return;
    }
    setError(`${message.replace(/\.?$/, '.')} ${MAY_HAVE_MOVED}`);
    setOutcome('refusedInDoubt');
    followMoney();
  };

  const confirm = () =>
    runOnce(async () => {
      if (!userId || !walletId || !challenge) return;
      if (!isValidOtp(otp)) {
        setError('Enter the 6-digit code from your email.');
        return;
      }
      begin('confirmation');
      setGiven(recipient);
      const { transactionRef } = challenge;
      try {
        noteConfirmation();
        const answer = await agentsRepository.giveAwayAgentWallet(userId, {
          walletId,
          recipientEmail: recipient,
          otpCode: otp,
          transactionRef,
        });
        if (answer === 'failed') {
          setError('Transfer failed.');
          return;
        }
        setOutcome(answer);
        followMoney();
      } catch (failure) {
        if (isPendingFailure(failure)) {
          setOutcome('pending');
          followMoney();
        } else tellRefusal(failure);
      } finally {
        setCall(undefined);
      }
    });

  return {
    email,
    setEmail: (text: string) => edit(() => changeEmail(text)),
    recipient: done || outcome === 'pending' ? (given ?? recipient) : recipient,
    sentTo,
    codeSent: challenge !== undefined,
    otp,
    setOtp: (text: string) => {
      if (!isMoving) setTyped({ digits: otpDigits(text), isLate: secondsLeft === 0 });
    },
    secondsLeft,
    canResend: challenge !== undefined && challenge.lifetimeS - secondsLeft >= RESEND_AFTER_S,
    busy: call !== undefined,
    isMoving,
    error,
    setError,
    done,
    /** Whether the server has not told yet if the wallet was given away. */
    pending: outcome === 'pending' && !done,
    requestCode,
    confirm,
    cancel: () =>
      edit(() => {
        setChallenge(undefined);
        setTyped(NO_CODE);
      }),
  };
};
