/*
 * Shows a form for the terms and one for the identity check, and records on the account that a
 * step was done. The forms name no target, so a browser posts them to the page's own address,
 * whose last part tells the POST handler which step it is.
 */
import { Hono } from 'hono';
import { accountByKey, handInDocuments } from '../state/depositAccount';
import { page } from './html';

/**
 * Both texts go into the markup as they are, so callers pass fixed wording.
 */
const form = (text: string, button: string) =>
  `<article><p>${text}</p><form method="post"><button>${button}</button></form></article>`;

const DONE = page('Thank you', '<article><p>You can close this page now.</p></article>');

/** The pages on which the partner has its terms accepted and identities checked. */
export const depositAccountPages = new Hono();

depositAccountPages.get('/:key/agreement', (c) =>
  c.html(page('Account terms', form('These are the terms of your deposit account.', 'Accept the terms'))),
);

depositAccountPages.get('/:key/identity', (c) =>
  c.html(page('Identity check', form('Show us a photo of your ID and your face.', 'Hand in documents'))),
);

depositAccountPages.post('/:key/:step', (c) => {
  const account = accountByKey(c.req.param('key'));
  if (!account) return c.html(page('Not found', '<p>This account is not known.</p>'), 404);
  if (c.req.param('step') === 'agreement') account.hasSigned = true;
  else handInDocuments(account);
  return c.html(DONE);
});
