import { Hono } from 'hono';
import { approveLoad } from '../state/cardUse';
import { personByEmail } from '../state/people';
import { escapeHtml, page } from './html';

/** The page behind the link of an e-mail about a card load. */
export const cardLoadApproval = new Hono();

cardLoadApproval.get('/:id', (c) => {
  const person = personByEmail(c.req.query('to') ?? '');
  const problem = approveLoad(person, c.req.param('id'), c.req.query('token'));
  const told = problem ?? 'Your card load is approved. You can go back to the app.';
  return c.html(page(problem ? 'Not approved' : 'Approved', `<article><p>${escapeHtml(told)}</p></article>`));
});
