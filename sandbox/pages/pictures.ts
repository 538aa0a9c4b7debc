import { Hono } from 'hono';

const svg = (size: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size}">${content}</svg>`;

const text = (letters: string, x: number, y: number, size: number, fill: string) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-family="sans-serif" font-weight="700" text-anchor="middle" fill="${fill}">${letters}</text>`;

const flagOf = (region: string) =>
  String.fromCodePoint(...[...region.toUpperCase()].map((letter) => 0x1f1e6 + letter.charCodeAt(0) - 65));

/** Stand in for the outside services that serve remote pictures. */
export const pictures = new Hono();

pictures.get('/usdc.svg', (c) => {
  c.header('content-type', 'image/svg+xml');
  return c.body(
    svg('40 40', `<circle cx="20" cy="20" r="20" fill="#2775ca"/>${text('$', 20, 28, 23, '#fff')}`),
  );
});

pictures.get('/w80/:file', (c) => {
  const region = c.req.param('file').replace('.png', '');
  if (!/^[a-z]{2}$/.test(region)) return c.notFound();
  c.header('content-type', 'image/svg+xml');
  return c.body(svg('80 58', text(flagOf(region), 40, 52, 72, '#000')));
});
