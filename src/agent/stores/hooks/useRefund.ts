import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { followMoney, noteConfirmation } from '@/agent/core/data/queries';
import { plainNumber } from '@/agent/core/rules/numbers';
import { queryClient } from '@/core/data/queryClient';
import { noAnswer } from '@/core/data/read';
import { statusOf } from '@/core/errors/failureFacts';
import { endOfCode, useSecondsUntil } from '@/core/flow/countdown';
import { isValidOtp, otpDigits } from '@/core/flow/emailedCode';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { storeKeys } from '../data/storeKeys';
import { refreshRefunded } from '../data/moneyReads';
import type { RefundStartRequest } from '../data/records';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import {
  classifyRefundConfirm,
  cleanReason,
  cleanReference,
  finishedAmount,
  isLedgerRefund,
  isPaidBack,
  mayBeWaiting,
  openingOf,
  pendingRefund,
  positive,
  refundAmountError,
  refundCurrency,
  refundStartError,
  stillRefundable,
  type Opening,
  type RefundForm,
} from '../rules/refunds';
import { exactMoney } from '../rules/storeMoney';
import { useRefundQuote } from './useRefundQuote';

type Call = 'start' | 'confirm' | 'reload';

const UNRESOLVED =
  "We couldn't confirm this refund finished. Reload the payment to see whether it went through before trying again.";

const EMPTY: RefundForm = { amount: '', reason: '', reference: '' };

/**
 * Pays a payment back, whole or in part, with an e-mailed code. A refund that was started before and still
 * waits for its code is gone on with.
 */
export const useRefund = (storeId: string, paymentId: string) => {
  const userId = useAgentUserId().data;
  const [openedAt] = useState(Date.now);
  const summaryKey = [...storeKeys.refunds(storeId, paymentId), 'full'];
  const query = useQuery({
    queryKey: summaryKey,
    queryFn: () => storeOpsRepository.getRefundSummary(userId!, storeId, paymentId),
    enabled: Boolean(userId),
  });
  // Only a summary read since the screen opened counts: an older one may lack a refund that was started.
  const summary = query.dataUpdatedAt >= openedAt ? query.data : undefined;

  const [isSetUp, setSetUp] = useState(false);
  const [phase, setPhase] = useState<'amount' | 'otp' | 'done'>('amount');
  const [form, setForm] = useState(EMPTY);
  const [maxAmount, setMaxAmount] = useState<number>();
  const [refundId, setRefundId] = useState<string>();
  const [pendingUsd, setPendingUsd] = useState<string>();
  const [resumed, setResumed] = useState(false);
  const [code, setCode] = useState('');
  const [codeEnd, setCodeEnd] = useState<number | null>(null);
  const [call, setCall] = useState<Call>();
  const [error, setError] = useState<string>();
  const [deadCode, setDeadCode] = useState(false);
  const [unresolved, setUnresolved] = useState(false);
  const [doneAt, setDoneAt] = useState<number>();
  const [pending, setPending] = useState(false);
  const countdown = useSecondsUntil(codeEnd);
  const runOnce = useOneAtATime();

  const takeUp = ({ form: opened, resumed: waiting }: Opening) => {
    setForm(opened);
    if (!waiting) return;
    setRefundId(waiting.id);
    setPendingUsd(waiting.amountUsd);
    setResumed(true);
    setPhase('otp');
  };

  if (summary && !isSetUp) {
    const opening = openingOf(summary, paymentId);
    setSetUp(true);
    setMaxAmount(opening.max);
    takeUp(opening);
  }

  /** A refund may be carried out without this screen being told; the summary of the payment shows it then. */
  const isKnownPaid = summary !== undefined && call === undefined && isPaidBack(summary, refundId);
  if (isKnownPaid && (phase === 'otp' || pending)) {
    setCodeEnd(null);
    setError(undefined);
    setPending(false);
    setDoneAt(query.dataUpdatedAt);
    setPhase('done');
  }

  const currency = summary ? refundCurrency(summary) : 'USDq';
  const ledger = summary !== undefined && isLedgerRefund(summary);
  const { quote, isQuoting } = useRefundQuote({
    userId,
    storeId,
    paymentId,
    amount: form.amount,
    isLedger: ledger,
    isOpen: isSetUp && phase === 'amount',
  });
  const quoteCurrent = ledger || quote !== undefined;

  /** Where a refund goes by the worth in dollars, only a quote tells the most that the payer can get. */
  const askForMost = useEffectEvent(async () => {
    const refundable = positive(summary?.refundableUsd);
    if (ledger || phase !== 'amount' || !userId || refundable === undefined) return undefined;
    const amountUsd = plainNumber(refundable);
    // Without that quote, the back end still refuses an amount that is too large.
    const most = await storeOpsRepository
      .quoteRefund(userId, storeId, paymentId, { amountUsd })
      .catch(() => undefined);
    return positive(most?.theyReceive?.amount);
  });
  useEffect(() => {
    if (!isSetUp) return;
    void askForMost().then((most) => {
      if (most === undefined) return;
      setMaxAmount(most);
      setForm((typed) => (typed.amount ? typed : { ...typed, amount: plainNumber(most) }));
    });
  }, [isSetUp]);

  const startBody = (): RefundStartRequest | undefined => {
    const amountUsd = quote ? quote.amountUsd : pendingUsd;
    if (!ledger && amountUsd === undefined) return undefined;
    const [description, reference] = [form.reason.trim(), form.reference.trim()];
    return {
      ...(ledger ? { amount: finishedAmount(form.amount) } : { amountUsd: String(amountUsd) }),
      ...(description ? { description } : null),
      ...(reference ? { reference } : null),
    };
  };

  const run = (next: Call, send: (owner: string) => Promise<void>) =>
    runOnce(async () => {
      if (!userId) return;
      setCall(next);
      setError(undefined);
      await send(userId);
      setCall(undefined);
    });

  const fetchSummary = async () => (await query.refetch({ throwOnError: true })).data!;

  const sendCode = async () => {
    const body = startBody();
    if (!body || unresolved) return;
    await run('start', async (owner) => {
      if (refundId !== undefined) {
        // The refund may have been carried out meanwhile: a new code would pay it a second time.
        try {
          const known = await fetchSummary();
          if (known.refunds.length === 0) throw noAnswer();
          if (isPaidBack(known, refundId)) return;
        } catch (failure) {
          setError(refundStartError(failure, true));
          return;
        }
      }
      setDeadCode(false);
      setCode('');
      try {
        const started = await storeOpsRepository.startRefund(owner, storeId, paymentId, body);
        setRefundId(started.refundId);
        setResumed(false);
        setCodeEnd(endOfCode(started.expiresInSeconds));
        setPhase('otp');
      } catch (failure) {
        const isHeld = refundId !== undefined;
        if (!isHeld && mayBeWaiting(failure)) {
          const found = await fetchSummary().catch(() => undefined);
          if (found && pendingRefund(found)) {
            takeUp(openingOf(found, paymentId));
            return;
          }
        }
        setError(refundStartError(failure, isHeld));
        if (!isHeld || statusOf(failure) !== 409) setPhase('amount');
      }
    });
  };

  const maxText = exactMoney(maxAmount, currency);
  const amountError = form.amount ? refundAmountError(form.amount, maxAmount, maxText) : undefined;
  const canSend =
    positive(form.amount) !== undefined &&
    !amountError &&
    form.reason.trim() !== '' &&
    quoteCurrent &&
    !isQuoting &&
    call === undefined;

  const canConfirm =
    refundId !== undefined && isValidOtp(code) && !deadCode && !unresolved && (resumed || countdown > 0);

  const confirm = async () => {
    if (!canConfirm) return;
    await run('confirm', async (owner) => {
      noteConfirmation();
      try {
        const order = { refundId, otpCode: code };
        const outcome = await storeOpsRepository.confirmRefund(owner, storeId, paymentId, order);
        setPending(outcome === 'pending');
        setCodeEnd(null);
        setDoneAt(Date.now());
        setPhase('done');
        followMoney();
      } catch (failure) {
        const kind = classifyRefundConfirm(failure);
        setCode('');
        setDeadCode(kind === 'restart');
        if (kind === 'unknown') {
          setUnresolved(true);
          setError(UNRESOLVED);
          followMoney();
        } else {
          setError((failure as Error).message || "That code didn't work. Please try again.");
        }
      }
    });
  };

  const edit = (change: Partial<RefundForm>) => {
    // While a request is under way the form does not change: its refund is what the code will confirm.
    if (runOnce.isRunning()) return;
    setForm((typed) => ({ ...typed, ...change }));
  };

  return {
    summary,
    loading: !summary && (query.isFetching || !query.isError),
    loadError: summary ? undefined : (query.error ?? undefined),
    currency,
    ledger,
    phase,
    ...form,
    maxAmount,
    /** `maxAmount` as text, with its currency. */
    maxText,
    amountError,
    canSend,
    quote,
    quoting: isQuoting,
    resumed,
    code,
    countdown,
    busy: call !== undefined,
    isMoving: call === 'confirm',
    /** Whether the refund was accepted, and its money is still on its way. */
    pending,
    error,
    deadCode,
    unresolved,
    canConfirm,
    /** What is left to pay back after this refund, once it has been read. */
    done:
      summary && !pending && doneAt !== undefined && query.dataUpdatedAt >= doneAt
        ? stillRefundable(summary)
        : undefined,
    setAmount: (amount: string) => {
      edit({ amount });
      if (!runOnce.isRunning()) setError(undefined);
    },
    setReason: (reason: string) => edit({ reason: cleanReason(reason) }),
    setReference: (reference: string) => edit({ reference: cleanReference(reference) }),
    setCode: (typed: string) => {
      if (call !== 'confirm') setCode(otpDigits(typed));
    },
    sendCode,
    confirm,
    /** Reads the payment again, and tells whether that succeeded. */
    reload: async () => {
      let isRead = false;
      await run('reload', async () => {
        await refreshRefunded(storeId, paymentId);
        isRead = queryClient.getQueryState(summaryKey)?.status === 'success';
        if (unresolved && !isRead) setError(UNRESOLVED);
      });
      return isRead;
    },
  };
};
