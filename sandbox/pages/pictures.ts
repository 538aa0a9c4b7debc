/*
 * Serves the USDC picture from the app's assets, and draws flags as SVG text from a two-letter
 * region.
 */
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';

/**
 * Moves each letter into the Unicode block of regional indicators, pairs of which are shown as
 * flags. For "us", U is 20 places after A and gives 0x1f1fa, S is 18 after and gives 0x1f1f8.
 */
const flagOf = (region: string) =>
  String.fromCodePoint(...[...region.toUpperCase()].map((letter) => 0x1f1e6 + letter.charCodeAt(0) - 65));

/** Stand in for the outside services that serve remote pictures. */
export const pictures = new Hono();

pictures.get('/usdc.png', serveStatic({ path: 'assets/images/partners/usdc.png' }));

pictures.get('/w80/:file', (c) => {
  const region = c.req.param('file').replace('.png', '');
  if (!/^[a-z]{2}$/.test(region)) return c.notFound();
  c.header('content-type', 'image/svg+xml');
  return c.body(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 58"><text x="40" y="52" font-size="72" font-family="sans-serif" text-anchor="middle">${flagOf(region)}</text></svg>`,
  );
});
