import type { Id } from '@/core/data/read';
import { withLatest } from '@/core/flow/withLatest';
import { mistakesOf, type Mistakes } from '@/ui/mistakes';
import type { StoreInvoice, StoreInvoiceEdit } from '../../data/storeRecords';
import { ADDITIONAL_STATUS_CHOICES, STATUS_CHOICES } from './invoiceStatus';

/** The members of an invoice that can be changed. */
export type InvoiceEditForm = StoreInvoiceEdit;

export const editFormOf = (storeId: Id, invoice: StoreInvoice): InvoiceEditForm => ({
  storeId,
  id: invoice.id,
  order_id: invoice.order_id ?? '',
  status: invoice.status || 'New',
  additional_status: invoice.additional_status || 'None',
  buyer_email: invoice.buyer_email || invoice.customer_email || '',
  item_description: invoice.item_description ?? '',
  amount: String(invoice.amount ?? ''),
});

const isPaid = ({ status, additional_status }: InvoiceEditForm) =>
  /^(settled|processing)$/i.test(status) || /^paid/i.test(additional_status);

/**
 * What is saved of a form that has been open since `start`. Nothing where a customer has paid meanwhile, and what the
 * payment has decided would change. `isAlone` after a save without an answer: all of the form counts then.
 */
export const editOf = (
  form: InvoiceEditForm,
  start: InvoiceEditForm,
  now: InvoiceEditForm,
  isAlone = false,
): InvoiceEditForm | undefined => {
  // A typed 5 is the "5.0" of the server.
  const amount = Number(form.amount) === Number(start.amount) ? start.amount : form.amount;
  const edit = isAlone ? form : withLatest({ ...form, amount }, start, now);
  const isOther = (a: InvoiceEditForm, b: InvoiceEditForm) =>
    a.status !== b.status || a.additional_status !== b.additional_status;
  const wouldUndo = isOther(edit, now) || Number(edit.amount) !== Number(now.amount);
  return isOther(start, now) && isPaid(now) && wouldUndo ? undefined : edit;
};

const ADDRESS = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

const isBlank = (value: Id) => String(value).trim() === '';

const choiceMistake = (value: string, choices: { value: string }[], missing: string, unknown: string) => {
  if (!value) return missing;
  return choices.some((choice) => choice.value === value) ? undefined : unknown;
};

export const editMistakes = (form: InvoiceEditForm): Mistakes<keyof InvoiceEditForm> =>
  mistakesOf({
    storeId: isBlank(form.storeId) && 'Store is missing',
    id: isBlank(form.id) && 'Invoice is missing',
    order_id: isBlank(form.order_id) && 'Order ID is required',
    amount: isBlank(form.amount) && 'Amount is required',
    status: choiceMistake(form.status, STATUS_CHOICES, 'Status is required', 'Invalid status'),
    additional_status: choiceMistake(
      form.additional_status,
      ADDITIONAL_STATUS_CHOICES,
      'Additional status is required',
      'Invalid additional status',
    ),
    buyer_email: !ADDRESS.test(form.buyer_email) && 'Invalid email address',
    item_description: isBlank(form.item_description) && 'Item description is required',
  });
