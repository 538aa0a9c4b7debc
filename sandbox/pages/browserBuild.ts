import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { addressesFor } from '../addresses.mjs';

const FOLDER = process.env.BROWSER_BUILD ?? 'dist';

export const hasBrowserBuild = () => existsSync(`${FOLDER}/index.html`);

/** Serves the built app. One build works on any port: the page tells it the addresses of its back ends. */
export const browserBuild = (port: number) => {
  const build = new Hono();
  build.get('/', async (c) => {
    const html = await readFile(`${FOLDER}/index.html`, 'utf8');
    const settings = JSON.stringify(addressesFor(port));
    const script = `<script>globalThis.appSettings = { ...${settings}, ...globalThis.appSettings };</script>`;
    return c.html(html.replace('<head>', `<head>${script}`));
  });
  build.use('/*', serveStatic({ root: FOLDER }));
  return build;
};
