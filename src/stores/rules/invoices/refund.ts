import { isRow, type Amount } from '@/core/data/read';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { stateOf, type Outcome } from '@/core/flow/settling';
import { mistakesOf, type Mistakes } from '@/ui/mistakes';
import type { NewStoreRefund, StoreInvoice, StoreRefund } from '../../data/storeRecords';

export type RefundForm = Pick<NewStoreRefund, 'amount' | 'description'>;

const exceeds = (typed: string, amount: Amount | undefined) => parseFloat(typed) > parseFloat(String(amount));

/** The mistakes in a refund. What was paid back earlier is not looked at here: the back end counts it. */
export const refundMistakes = (form: RefundForm, invoice: StoreInvoice): Mistakes<keyof RefundForm> =>
  mistakesOf({
    amount: form.amount
      ? exceeds(form.amount, invoice.amount) && 'Refund amount cannot exceed invoice amount'
      : 'Amount is required',
    description: !form.description && 'Description is required',
  });

/** Whether a person may not see the refunds of a store. The server says so with a 403 or with a 401. */
export const isForbidden = (failure: unknown) =>
  statusOf(failure) === 403 || messageOf(failure).includes('authorized');

export const refundsOf = ({ id }: StoreInvoice, refunds: StoreRefund[] = []): StoreRefund[] =>
  refunds.filter((refund) => refund.store_invoice_id === id);

/** What the answer to a refund says of the money. One without a state means that the refund was made. */
export const refundOutcome = (answer: unknown): Outcome =>
  (isRow(answer) && stateOf(answer.status)) || 'done';
