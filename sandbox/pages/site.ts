import { Hono } from 'hono';
import { escapeHtml, page } from './html';

const titleOf = (path: string) =>
  path
    .split('/')
    .filter(Boolean)
    .slice(1)
    .join(' ')
    .replace(/-/g, ' ')
    .replace(/^./, (letter) => letter.toUpperCase()) || 'QuimbelSarnix';

/** Stands in for the maker's web site and web app, which the app shows and links to. */
export const site = new Hono().get('/*', (c) => {
  const title = titleOf(c.req.path);
  return c.html(
    page(title, `<article><p>This is the page “${escapeHtml(title)}” of the web site.</p></article>`),
  );
});
