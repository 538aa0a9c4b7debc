import { Hono } from 'hono';
import type { Signed } from '../session';
import { channelsOf } from '../state/yellowCard';

/** The ways to pay in local currency, by country. */
export const yellowCardChannels = new Hono<Signed>();

yellowCardChannels.get('/payments/onramp/yellowcard/deposit-options', (c) => {
  const country = c.req.query('country') ?? '';
  return c.json({ data: { countries: [{ country, channels: channelsOf(country) }] } });
});
