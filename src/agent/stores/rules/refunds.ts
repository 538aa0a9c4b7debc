import { parseAmount, plainNumber, toAmount } from '@/agent/core/rules/numbers';
import { type Amount } from '@/core/data/read';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { hasNotLeft, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import type { PaymentRefund, PaymentRefundSummary, RefundStartRequest } from '../data/records';
import { sanitizeText } from './form/fields';
import { classifyOtpError } from './storeErrors';

const REASON_LENGTH = 200;
const REFERENCE_LENGTH = 120;
/** By how much a sum of decimals may be off. */
const TOLERANCE = 0.000000001;

export const cleanReason = (text: string) => sanitizeText(text, REASON_LENGTH);
export const cleanReference = (text: string) => sanitizeText(text, REFERENCE_LENGTH);

/** A point that stands last belongs to a number that was never finished. */
export const finishedAmount = (typed: string) => typed.replace(/\.$/, '');

type MaybeAmount = Amount | null | undefined;

export const positive = (value: MaybeAmount): number | undefined => {
  const amount = toAmount(value);
  return amount > 0 ? amount : undefined;
};

/** An amount as a field holds it. */
const fieldText = (value: MaybeAmount) => {
  const amount = parseAmount(value);
  return amount === undefined ? '' : plainNumber(amount);
};

/** The refund that was started and waits for its code. */
export const refundAwaitingCode = ({ refunds }: PaymentRefundSummary) =>
  refunds.find(({ status }) => status === 'pending');

/** Whether the money of a refund has gone. */
export const isPaidBack = ({ refunds }: PaymentRefundSummary, refundId?: string) =>
  refunds.some(({ id, status }) => id === refundId && status === 'completed');

/** Whether a refund has failed for good. */
export const hasRefundFailed = ({ refunds }: PaymentRefundSummary, refundId?: string) =>
  refunds.some(({ id, status }) => id === refundId && status === 'failed');

/** Whether a payment is paid back in the currency that it settled in; otherwise by its worth in dollars. */
export const isLedgerRefund = ({ refundablePay }: PaymentRefundSummary) =>
  refundablePay !== undefined && refundablePay !== null;

export const refundCurrency = (summary: PaymentRefundSummary) =>
  (isLedgerRefund(summary) ? undefined : summary.payCurrency) || summary.settledCurrency || 'USDq';

/** What can still be paid back, and the currency that it is told in. */
export const stillRefundable = (summary: PaymentRefundSummary) =>
  isLedgerRefund(summary)
    ? { amount: toAmount(summary.refundablePay), currency: refundCurrency(summary) }
    : { amount: toAmount(summary.refundableUsd), currency: 'USDq' };

/** The most that a refund can be, in the ledger. One that waits for its code may count as paid back already. */
export const mostRefundable = (summary: PaymentRefundSummary, before = 0) => {
  const left = stillRefundable(summary).amount;
  const waiting = refundAwaitingCode(summary);
  return waiting ? Math.max(left, before, toAmount(waiting.amountPay)) : left;
};

export interface RefundForm {
  amount: string;
  reason: string;
  reference: string;
}

export const EMPTY_REFUND: RefundForm = { amount: '', reason: '', reference: '' };

export interface Opening {
  form: RefundForm;
  /** The most that can be paid back, where that is known without a quote. */
  max?: number;
  /** A refund of an earlier visit, to be finished. */
  resumed?: { id: string; amountUsd: string };
}

/** What a refund opens with. */
export const openingOf = (summary: PaymentRefundSummary, paymentId: string): Opening => {
  const reference = (summary.paymentReference || paymentId).slice(0, REFERENCE_LENGTH);
  const pending = refundAwaitingCode(summary);
  if (pending) {
    return {
      form: {
        amount: fieldText(pending.amountPay),
        reason: (pending.description ?? '').slice(0, REASON_LENGTH),
        reference: pending.reference?.slice(0, REFERENCE_LENGTH) || reference,
      },
      resumed: { id: pending.id, amountUsd: fieldText(pending.amountUsd) },
    };
  }
  const max = isLedgerRefund(summary) ? toAmount(summary.refundablePay) : undefined;
  return { form: { amount: max ? fieldText(max) : '', reason: '', reference }, max };
};

/** Why an amount cannot be paid back; nothing when it can. */
export const refundAmountError = (
  amount: string,
  max: number | undefined,
  maxText: string,
): string | undefined => {
  const value = positive(amount);
  if (value === undefined) return 'Enter an amount greater than zero.';
  if (max === undefined || value <= max + TOLERANCE) return undefined;
  return `You can refund up to ${maxText} on this payment.`;
};

/** Why no code was sent for a refund; `isHeld` tells whether a refund already waits for one. */
export const refundStartError = (failure: unknown, isHeld: boolean): string => {
  const [status, message] = [statusOf(failure), messageOf(failure)];
  if (status === 429) return 'Too many attempts. Please wait a bit and try again.';
  if (status !== 409) return message || "Couldn't start the refund. Please try again.";
  if (isHeld) return "This refund is already under way and can't be changed. Enter the code to finish it.";
  return message || 'A refund on this payment was just started elsewhere. Reload the payment to finish it.';
};

/**
 * What helps after a confirmation that failed: the same code typed again, or a new one. After anything but a
 * refused code it is unknown whether the money has gone.
 */
export const classifyRefundConfirm = (failure: unknown): 'restart' | 'retry' | 'unknown' => {
  if (hasNotLeft(failure)) return 'retry';
  // The code "has already been used" where it was sent twice on its way: the first copy has paid.
  return statusOf(failure) === 403 && !mayBeCarriedOut(failure, { withCode: true })
    ? classifyOtpError(messageOf(failure))
    : 'unknown';
};

/** Whether a refund is the one that a request was to start. */
export const isStartedBy = (body: RefundStartRequest, refund: PaymentRefund): boolean =>
  ('amount' in body
    ? parseAmount(body.amount) === parseAmount(refund.amountPay)
    : parseAmount(body.amountUsd) === parseAmount(refund.amountUsd)) &&
  (body.description ?? '') === (refund.description ?? '') &&
  (body.reference ?? '') === (refund.reference ?? '');
