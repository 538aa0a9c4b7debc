import { Hono } from 'hono';
import { checkBy, endCheck } from '../state/cardIssuer';
import { escapeHtml, page } from './html';

const FORM = `<p>Hold your passport ready. This takes a minute.</p>
<form method="post"><button>Hand in my documents</button></form>`;
const DENIED = '<p>We could not verify you. You can close this page and go back to the app.</p>';

/**
 * The address that leads back into the app. A browser opens no app by its scheme: a page of the app takes the
 * link instead.
 */
const wayBack = (redirect: string, appAddress: string, here: string) => {
  if (/^https?:/i.test(redirect)) return redirect;
  const app = new URL('open-link.html', new URL(appAddress, here));
  app.hash = encodeURIComponent(redirect);
  return app.href;
};

/** The card issuer's identity check, which sends the person back to the app. */
export const cardIssuerPages = (appAddress: string) => {
  const pages = new Hono();

  pages.get('/:token', (c) => {
    const request = checkBy(c.req.param('token'));
    if (!request) return c.html(page('Unknown page', ''), 404);
    if (request.status === 'needs_verification') {
      return c.html(page('Verify your identity', `<article>${FORM}</article>`));
    }
    if (request.status === 'rejected') return c.html(page('Not verified', `<article>${DENIED}</article>`));
    const back = wayBack(c.req.query('redirect') ?? '/', appAddress, c.req.url);
    return c.html(
      page('You are verified', `<article><a href="${escapeHtml(back)}">Back to the app</a></article>`),
    );
  });

  pages.post('/:token', (c) => {
    endCheck(c.req.param('token'));
    return c.redirect(c.req.url, 303);
  });

  return pages;
};
