/*
 * Checks what is typed for a new invoice and adds the fixed currency and type that it is sent
 * with.
 */
import type { Id } from '@/core/data/read';
import { mistakesOf, type Mistakes } from '@/ui/mistakes';
import type { NewStoreInvoice } from '../../data/storeRecords';

export type InvoiceForm = Pick<NewStoreInvoice, 'amount' | 'order_id' | 'buyer_email' | 'item_description'>;

export const EMPTY_INVOICE: InvoiceForm = { amount: '', order_id: '', buyer_email: '', item_description: '' };

/**
 * There is no g flag, so test() keeps no position between calls and the pattern can be shared.
 */
const FORBIDDEN = /[!#$%^&*(),?":{}|<>]|quimbelsarnix/i;

/**
 * Only the empty text is missing; a space passes. The first mistake found is the one told.
 */
const mistakeIn = (name: string, text: string) => {
  if (!text) return `${name} is required`;
  return FORBIDDEN.test(text)
    ? `${name} cannot contain special characters or the word 'quimbelsarnix'`
    : undefined;
};

export const invoiceMistakes = (form: InvoiceForm): Mistakes<keyof InvoiceForm> =>
  mistakesOf({
    amount: mistakeIn('Amount', form.amount),
    order_id: mistakeIn('Order ID', form.order_id),
    buyer_email: !form.buyer_email && 'Email is required',
    item_description: mistakeIn('Item description', form.item_description),
  });

/**
 * The id sent here is that of the store, not of an invoice.
 */
export const newInvoice = (storeId: Id, form: InvoiceForm): NewStoreInvoice => ({
  id: storeId,
  ...form,
  currency: 'USD',
  invoice_type: 'Standard',
});
