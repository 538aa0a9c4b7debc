import { isNoAnswer, text, type Amount } from '@/core/data/read';
import { failureBody, getErrorPipeline } from '@/core/errors/errorPipeline';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import type { NewStoreRefund, StoreInvoice, StoreRefund } from '../../data/storeRecords';
import { mistakesOf, type Mistakes } from '../mistakes';

export type RefundForm = Pick<NewStoreRefund, 'amount' | 'description'>;

const exceeds = (typed: string, amount: Amount | undefined) => parseFloat(typed) > parseFloat(String(amount));

/** The back end counts what was paid back before. */
export const refundMistakes = (form: RefundForm, invoice: StoreInvoice): Mistakes<keyof RefundForm> =>
  mistakesOf({
    amount: form.amount
      ? exceeds(form.amount, invoice.amount) && 'Refund amount cannot exceed invoice amount'
      : 'Amount is required',
    description: !form.description && 'Description is required',
  });

export const refundsOf = ({ id }: StoreInvoice, refunds: StoreRefund[] = []): StoreRefund[] =>
  refunds.filter((refund) => refund.store_invoice_id === id);

/** What the server says of a refusal. */
export const refundRefusal = (failure: unknown): string | undefined =>
  text(failureBody(failure)?.error) || undefined;

const SERVER_IN_TROUBLE = 500;

/** No key keeps a second refund apart: whatever may have been carried out must not be offered again. */
export const mayBeRefunded = (failure: unknown): boolean => {
  const { status = 0 } = getErrorPipeline().normalize(failure);
  const gaveNoReason = status >= SERVER_IN_TROUBLE && !refundRefusal(failure);
  return gaveNoReason || isNoAnswer(failure) || isPendingFailure(failure);
};
