/*
 * Quotes, places and reports orders at the partners that bring money in. A client first asks for a
 * quote and then places an order that names it; the order is checked against the quote and by the
 * partner before it is placed. Reads bring the state up to date first, through `followDeposits`
 * for the list and through `followOrder` or `askPartner` for a single order. Page addresses are
 * completed on the way out, in a copy, so the stored order stays as it is.
 */
import { Hono, type Context } from 'hono';
import type {
  OnrampOrderRequest,
  OnrampQuoteRequest,
  PaymentOrder,
} from '@/agent/core/data/records/payments';
import type { Signed } from '../session';
import { askPartner, followDeposits, followOrder, ordersOf, placeOrder } from '../state/orders';
import { partners } from '../state/partners';
import { quoteFor, quoteProblem } from '../state/quotes';

/** An order with the whole address of its partner's page: older orders have only its path. */
const withPage = (c: Context, order: PaymentOrder): PaymentOrder =>
  order.redirectUrl ? { ...order, redirectUrl: new URL(order.redirectUrl, c.req.url).href } : order;

/** Orders at the partners that bring money in. */
export const payments = new Hono<Signed>();

payments.get('/payments/orders', (c) => {
  const direction = c.req.query('direction');
  // Without a limit this is Infinity, and `slice(0, Infinity)` keeps the whole list. The cut comes
  // after the filter, so a limit of 5 means five orders of the wanted direction.
  const limit = Number(c.req.query('limit') ?? Infinity);
  // This runs before the list is read, so that the answer shows what it has changed.
  followDeposits(c.get('person'));
  const { list } = ordersOf(c.get('person'));
  return c.json({
    data: list
      .filter((order) => !direction || order.direction === direction)
      .slice(0, limit)
      .map((order) => withPage(c, order)),
  });
});

payments.post('/payments/onramp/quote', async (c) => {
  const request = await c.req.json<OnrampQuoteRequest>();
  // The negated comparison also catches NaN: 'abc' and an absent amount fail here just as 0 and -1
  // do.
  if (!(Number(request.sourceAmount) > 0)) return c.json({ message: 'The amount is missing' }, 400);
  return c.json({ data: quoteFor(c.get('person'), request) });
});

payments.post('/payments/onramp/order', async (c) => {
  const person = c.get('person');
  const request = await c.req.json<OnrampOrderRequest>();
  if (c.req.header('idempotency-key') !== request.idempotencyKey) {
    return c.json({ message: 'The idempotency key is missing' }, 400);
  }
  const partner = partners[request.partnerKey];
  if (!partner) return c.json({ message: 'Unknown partner' }, 422);
  // The partner is asked only if the quote has no problem, and a partner without a `refusal`
  // method has no objection.
  const problem = quoteProblem(person, request.externalQuoteId, request) ?? partner.refusal?.(request);
  if (problem) return c.json({ message: problem }, 422);
  // The partner's page address contains the order's id, so `accept` runs as a callback that
  // receives the placed order.
  const order = placeOrder(person, request, (placed) =>
    partner.accept(request, placed, new URL(`/partner/orders/${placed.id}`, c.req.url).href),
  );
  return c.json({ data: order });
});

// Both paths answer alike and differ only in the function that reads the order. `:id` matches a
// single path segment, so the first path does not catch `/live-status`.
for (const [path, read] of [
  ['/payments/orders/:id', followOrder],
  ['/payments/orders/:id/live-status', askPartner],
] as const) {
  payments.get(path, (c) => {
    const order = read(c.get('person'), c.req.param('id') ?? '');
    return order ? c.json({ data: withPage(c, order) }) : c.json({ message: 'Unknown order' }, 404);
  });
}
