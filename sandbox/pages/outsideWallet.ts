/*
 * Shows a form for a transfer, hands what was typed to `sendUsdc`, and shows the hash with the
 * form again for the next one.
 */
import { Hono } from 'hono';
import { sendUsdc } from '../state/usdcDeposits';
import { escapeHtml, page } from './html';

const field = (name: string, label: string) =>
  `<p><label>${label}<br><input name="${name}" size="44"></label></p>`;

const FORM = `<article><form method="post">
${field('address', 'Address')}${field('memo', 'Memo (Stellar)')}${field('amount', 'Amount in USDC')}
<button>Send</button></form></article>`;

/** Plays a wallet outside the app, which has enough USDC for any deposit. */
export const outsideWallet = new Hono();

outsideWallet.get('/', (c) => c.html(page('Outside wallet', FORM)));

outsideWallet.post('/', async (c) => {
  const { address, memo, amount } = await c.req.parseBody();
  // Commas are dropped from the amount, so "1,250.50" is sent as "1250.50". Address and memo lose
  // the spaces around them, as pasted text often has some.
  const hash = sendUsdc(String(address).trim(), String(amount).replace(/,/g, ''), String(memo ?? '').trim());
  return c.html(
    page(
      'Outside wallet',
      `<article><p>Sent. Hash:</p><p class="code">${escapeHtml(hash)}</p></article>${FORM}`,
    ),
  );
});
