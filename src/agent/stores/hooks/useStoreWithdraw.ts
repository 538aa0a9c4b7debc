import { useState } from 'react';
import { followMoney, noteConfirmation } from '@/agent/core/data/queries';
import { readAgain } from '@/core/data/queryClient';
import { statusOf } from '@/core/errors/failureFacts';
import { endOfCode, useSecondsUntil } from '@/core/flow/countdown';
import { isValidOtp, otpDigits } from '@/core/flow/emailedCode';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import type { StoreWithdrawStart } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { useStore, useStorePayouts } from '../data/hooks';
import { finishedAmount, positive } from '../rules/refunds';
import { firstCurrency, isPaidOut, withdrawable } from '../rules/storeBalances';
import { classifyOtpError, withdrawError } from '../rules/storeErrors';

/** Moves money from a store to its owner's wallet, with an e-mailed code. */
export const useStoreWithdraw = (storeId: string) => {
  const { userId, store, isOwner, isLoading } = useStore(storeId);
  const [phase, setPhase] = useState<'amount' | 'otp' | 'done'>('amount');
  const [amount, setAmount] = useState('');
  const [currency, setCurrency] = useState<string>();
  const [start, setStart] = useState<StoreWithdrawStart>();
  const [code, setCode] = useState('');
  const [codeEnd, setCodeEnd] = useState<number | null>(null);
  const [call, setCall] = useState<'start' | 'confirm'>();
  const [error, setError] = useState<string>();
  const [pending, setPending] = useState(false);
  /** The id of a withdrawal that was confirmed without a clear answer: its money may have moved. */
  const [unclearId, setUnclearId] = useState<string>();
  const countdown = useSecondsUntil(codeEnd);
  const runOnce = useOneAtATime();

  const balances = withdrawable(store);
  const proposed = firstCurrency(balances);
  if (currency === undefined && proposed) setCurrency(proposed);
  const balance = positive(balances.find(({ symbol }) => symbol === currency)?.balance);
  const sum = positive(amount);
  const isTooMuch = balance !== undefined && sum !== undefined && sum > balance;

  const run = (next: 'start' | 'confirm', send: () => Promise<void>) =>
    runOnce(async () => {
      setCall(next);
      setError(undefined);
      await send();
      setCall(undefined);
    });

  const finish = (isPending: boolean) => {
    setCodeEnd(null);
    setError(undefined);
    setPending(isPending);
    setPhase('done');
  };

  const finishUnclear = () => {
    setUnclearId(undefined);
    finish(false);
  };

  // The store's list of withdrawals tells in the end whether the unclear one was carried out.
  const payouts = useStorePayouts(storeId, unclearId !== undefined);
  if (unclearId !== undefined && call === undefined && isPaidOut(payouts.data, unclearId)) finishUnclear();

  const back = () => {
    setCodeEnd(null);
    setPhase('amount');
    setStart(undefined);
    setError(undefined);
  };

  const sendCode = async () => {
    if (!userId || !currency) return;
    if (sum === undefined) {
      setError('Enter an amount greater than zero.');
      return;
    }
    await run('start', async () => {
      try {
        // The unclear withdrawal may have gone through meanwhile: a new one would take the money twice.
        if (unclearId && isPaidOut(await agentStoresRepository.getPayouts(userId, storeId), unclearId)) {
          finishUnclear();
          return;
        }
        const order = { amount: finishedAmount(amount), currency };
        const started = await agentStoresRepository.startWithdraw(userId, storeId, order);
        setStart(started);
        setCode('');
        setCodeEnd(endOfCode(started.expiresInSeconds));
        setPhase('otp');
      } catch (failure) {
        setError(withdrawError(failure as Error));
      }
    });
  };

  const expired = phase === 'otp' && countdown === 0;
  const canConfirm = isValidOtp(code) && !expired;

  const confirm = async () => {
    if (!userId || !start || !canConfirm) return;
    await run('confirm', async () => {
      noteConfirmation();
      const { payoutId, transactionRef } = start;
      try {
        const order = { payoutId, transactionRef, otpCode: code };
        const outcome = await agentStoresRepository.confirmWithdraw(userId, storeId, order);
        if (outcome === 'pending') setUnclearId(payoutId);
        finish(outcome === 'pending');
        followMoney();
      } catch (failure) {
        const isUnanswered = isPendingFailure(failure);
        if (isUnanswered || mayBeCarriedOut(failure, { withCode: true })) {
          setUnclearId(payoutId);
          followMoney();
        } else readAgain(storeKeys.payouts(storeId));
        // After a 5xx the same code may still be accepted, so its step stays open.
        if (isUnanswered || (mayBeCarriedOut(failure, { withCode: true }) && statusOf(failure) < 500)) {
          finish(true);
          return;
        }
        const told = withdrawError(failure as Error);
        const isDead = classifyOtpError(told) === 'restart';
        if (isDead) back();
        setError(isDead ? `${told} Send a new code to try again.` : told);
      }
    });
  };

  /**
   * Wraps a change of the form, which stays as it is while a request is under way: its withdrawal is what the
   * code will confirm.
   */
  const edit = (change: () => void) => {
    if (runOnce.isRunning()) return;
    setError(undefined);
    change();
  };

  return {
    store,
    isOwner,
    isLoading,
    /** What there is to withdraw, by currency. */
    balances,
    /** The balance in the chosen currency. */
    balance,
    isTooMuch,
    canSend: currency !== undefined && sum !== undefined && !isTooMuch,
    phase,
    amount,
    currency,
    start,
    code,
    countdown,
    expired,
    busy: call !== undefined,
    isMoving: call === 'confirm',
    error,
    /** Whether the result is shown although it is not known if the money has moved. */
    pending,
    /** Whether it is not known if the money has moved, also while the code step is still open. */
    isUnclear: unclearId !== undefined,
    canConfirm,
    setAmount: (text: string) => edit(() => setAmount(text)),
    /** The typed amount goes with the currency that it was meant in. */
    setCurrency: (symbol: string) =>
      edit(() => {
        setCurrency(symbol);
        setAmount('');
      }),
    setCode: (text: string) => {
      if (!runOnce.isRunning()) setCode(otpDigits(text));
    },
    sendCode,
    /** Starts a new withdrawal of the same amount, which a new code belongs to. */
    sendNewCode: () => {
      back();
      return sendCode();
    },
    confirm,
  };
};
