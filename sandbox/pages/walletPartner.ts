/*
 * Lets the person whom the token in the path identifies buy or sell an amount of USDT. GET shows
 * the form, and POST hands the amount to `dealWithPartner`, whose answer is a problem to show or
 * nothing on success.
 */
import { Hono } from 'hono';
import { customerBy, dealWithPartner, type PartnerDeal } from '../state/walletPartner';
import { escapeHtml, page } from './html';

const TITLES: Record<PartnerDeal, string> = { buy: 'Buy USDT', sell: 'Sell USDT for euros' };

const FORM = `<form method="post"><p><label>Amount in USDT<br><input name="amount" inputmode="decimal"></label></p>
<button>Confirm</button></form>`;

/** The partner's pages, on which a person buys USDT for the legacy wallet or sells some from it. */
export const walletPartnerPages = new Hono();

walletPartnerPages.on(['GET', 'POST'], '/:token/:deal{buy|sell}', async (c) => {
  const person = customerBy(c.req.param('token'));
  if (!person) return c.html(page('Unknown page', ''), 404);
  // The cast holds because the route matches only `buy` and `sell`; a new kind of deal has to be
  // added to that pattern as well as to `TITLES`.
  const kind = c.req.param('deal') as PartnerDeal;
  if (c.req.method === 'GET') return c.html(page(TITLES[kind], `<article>${FORM}</article>`));
  const { amount } = await c.req.parseBody();
  const problem = dealWithPartner(person, kind, Number(amount));
  const told = problem ?? 'Done. You can close this page now.';
  return c.html(page(TITLES[kind], `<article><p>${escapeHtml(told)}</p>${problem ? FORM : ''}</article>`));
});
