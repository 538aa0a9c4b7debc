/*
 * Serves fixed lists of rates, tokens, fees and currencies without reading a session. `routes.ts`
 * mounts this router ahead of the session step, and that order keeps it open.
 */
import { Hono } from 'hono';
import { supportedCurrencies } from '../state/supportedCurrencies';
import { catalog, feeSchedule, rateRows, SWAP_RATE } from '../state/tokens';

/** Reads that need no session. */
export const publicReads = new Hono();

publicReads.get('/dynamic-fee/all', (c) => c.json({ data: rateRows }));
publicReads.get('/hedera/created-tokens', (c) => c.json({ data: catalog }));
publicReads.get('/payments/fees', (c) => c.json({ data: feeSchedule }));
// Each token of the catalog gets the same `SWAP_RATE`, so this list differs only in its ids.
publicReads.get('/hedera-transactions/dynamic-fee/all', (c) =>
  c.json({ data: catalog.map(({ tokenId }) => ({ tokenId, dynamicFee: SWAP_RATE })) }),
);
publicReads.get('/payments/onramp/supported-currencies', (c) =>
  c.json({ data: { currencies: supportedCurrencies } }),
);
