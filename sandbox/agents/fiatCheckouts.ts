import { Hono } from 'hono';
import type { FiatCheckoutRequest } from '@/agent/core/data/records/agents';
import type { Signed } from '../session';
import { fiatRefusal, startFiatCheckout } from '../state/fiatCheckouts';

/** Agents that are bought with local currency; other ways to pay are for the routes behind this one. */
export const fiatCheckouts = new Hono<Signed>();

fiatCheckouts.post('/genesis/checkout', async (c, next) => {
  const request = await c.req.json<FiatCheckoutRequest>();
  if (request.paymentMethod !== 'fiat') return next();
  const person = c.get('person');
  const refusal = fiatRefusal(person, request);
  if (refusal) return c.json(refusal.body, refusal.status);
  const pageOf = (id: string) => new URL(`/partner/orders/${id}`, c.req.url).href;
  return c.json({ data: startFiatCheckout(person, request, pageOf) });
});
