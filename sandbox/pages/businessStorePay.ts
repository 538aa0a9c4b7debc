/*
 * Shows the open invoices of a store, each with a form that posts to its own address, and takes
 * the payment there. One handler serves both methods: a POST that pays ends with thanks, and any
 * other call falls through to the list.
 */
import { Hono } from 'hono';
import { findInvoice, invoicesOf, payInvoice } from '../state/businessInvoices';
import { businessStoreByHandle } from '../state/businessStores';
import { escapeHtml, page } from './html';

const told = (text: string) => `<article><p role="status">${escapeHtml(text)}</p></article>`;

/** The pay page of a business store, on which its customers pay invoices. */
export const businessStorePay = new Hono();

businessStorePay.on(['GET', 'POST'], '/:handle/:invoice?', (c) => {
  const store = businessStoreByHandle(c.req.param('handle') ?? '');
  if (!store) return c.html(page('Unknown page', ''), 404);
  const title = `Pay ${store.profile.name}`;
  const invoice = findInvoice(store, c.req.param('invoice') ?? '');
  // Only an invoice that is still `New` is paid, so sending the form again after payment leads to
  // the list instead of a second payment.
  if (c.req.method === 'POST' && invoice?.status === 'New') {
    payInvoice(store, invoice);
    return c.html(page(title, told('Paid. Thank you!')));
  }
  const open = invoicesOf(store).filter(({ status }) => status === 'New');
  const forms = open.map(
    ({ id, order_id, item_description, amount, currency }) => `<article>
<p><b>${escapeHtml(`Order ${order_id}`)}</b><br>${escapeHtml(item_description ?? '')}</p>
<p class="code">${escapeHtml(`${amount} ${currency}`)}</p>
<form method="post" action="/pay-store/${encodeURIComponent(c.req.param('handle'))}/${id}"><button>Pay</button></form>
</article>`,
  );
  // With no open invoice the joined text is empty, and the notice takes its place.
  return c.html(page(title, forms.join('') || told('There is nothing to pay.')));
});
