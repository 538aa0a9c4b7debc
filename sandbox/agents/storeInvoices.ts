/*
 * Lists, creates and cancels the invoices of a store and renders them as PDF files. Staff may
 * read, while creating and canceling need a manager. An invoice is not removed on canceling: its
 * status turns to `void` and it stays in the list. Stored links may be bare paths, and `withLink`
 * completes them in a copy for each answer.
 */
import { Hono, type Context } from 'hono';
import type { AgentStoreInvoice } from '@/agent/stores/data/records';
import { invoicePdf } from '../state/invoicePdf';
import { createInvoice, invoicesOf } from '../state/storeInvoices';
import { forRole, type StoreCall } from './storeAccess';

/** An invoice with the address of its pay page, which lies on this very site. */
const withLink = (c: Context, invoice: AgentStoreInvoice): AgentStoreInvoice => ({
  ...invoice,
  shortLink: invoice.shortLink && new URL(invoice.shortLink, c.req.url).href,
});

/**
 * The search is limited to the store that `forRole` has found, so ids of other stores give a 404.
 */
const find = (c: Context<StoreCall>) =>
  invoicesOf(c.get('store')).find(({ id }) => id === c.req.param('invoiceId'));

const UNKNOWN = { message: 'This invoice does not exist.' };

/** The invoices that a store sends to its customers. */
export const storeInvoices = new Hono<StoreCall>();

storeInvoices.get('/stores/:storeId/invoices', forRole('staff'), (c) =>
  c.json({ data: invoicesOf(c.get('store')).map((invoice) => withLink(c, invoice)) }),
);

storeInvoices.post('/stores/:storeId/invoices', forRole('manager'), async (c) => {
  const store = c.get('store');
  const body = await c.req.json();
  // Collects all the reasons at once: an amount of 0 without a note gives a `message` with two
  // entries. An amount that is no number fails too, as NaN > 0 is false.
  const wrong = [
    Number(body.amount) > 0 ? '' : 'The amount must be above 0',
    body.note ? '' : 'A note is required',
  ].filter(Boolean);
  if (wrong.length > 0) return c.json({ message: wrong }, 400);
  return c.json({ data: withLink(c, createInvoice(store, body, c.req.url)) }, 201);
});

storeInvoices.delete('/stores/:storeId/invoices/:invoiceId', forRole('manager'), (c) => {
  const invoice = find(c);
  if (!invoice) return c.json(UNKNOWN, 404);
  // Only `open` may turn into `void`, so canceling the same invoice twice gives a 409 the second
  // time.
  if (invoice.status !== 'open') return c.json({ message: 'Only an open invoice can be canceled.' }, 409);
  invoice.status = 'void';
  return c.json({ data: withLink(c, invoice) });
});

storeInvoices.get('/stores/:storeId/invoices/:invoiceId/pdf', forRole('staff'), (c) => {
  const invoice = find(c);
  if (!invoice) return c.json(UNKNOWN, 404);
  // The PDF gets the completed link, because a bare path would lead nowhere outside the site.
  const file = invoicePdf(withLink(c, invoice), c.get('store').profile.name);
  return c.body(file, 200, { 'Content-Type': 'application/pdf' });
});
