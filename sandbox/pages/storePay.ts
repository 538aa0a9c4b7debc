/*
 * Shows a pay request, found by the id in the path, and takes the payment for it. One handler
 * serves both methods: GET draws the form, while POST looks up the payer's wallet, passes the
 * payment to `payStore` and tells the outcome. When the wallet or the payment fails, the reason
 * stands above the same form, so that the payer can try again.
 */
import { Hono } from 'hono';
import { payerWallet, payRequestOf, payStore, type PayRequest } from '../state/storePayLinks';
import { escapeHtml, page } from './html';

/**
 * `label` and `rest` go into the markup as they are, so callers must escape what comes from a
 * request, as `form` does with the currency.
 */
const field = (name: string, label: string, rest = '') =>
  `<p><label>${label}<br><input name="${name}" size="32" ${rest}></label></p>`;

const form = ({ title, note, amount, currency }: PayRequest) => `<article>
<p><b>${escapeHtml(title)}</b></p>${note ? `<p>${escapeHtml(note)}</p>` : ''}
${amount ? `<p class="code">${escapeHtml(`${amount} ${currency}`)}</p>` : ''}
<form method="post">${amount ? '' : field('amount', `Amount in ${escapeHtml(currency)}`, 'inputmode="decimal"')}
${field('payer', 'Your e-mail address or username')}${field('agent', 'Agent that pays (optional)')}
<button>Pay</button></form></article>`;

const told = (text: string) => `<article><p role="status">${escapeHtml(text)}</p></article>`;

/** The pay page behind the link of an invoice or a Pay Button, where a person or one of their agents pays. */
export const storePay = new Hono();

storePay.on(['GET', 'POST'], '/:id', async (c) => {
  const request = payRequestOf(c.req.param('id'));
  if (!request) return c.html(page('Unknown page', ''), 404);
  const { store, problem, currency } = request;
  const title = `Pay ${store.profile.name}`;
  if (problem) return c.html(page(title, told(problem)));
  if (c.req.method === 'GET') return c.html(page(title, form(request)));
  const { payer, agent, amount } = await c.req.parseBody();
  const from = payerWallet(String(payer), String(agent ?? ''));
  if (!from) return c.html(page(title, told('We found no such wallet') + form(request)));
  // An amount fixed by the request wins over a posted one, which counts only when the request
  // leaves it open.
  const payment = payStore({
    store,
    from,
    amount: request.amount ?? Number(amount),
    currency,
    memo: request.note,
    source: request.source,
  });
  // A string is the reason for a refusal; `onPaid` must run only past this point.
  if (typeof payment === 'string') return c.html(page(title, told(payment) + form(request)));
  request.onPaid?.(payment);
  return c.html(page(title, told('Paid. Thank you!')));
});
