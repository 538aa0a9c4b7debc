import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useReducer } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { followMoney } from '@/agent/core/data/queries';
import { plainNumber } from '@/agent/core/rules/numbers';
import { queryClient } from '@/core/data/queryClient';
import { noAnswer } from '@/core/data/read';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { useEmailedCode } from '@/core/flow/emailedCode';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { hasNotLeft } from '@/core/flow/pendingFailure';
import { findNew, sendOnce } from '@/core/flow/sendOnce';
import { confirmOnce } from '../data/confirmations';
import type { PaymentRefund, RefundConfirmation, RefundStartRequest } from '../data/records';
import {
  REFUND_FAILED,
  findPaidBack,
  refreshRefunded,
  refundSummary,
  useRefundUnderWay,
} from '../data/refundReads';
import { storeKeys } from '../data/storeKeys';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import { REFUND_START, refundFlow, type RefundCall, type StartedRefund } from '../rules/refundFlow';
import {
  classifyRefundConfirm,
  cleanReason,
  cleanReference,
  EMPTY_REFUND,
  finishedAmount,
  hasRefundFailed,
  isLedgerRefund,
  isPaidBack,
  isStartedBy,
  mostRefundable,
  openingOf,
  positive,
  refundAmountError,
  refundAwaitingCode,
  refundCurrency,
  refundStartError,
  stillRefundable,
} from '../rules/refunds';
import { exactMoney } from '../rules/storeMoney';
import { useReadHere } from './useReadHere';
import { useRefundQuote } from './useRefundQuote';

const UNRESOLVED =
  "We couldn't confirm this refund finished. Reload the payment to see whether it went through before trying again.";

/**
 * Pays a payment back, whole or in part, with an e-mailed code. A refund that was started before and still
 * waits for its code is gone on with.
 */
export const useRefund = (storeId: string, paymentId: string) => {
  const userId = useAgentUserId().data;
  const summaryOf = (owner: string) => refundSummary(owner, storeId, paymentId);
  const query = useQuery({ ...summaryOf(userId!), enabled: Boolean(userId) });
  // An older summary may lack a refund that was started.
  const summary = useReadHere(query) ? query.data : undefined;

  const [flow, dispatch] = useReducer(refundFlow, REFUND_START);
  const code = useEmailedCode();
  const runOnce = useOneAtATime();
  const { step, call, refund, endedAt } = flow;
  const form = flow.form ?? EMPTY_REFUND;
  const isOpen = flow.form !== undefined;

  if (summary && !isOpen) {
    const opening = openingOf(summary, paymentId);
    dispatch({ type: 'opened', opening });
    if (opening.resumed) code.expect();
  }

  // A refund may be carried out without this screen being told; the summary of the payment shows it then.
  if (summary && !call && endedAt === undefined && isPaidBack(summary, refund?.id)) {
    dispatch({ type: 'sent', at: query.dataUpdatedAt });
  }

  const isOver = summary !== undefined && refund !== undefined && hasRefundFailed(summary, refund.id);
  if (isOver && !call && endedAt === undefined) dispatch({ type: 'failed', message: REFUND_FAILED });

  const isUnderWay = useRefundUnderWay(storeId, paymentId);
  /** Also while a confirmation of an earlier visit may still be carried out. */
  const isUnresolved = flow.isUnresolved || (isUnderWay && call !== 'confirmation');
  /** A refund that was started elsewhere, or without an answer, and that has to be finished before another one. */
  const waiting =
    summary && step === 'amount' && !call && !isUnresolved ? refundAwaitingCode(summary) : undefined;

  const currency = summary ? refundCurrency(summary) : 'USDq';
  const ledger = summary !== undefined && isLedgerRefund(summary);
  // Somebody else may have paid back a part meanwhile.
  const max = ledger ? mostRefundable(summary, flow.max) : flow.max;
  const { quote, isQuoting } = useRefundQuote({
    userId,
    storeId,
    paymentId,
    amount: form.amount,
    isLedger: ledger,
    isOpen: isOpen && step === 'amount',
  });

  /** Where a refund goes by the worth in dollars, only a quote tells the most that the payer can get. */
  const askForMost = useEffectEvent(async () => {
    const refundable = positive(summary?.refundableUsd);
    if (ledger || step !== 'amount' || !userId || refundable === undefined) return undefined;
    const amountUsd = plainNumber(refundable);
    // Without that quote, the back end still refuses an amount that is too large.
    const most = await storeOpsRepository
      .quoteRefund(userId, storeId, paymentId, { amountUsd })
      .catch(() => undefined);
    return positive(most?.theyReceive?.amount);
  });
  const refundableUsd = summary?.refundableUsd;
  useEffect(() => {
    if (!isOpen) return;
    void askForMost().then((most) => most !== undefined && dispatch({ type: 'most', max: most }));
  }, [isOpen, refundableUsd]);

  const amountUsd = quote?.amountUsd === undefined ? refund?.amountUsd : String(quote.amountUsd);

  const startBody = (): RefundStartRequest | undefined => {
    if (!ledger && amountUsd === undefined) return undefined;
    const [description, reference] = [form.reason.trim(), form.reference.trim()];
    return {
      ...(ledger ? { amount: finishedAmount(form.amount) } : { amountUsd: amountUsd! }),
      ...(description ? { description } : null),
      ...(reference ? { reference } : null),
    };
  };

  const run = (next: RefundCall, act: (owner: string) => Promise<void>) =>
    runOnce(async () => {
      if (!userId) return;
      dispatch({ type: 'started', call: next });
      await act(userId);
    });

  const findPaid = (owner: string, refundId: string) => findPaidBack(owner, storeId, paymentId, refundId);

  const start = async (owner: string, body: RefundStartRequest) => {
    const isHeld = refund !== undefined;
    const noteSent = code.ask();
    const send = async (): Promise<StartedRefund> => {
      const started = await storeOpsRepository.startRefund(owner, storeId, paymentId, body);
      noteSent(started.expiresInSeconds);
      return { id: started.refundId, amountUsd };
    };
    /** The refund that a request without an answer has started all the same. */
    const find = async (): Promise<StartedRefund | undefined> => {
      const { refunds } = await queryClient.fetchQuery({ ...summaryOf(owner), retry: false });
      const isAskedFor = (row: PaymentRefund) => row.status === 'pending' && isStartedBy(body, row);
      const found = findNew(refunds, summary?.refunds, isAskedFor);
      if (!found) return undefined;
      code.expect();
      return { id: found.id, amountUsd, isResumed: true };
    };
    try {
      const order = { send, find, onSearch: () => dispatch({ type: 'searching' }) };
      dispatch({ type: 'codeSent', refund: await (isHeld ? send() : sendOnce(order)) });
    } catch (failure) {
      const isTaken = statusOf(failure) === 409;
      // The summary names the refund that is in the way, to be gone on with.
      if (isTaken) await queryClient.fetchQuery(summaryOf(owner)).catch(() => undefined);
      const message = refundStartError(failure, isHeld);
      dispatch({ type: 'refused', message, keepsStep: isHeld && isTaken });
    }
  };

  const sendCode = async () => {
    const body = startBody();
    if (!body || isUnresolved) return;
    await run('start', async (owner) => {
      try {
        // The refund may have been carried out meanwhile: a new code would pay it a second time.
        const paidAt = refund && (await findPaid(owner, refund.id));
        if (paidAt) dispatch({ type: 'sent', at: paidAt });
        else await start(owner, body);
      } catch (failure) {
        dispatch({ type: 'refused', message: refundStartError(failure, true), keepsStep: true });
      }
    });
  };

  const maxText = exactMoney(max, currency);
  const amountError = form.amount ? refundAmountError(form.amount, max, maxText) : undefined;
  const canSend =
    positive(form.amount) !== undefined &&
    !amountError &&
    form.reason.trim() !== '' &&
    (ledger || quote !== undefined) &&
    !isQuoting &&
    !call;

  const leaveOpen = () => {
    followMoney();
    code.step.onChangeCode('');
    dispatch({ type: 'unresolved' });
  };

  const confirmRefund = (owner: string, order: RefundConfirmation) =>
    confirmOnce({
      mutationKey: storeKeys.refundConfirmation(storeId, paymentId),
      subject: { refundId: order.refundId },
      send: async () => {
        const outcome = await storeOpsRepository.confirmRefund(owner, storeId, paymentId, order);
        if (outcome === 'done') return Date.now();
        // Money that is under way is looked for too.
        dispatch({ type: 'accepted' });
        throw noAnswer();
      },
      find: () => findPaid(owner, order.refundId),
      onSearch: () => {
        leaveOpen();
        runOnce.release();
      },
    });

  const canConfirm = refund !== undefined && code.canConfirm && !isUnresolved;

  const confirm = async () => {
    if (!canConfirm) return;
    await run('confirmation', async (owner) => {
      try {
        const order = { refundId: refund.id, otpCode: code.step.code };
        dispatch({ type: 'sent', at: await confirmRefund(owner, order) });
        followMoney();
        // Until they have been read again, the payment's own screen would deny the refund.
        void queryClient.resetQueries({ queryKey: storeKeys.refunds(storeId, paymentId), exact: true });
      } catch (failure) {
        const next = classifyRefundConfirm(failure);
        if (next === 'unknown') {
          leaveOpen();
          return;
        }
        const message = messageOf(failure) || "That code didn't work. Please try again.";
        if (!hasNotLeft(failure)) code.step.onChangeCode('');
        if (next === 'restart') code.end();
        dispatch({ type: 'refused', message, keepsStep: true });
      }
    });
  };

  return {
    summary,
    loading: !summary && (query.isFetching || !query.isError),
    loadError: summary ? undefined : (query.error ?? undefined),
    currency,
    step,
    ...form,
    maxAmount: max,
    /** `maxAmount` as text, with its currency. */
    maxText,
    amountError,
    canSend,
    quote,
    quoting: isQuoting,
    isResumed: refund?.isResumed === true,
    /** Props of `OtpStep`. */
    codeStep: {
      ...code.step,
      onChangeCode: (typed: string) => {
        if (call !== 'confirmation') code.step.onChangeCode(typed);
      },
    },
    busy: call !== undefined,
    isMoving: call === 'confirmation',
    /** Whether the refund was accepted, and its money is still on its way. */
    pending: step === 'done' && endedAt === undefined,
    error: isUnresolved ? UNRESOLVED : flow.error,
    isUnresolved,
    canConfirm,
    /** What is left to pay back after this refund, once it has been read. */
    done:
      summary && endedAt !== undefined && query.dataUpdatedAt >= endedAt
        ? stillRefundable(summary)
        : undefined,
    setAmount: (amount: string) => dispatch({ type: 'edited', change: { amount } }),
    setReason: (reason: string) => dispatch({ type: 'edited', change: { reason: cleanReason(reason) } }),
    setReference: (reference: string) =>
      dispatch({ type: 'edited', change: { reference: cleanReference(reference) } }),
    sendCode,
    /** The refund that is in the way of another one. */
    waiting,
    finishWaiting: () => {
      if (!summary || !waiting) return;
      code.expect();
      dispatch({ type: 'opened', opening: openingOf(summary, paymentId) });
    },
    confirm,
    /** Reads the payment again, and tells whether that succeeded. */
    reload: async () => {
      let isRead = false;
      await run('reload', async () => {
        await refreshRefunded(storeId, paymentId);
        isRead = queryClient.getQueryState(summaryOf(userId!).queryKey)?.status === 'success';
        dispatch({ type: 'reloaded' });
      });
      return isRead;
    },
  };
};
