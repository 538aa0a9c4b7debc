/*
 * Asks for a quote once typing has paused for 400 ms, and gives it out only while the amount is
 * still the one it was asked for.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useLatestOnly } from '@/core/flow/latestOnly';
import type { RefundQuote, RefundQuoteRequest } from '../data/records';
import { storeOpsRepository } from '../data/StoreOpsRepository';
import { finishedAmount, positive } from '../rules/refunds';

const PAUSE_MS = 400;

interface QuoteSubject {
  userId: string | null | undefined;
  storeId: string;
  paymentId: string;
  /** The amount as it is typed. */
  amount: string;
  isLedger: boolean;
  /** Whether the amount can still change. */
  isOpen: boolean;
}

/** The amount that the payer gets for the one that is being typed. */
export const useRefundQuote = (subject: QuoteSubject) => {
  const { userId, storeId, paymentId, amount, isLedger, isOpen } = subject;
  const [answer, setAnswer] = useState<{ amount: string; quote?: RefundQuote }>();
  const latest = useLatestOnly();
  const isAsked = Boolean(userId) && positive(amount) !== undefined;

  const askNow = useEffectEvent(async () => {
    const isLatest = latest.start();
    const sum = finishedAmount(amount);
    // A ledger refund names the sum to pay back; otherwise the typed sum is what the payer is to
    // receive.
    const request: RefundQuoteRequest = isLedger ? { amount: sum } : { amountReceive: sum };
    const quote = await storeOpsRepository
      .quoteRefund(userId!, storeId, paymentId, request)
      .catch(() => undefined);
    // A failed request is kept as an answer without a quote, so `isQuoting` ends instead of
    // waiting on.
    if (isLatest()) setAnswer({ amount, quote });
  });

  useEffect(() => {
    if (!isAsked || !isOpen) return undefined;
    const timer = setTimeout(() => void askNow(), PAUSE_MS);
    return () => {
      clearTimeout(timer);
      // Clearing the timer cannot stop a request that was already sent, so its answer is dropped
      // here.
      latest.drop();
    };
  }, [latest, isAsked, isOpen, isLedger, amount, userId]);

  // Comparing the text makes an answer for 900 lapse in the very render that shows 800, before the
  // effect runs.
  const held = isAsked && answer?.amount === amount ? answer : undefined;
  return { quote: held?.quote, isQuoting: isOpen && isAsked && !held };
};
