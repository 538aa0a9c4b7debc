/*
 * Serves the chart of a currency's rates as two series over the same bars, where the sell series
 * differs from the buy series only by the `SPREAD` argument.
 */
import { Hono } from 'hono';
import { chartedCurrencies, fxHistory } from '../state/fxHistory';
import { SPREAD } from '../state/tokens';

const MOST_BARS = 500;

/** The service that collects exchange rates, beside the agents back end on its site. */
export const fx = new Hono();

fx.get('/chart-data/available-currencies', (c) => c.json({ currencies: chartedCurrencies }));

fx.get('/chart-data', (c) => {
  const { currency = '', interval = '', limit } = c.req.query();
  if (!chartedCurrencies.includes(currency)) return c.json({ message: 'Unknown currency' }, 404);
  // A limit that is absent, zero or no number falls back to 500, and 900 is cut to 500.
  const count = Math.min(MOST_BARS, Number(limit) || MOST_BARS);
  const buyRates = fxHistory(currency, interval, count);
  if (!buyRates) return c.json({ message: 'Unknown interval' }, 400);
  return c.json({ currency, buyRates, sellRates: fxHistory(currency, interval, count, SPREAD) });
});
