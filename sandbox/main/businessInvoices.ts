/*
 * Serves a store's payment details, its invoices with their PDF form, and its refunds. The
 * handlers take the store from the context, where it must be set before they run, and leave the
 * rules to the state functions. Those change the records and give back a reason when they refuse,
 * which `answer` turns into a response.
 */
import { Hono, type Context } from 'hono';
import type { NewStoreInvoice, NewStoreRefund, StoreInvoiceEdit } from '@/stores/data/storeRecords';
import {
  addressOf,
  changeInvoice,
  findInvoice,
  invoicesOf,
  refundInvoice,
  refundsOf,
  writeInvoice,
} from '../state/businessInvoices';
import { pagePdf } from '../state/invoicePdf';
import type { BusinessStoreCall } from './businessStores';

/**
 * The state functions return a text only when they refuse, so an undefined result means the change
 * was made: a reason gives 422, none gives the saved message.
 */
const answer = (c: Context, refusal: string | undefined) =>
  refusal ? c.json({ error: refusal }, 422) : c.json({ message: 'Saved' });

/** The invoices and refunds of a business store. */
export const businessInvoices = new Hono<BusinessStoreCall>();

// The leading slash makes the link replace the whole path of the request while keeping its host,
// so the username `shop` gives `/pay-store/shop` on the host that was called.
businessInvoices.get('/stores/:storeId/pay_info', (c) => {
  const store = c.get('store');
  const { store_payment_email, store_username = '' } = store.profile;
  return c.json({
    store_payment_email,
    store_username,
    usdt_eth_address: addressOf(store),
    pay_url: new URL(`/pay-store/${store_username}`, c.req.url).href,
  });
});

businessInvoices.get('/stores/:storeId/invoices', (c) => c.json(invoicesOf(c.get('store'))));

businessInvoices.post('/stores/:storeId/invoices', async (c) => {
  const { store_invoice } = await c.req.json<{ store_invoice: NewStoreInvoice }>();
  return answer(c, writeInvoice(c.get('store'), store_invoice));
});

businessInvoices.put('/stores/:storeId/invoices/:id', async (c) => {
  // The lookup is confined to the store of the path, and an unknown id ends in 404 before the body
  // is read.
  const invoice = findInvoice(c.get('store'), c.req.param('id'));
  if (!invoice) return c.json({ error: 'Invoice not found' }, 404);
  const { store_invoice } = await c.req.json<{ store_invoice: StoreInvoiceEdit }>();
  return answer(c, changeInvoice(invoice, store_invoice));
});

businessInvoices.get('/stores/:storeId/invoices/:id/download_pdf', (c) => {
  const store = c.get('store');
  const invoice = findInvoice(store, c.req.param('id'));
  if (!invoice) return c.json({ error: 'Invoice not found' }, 404);
  const { id, order_id, buyer_email, item_description = '', amount, currency } = invoice;
  // The first argument is the heading and the list holds the lines of the page in order. The empty
  // texts are spacers, and a missing description becomes an empty line, so the list keeps its
  // seven entries.
  const file = pagePdf(store.profile.name ?? '', [
    `Invoice ${id}`,
    `Order ${order_id}`,
    `For ${buyer_email}`,
    '',
    item_description,
    '',
    `Total: ${amount} ${currency}`,
  ]);
  return c.body(file, 200, { 'Content-Type': 'application/pdf' });
});

businessInvoices.get('/stores/:storeId/refunds', (c) => c.json(refundsOf(c.get('store'))));

businessInvoices.post('/stores/:storeId/refunds', async (c) => {
  const { store_refund } = await c.req.json<{ store_refund: NewStoreRefund }>();
  return answer(c, refundInvoice(c.get('store'), store_refund));
});
