/*
 * Shows an order's sum and status, and moves the order to the status whose button was pressed.
 * Closing the page without pressing one sends nothing, so the order stays as it was.
 */
import { Hono } from 'hono';
import { changeOrder, findOrder } from '../state/orders';
import { escapeHtml, page } from './html';

/**
 * A browser sends only the pressed button's name and value, so the form posts exactly one
 * `status`.
 */
const choice = (status: string, label: string) => `<button name="status" value="${status}">${label}</button>`;

/** The page of a partner on which a person pays an order, gives it up, or leaves it for later. */
export const partnerPages = new Hono();

partnerPages.get('/orders/:id', (c) => {
  const found = findOrder(c.req.param('id'));
  if (!found) return c.html(page('Payment', '<p>This payment is not known.</p>'), 404);
  const { fiatAmount, fiatCurrency, status } = found.order;
  const sum = escapeHtml(`${fiatAmount} ${fiatCurrency}`);
  return c.html(
    page(
      'Pay securely',
      `<article><p>You pay <b>${sum}</b>.</p><p>Status: ${escapeHtml(status)}</p>
<form method="post">${choice('processing', 'Pay now')} ${choice('cancelled', 'Cancel payment')}</form></article>`,
    ),
  );
});

partnerPages.post('/orders/:id', async (c) => {
  const found = findOrder(c.req.param('id'));
  const { status } = await c.req.parseBody();
  // An unknown order changes nothing, and the person sees the same closing page.
  if (found) changeOrder(found.person, found.order, { status: String(status) });
  return c.html(page('Thank you', '<article><p>You can close this page now.</p></article>'));
});
