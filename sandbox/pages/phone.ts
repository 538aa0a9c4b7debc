import { Hono } from 'hono';
import { escapeHtml } from './html';

const STYLES = `
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; background: #e2e8f0; }
  main { position: relative; box-sizing: content-box; width: 412px; height: 915px; max-height: 96vh; border: 10px solid #1e293b; border-radius: 36px; background: #fff; overflow: hidden; }
  p { position: absolute; inset: 0; margin: 0; display: grid; place-items: center; padding: 40px; text-align: center; font: 16px/1.5 system-ui, sans-serif; color: #475569; }
  iframe { position: relative; width: 100%; height: 100%; border: 0; }
`;

/**
 * The app in a frame of a phone's size. The text behind the frame is seen until the app's code has been loaded.
 */
export const phone = (appAddress: string) =>
  new Hono().get('/phone', (c) =>
    c.html(`<!doctype html><html lang="en"><head><meta charset="utf-8"><title>QuimbelSarnix</title>
<style>${STYLES}</style></head><body><main>
<p role="status">The app is being put together. The first time this takes up to a minute.</p>
<iframe title="QuimbelSarnix" allow="clipboard-read; clipboard-write" src="${escapeHtml(appAddress)}" onload="this.previousElementSibling.remove()"></iframe>
</main></body></html>`),
  );
