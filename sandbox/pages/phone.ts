import { Hono } from 'hono';
import { escapeHtml } from './html';

const STYLES = `
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; background: #e2e8f0; }
  iframe { width: 412px; height: 915px; max-height: 96vh; border: 10px solid #1e293b; border-radius: 36px; background: #fff; }
`;

/** The app in a frame as large as a phone. */
export const phone = (appAddress: string) =>
  new Hono().get('/phone', (c) =>
    c.html(`<!doctype html><html lang="en"><head><meta charset="utf-8"><title>QuimbelSarnix</title>
<style>${STYLES}</style></head><body>
<iframe title="QuimbelSarnix" allow="clipboard-read; clipboard-write" src="${escapeHtml(appAddress)}"></iframe>
</body></html>`),
  );
