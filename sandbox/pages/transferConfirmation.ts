/*
 * Confirms a transfer by the id in the path and the token in the query as soon as the page is
 * opened, then shows success or the problem.
 */
import { Hono } from 'hono';
import { confirmTransfer } from '../state/cryptoTransfers';
import { escapeHtml, page } from './html';

/** The page behind the link of a confirmation e-mail. */
export const transferConfirmation = new Hono();

transferConfirmation.get('/:id', (c) => {
  const problem = confirmTransfer(c.req.param('id'), c.req.query('token'));
  const told = problem ?? 'Your transfer is confirmed. You can go back to the app.';
  return c.html(
    page(problem ? 'Not confirmed' : 'Confirmed', `<article><p>${escapeHtml(told)}</p></article>`),
  );
});
