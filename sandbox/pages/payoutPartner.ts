/*
 * Shows one page with one button per task, and on its POST records the task on the partner account
 * that the token belongs to. The last part of the address picks both the wording and the effect.
 */
import { Hono } from 'hono';
import { newBank, newCard, partnerAccountBy, type PartnerCheck } from '../state/payoutPartner';
import { page } from './html';

const PAGES: Record<string, [title: string, button: string]> = {
  identity: ['Verify your identity', 'I am who I am'],
  terms: ['Terms of the payout partner', 'I agree'],
  card: ['Add a debit card', 'Add this card'],
  bank: ['Link a bank account', 'Link this account'],
};

/** The payout partner's pages, on which a person does what the partner asks for. */
export const payoutPartnerPages = new Hono();

payoutPartnerPages.get('/payouts/:token/:name', (c) => {
  const found = PAGES[c.req.param('name')];
  // Both the name of the page and the token must be known before a form is shown.
  if (!found || !partnerAccountBy(c.req.param('token'))) return c.html(page('Unknown page', ''), 404);
  const [title, button] = found;
  return c.html(page(title, `<article><form method="post"><button>${button}</button></form></article>`));
});

payoutPartnerPages.post('/payouts/:token/:name', (c) => {
  const account = partnerAccountBy(c.req.param('token'));
  const name = c.req.param('name');
  // Cards and banks are added to the account, while any other name is taken off its open checks.
  // With an unknown token, `?.` skips the change.
  if (name === 'card') account?.cards.push(newCard());
  else if (name === 'bank') account?.banks.push(newBank());
  else account?.checks.delete(name as PartnerCheck);
  return c.html(page('Thank you', '<article><p>You can close this page now.</p></article>'));
});
