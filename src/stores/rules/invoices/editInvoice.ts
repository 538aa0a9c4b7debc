import type { Id } from '@/core/data/read';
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
