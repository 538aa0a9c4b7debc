import { Hono } from 'hono';
import { catalog, feeSchedule, rateRows, SWAP_RATE } from '../state/tokens';

/** What anybody may read. */
export const publicReads = new Hono();

publicReads.get('/dynamic-fee/all', (c) => c.json({ data: rateRows }));
publicReads.get('/hedera/created-tokens', (c) => c.json({ data: catalog }));
publicReads.get('/payments/fees', (c) => c.json({ data: feeSchedule }));
publicReads.get('/hedera-transactions/dynamic-fee/all', (c) =>
  c.json({ data: catalog.map(({ tokenId }) => ({ tokenId, dynamicFee: SWAP_RATE })) }),
);
publicReads.get('/payments/onramp/supported-currencies', (c) =>
  c.json({
    data: {
      currencies: [
        { currency: 'USD', countries: ['US'], partners: ['owlpay'], min: 10, max: 5000 },
        { currency: 'KES', countries: ['KE'], partners: ['yellowcard'], min: 500, max: 300_000 },
        { currency: 'NGN', countries: ['NG'], partners: ['yellowcard'], min: 2000, max: 5_000_000 },
        { currency: 'GHS', countries: ['GH'], partners: ['yellowcard'], min: 50, max: 40_000 },
      ],
    },
  }),
);
