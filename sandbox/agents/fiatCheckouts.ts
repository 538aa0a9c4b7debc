/*
 * Starts purchases that are paid in local currency and reports how they stand. A request first
 * passes `fiatRefusal`, and only if that gives nothing does `startFiatCheckout` run. Both get a
 * function that builds page addresses, so the state module chooses the page while the host comes
 * from the call.
 */
import { Hono } from 'hono';
import type { FiatCheckoutRequest } from '@/agent/core/data/records/agents';
import type { Signed } from '../session';
import { checkoutStateOf, fiatRefusal, startFiatCheckout } from '../state/fiatCheckouts';
import { partnerAccountOf } from '../state/payoutPartner';

/** Purchases of agents in local currency. Requests for other ways to pay go on to the next router. */
export const fiatCheckouts = new Hono<Signed>();

fiatCheckouts.post('/genesis/checkout', async (c, next) => {
  const request = await c.req.json<FiatCheckoutRequest>();
  // The path is shared with other ways to pay, so `next()` hands those requests on instead of
  // answering them.
  if (request.paymentMethod !== 'fiat') return next();
  const person = c.get('person');
  const { token } = partnerAccountOf(person);
  const refusal = fiatRefusal(
    person,
    request,
    (name) => new URL(`/partner/payouts/${token}/${name}`, c.req.url).href,
  );
  // The refusal brings its own body and status, which go out unchanged.
  if (refusal) return c.json(refusal.body, refusal.status);
  const pageOf = (id: string) => new URL(`/partner/orders/${id}`, c.req.url).href;
  return c.json({ data: startFiatCheckout(person, request, pageOf) });
});

fiatCheckouts.get('/genesis/checkout/:id/status', (c) => {
  const state = checkoutStateOf(c.get('person'), c.req.param('id'));
  return state ? c.json({ data: state }) : c.json({ message: 'Unknown checkout' }, 404);
});
