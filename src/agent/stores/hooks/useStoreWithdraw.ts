import { useReducer, useState } from 'react';
import { followMoney } from '@/agent/core/data/queries';
import { queryClient, readAgain } from '@/core/data/queryClient';
import { useEmailedCode } from '@/core/flow/emailedCode';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isKnownSoon, isNotDone, mayBeCarriedOut, notDone } from '@/core/flow/pendingFailure';
import { ACCEPTED } from '@/core/flow/settling';
import { useTellAfterLeaving, useTellAnywhere } from '@/core/flow/tellAfterLeaving';
import { openAbove } from '@/core/navigation/navigationRef';
import { agentStoresRepository } from '../data/AgentStoresRepository';
import { confirmOnce, useUnderWay } from '../data/confirmations';
import { useStore, useStorePayouts } from '../data/hooks';
import type { StoreWithdrawStart } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { finishedAmount, positive } from '../rules/refunds';
import { firstCurrency, hasFailed, isPaidOut, withdrawable } from '../rules/storeBalances';
import { classifyOtpError, withdrawError } from '../rules/storeErrors';
import { moneyOrDash } from '../rules/storeMoney';
import { WITHDRAW_START, withdrawFlow } from '../rules/withdrawFlow';

const FAILED = "This withdrawal didn't go through. Nothing was taken from the store.";

const findPaidOut = async (userId: string, storeId: string, start: StoreWithdrawStart) => {
  const payouts = await queryClient.fetchQuery({
    queryKey: storeKeys.payouts(storeId),
    queryFn: () => agentStoresRepository.getPayouts(userId, storeId),
    retry: false,
  });
  if (hasFailed(payouts, start)) throw notDone(FAILED);
  return isPaidOut(payouts, start);
};

/** Moves money from a store to its owner's wallet, with an e-mailed code. */
export const useStoreWithdraw = (storeId: string) => {
  const reading = useStore(storeId);
  const { userId, store } = reading;
  const [flow, dispatch] = useReducer(withdrawFlow, WITHDRAW_START);
  const [amount, setAmount] = useState('');
  const [currency, setCurrency] = useState<string>();
  const code = useEmailedCode();
  const runOnce = useOneAtATime();
  const tellAfterLeaving = useTellAfterLeaving();
  const tellAnywhere = useTellAnywhere();
  const { start, unclear } = flow;

  const balances = withdrawable(store);
  const proposed = firstCurrency(balances);
  if (currency === undefined && proposed) setCurrency(proposed);
  const balance = positive(balances.find(({ symbol }) => symbol === currency)?.balance);
  const sum = positive(amount);
  const isTooMuch = balance !== undefined && sum !== undefined && sum > balance;

  // The store's list of withdrawals tells in the end whether the unclear one was carried out.
  const payouts = useStorePayouts(storeId, unclear !== undefined);
  if (unclear && !flow.call && isPaidOut(payouts.data, unclear)) dispatch({ type: 'sent', start: unclear });

  if (unclear && !flow.call && hasFailed(payouts.data, unclear))
    dispatch({ type: 'failed', message: FAILED });

  const mutationKey = storeKeys.payoutConfirmation(storeId);
  const underWay = useUnderWay<StoreWithdrawStart>(mutationKey, (owner, earlier) =>
    findPaidOut(owner, storeId, earlier),
  );
  if (underWay && flow.step === 'amount' && !flow.call) dispatch({ type: 'unanswered', start: underWay });

  const confirmStart = (owner: string, started: StoreWithdrawStart) =>
    confirmOnce({
      mutationKey,
      // The device keeps it, and whose account it goes to stays out of that.
      subject: { ...started, recipientAccount: undefined },
      send: async () => {
        const { payoutId, transactionRef } = started;
        const order = { payoutId, transactionRef, otpCode: code.step.code };
        const outcome = await agentStoresRepository.confirmWithdraw(owner, storeId, order);
        if (outcome === 'pending') throw ACCEPTED;
        return true;
      },
      find: () => findPaidOut(owner, storeId, started),
      onSearch: (failure) => {
        followMoney();
        if (!isKnownSoon(failure)) dispatch({ type: 'unanswered', start: started });
      },
    });

  /** For who was told that the withdrawal is on its way, and may have gone elsewhere since. */
  const tellEnd = (failure: unknown, { amount: sent, currency: symbol }: StoreWithdrawStart) => {
    if (failure === ACCEPTED) return;
    const subject = `Your withdrawal of ${moneyOrDash(sent, symbol)}`;
    const open = () => openAbove('AgentStoreBalance', { storeId });
    const buttons = [{ text: 'View withdrawals', onPress: open }, { text: 'OK' }];
    if (isNotDone(failure)) {
      const text = `${subject} didn't go through. Nothing was taken from the store.`;
      tellAfterLeaving('Withdrawal Failed', text, buttons);
    } else if (mayBeCarriedOut(failure, { withCode: true }) && !isKnownSoon(failure)) {
      const text = `${subject} has not been confirmed. Look at this store's withdrawals before you send it again.`;
      tellAnywhere('Withdrawal Not Confirmed', text, buttons);
    }
  };

  const sendCode = () =>
    runOnce(async () => {
      if (!userId || !currency) return;
      if (sum === undefined) {
        dispatch({ type: 'refused', message: 'Enter an amount greater than zero.' });
        return;
      }
      const order = { amount: finishedAmount(amount), currency };
      const noteSent = code.ask();
      dispatch({ type: 'started', call: 'start' });
      try {
        // The unclear withdrawal may have gone through meanwhile: a new one would take the money twice.
        if (unclear && (await findPaidOut(userId, storeId, unclear))) {
          dispatch({ type: 'sent', start: unclear });
          return;
        }
        const started = await agentStoresRepository.startWithdraw(userId, storeId, order);
        noteSent(started.expiresInSeconds);
        const told = { amount: started.amount ?? order.amount, currency: started.currency ?? currency };
        dispatch({ type: 'codeSent', start: { ...started, ...told } });
      } catch (failure) {
        dispatch({ type: 'refused', message: withdrawError(failure) });
      }
    });

  const confirm = () =>
    runOnce(async () => {
      if (!userId || !start || !code.canConfirm) return;
      dispatch({ type: 'started', call: 'confirmation' });
      try {
        await confirmStart(userId, start);
        dispatch({ type: 'sent', start });
        followMoney();
        // Until it has been read again, the list would deny the withdrawal.
        void queryClient.resetQueries({ queryKey: storeKeys.payouts(storeId) });
      } catch (failure) {
        const mayHaveMoved = mayBeCarriedOut(failure, { withCode: true });
        const told = withdrawError(failure);
        const isDead = classifyOtpError(told) === 'restart';
        const message = isDead ? `${told} Send a new code to try again.` : told;
        // The code of a withdrawal that has failed for good is of no more use.
        const restart = isDead || told === FAILED;
        dispatch({ type: 'refused', message, restart, mayHaveMoved });
        readAgain(storeKeys.payouts(storeId));
        tellEnd(failure, start);
      }
    });

  /** What the code was asked for, or confirms, stays as it is while that request is under way. */
  const edit = (change: () => void) => {
    if (runOnce.isRunning()) return;
    change();
    dispatch({ type: 'edited' });
  };

  return {
    /** The store, and whether it could be read: only then it is known who its owner is. */
    reading,
    /** What there is to withdraw, by currency. */
    balances,
    /** The balance in the chosen currency. */
    balance,
    isTooMuch,
    canSend: currency !== undefined && sum !== undefined && !isTooMuch,
    step: flow.step,
    amount,
    currency,
    start,
    /** Props of `OtpStep`. */
    codeStep: {
      ...code.step,
      onChangeCode: (text: string) => {
        if (flow.call !== 'confirmation') code.step.onChangeCode(text);
      },
    },
    canConfirm: code.canConfirm,
    busy: flow.call !== undefined,
    isMoving: flow.call === 'confirmation',
    error: flow.error,
    /** Whether it is not known if the money has moved. */
    isUnclear: unclear !== undefined,
    setAmount: (text: string) => edit(() => setAmount(text)),
    /** The typed amount goes with the currency that it was meant in. */
    setCurrency: (symbol: string) =>
      edit(() => {
        setCurrency(symbol);
        setAmount('');
      }),
    /** Each code belongs to a withdrawal of its own. */
    sendCode,
    confirm,
  };
};
