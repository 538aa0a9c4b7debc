import { formatTime } from '@/core/data/serverTime';
import type { PaymentRefund, PaymentRefundSummary, StorePayment } from '../data/records';
import { cut } from './form/fields';
import { positive, refundAwaitingCode } from './refunds';
import { payerLabel } from './storeRules';

export const SEARCH_LENGTH = 100;

/** A search text on one line: a pasted one may have line breaks. */
export const cleanSearch = (text: string) => cut(text.replace(/[\r\n]/g, ''), SEARCH_LENGTH);

const LONGEST_ID = 18;

export const shortId = (id: string) => (id.length > LONGEST_ID ? `${id.slice(0, 8)}…${id.slice(-6)}` : id);

/** The currency of a payment's amount. */
export const currencyOf = ({ displayCurrency, payCurrency }: StorePayment) => displayCurrency || payCurrency;

/** The name of the product that was sold by a Pay Button, if there is one. */
export const productOf = ({ integrationProductName, integrationDescription }: StorePayment) =>
  integrationProductName || integrationDescription;

/** The two lines of a payment in a list: the product comes before the person. */
export const paymentLines = (payment: StorePayment) => {
  const product = productOf(payment);
  const payer = payerLabel(payment);
  return {
    title: product || payer,
    detail: [formatTime(payment.createdAt, 'MMM D, h:mm A'), product ? payer : '']
      .filter(Boolean)
      .join(' · '),
  };
};

const grouped = (count: number) => count.toLocaleString('en-US');

/** How much of a list is shown; nothing where the server does not tell its length. */
export const paymentCount = (loaded: number, total: number) =>
  total > 0 ? `${grouped(loaded)} of ${grouped(total)} payment${total === 1 ? '' : 's'}` : undefined;

/** More about the money of a refund, if there is more to say. While it `isUnclear` if it has gone, there is not. */
export const refundNote = (
  { status, failureReason }: PaymentRefund,
  isUnclear = false,
): string | undefined => {
  if (status === 'failed') return ['Failed. No money moved.', failureReason].filter(Boolean).join(' ');
  return status === 'pending' && !isUnclear ? "In progress. This money hasn't gone back yet." : undefined;
};

export const hasRefunded = ({ refundedPay }: PaymentRefundSummary) => positive(refundedPay) !== undefined;

/** The title of the button for refunds of a payment; nothing when no refund is possible. */
export const refundAction = (
  { status, payerAccount }: StorePayment,
  summary: PaymentRefundSummary,
): string | undefined => {
  if (!payerAccount) return undefined;
  if (refundAwaitingCode(summary)) return 'Finish refund';
  if (status === 'refunded' || positive(summary.refundablePay) === undefined) return undefined;
  return hasRefunded(summary) ? 'Refund more' : 'Refund payment';
};
