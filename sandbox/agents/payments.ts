import { Hono } from 'hono';
import type { OnrampOrderRequest } from '@/agent/core/data/records/payments';
import type { Signed } from '../session';
import { followOrder, ordersOf, placeOrder } from '../state/orders';

/** Orders at the partners that bring money in. */
export const payments = new Hono<Signed>();

payments.get('/payments/orders', (c) => {
  const direction = c.req.query('direction');
  const limit = Number(c.req.query('limit') ?? Infinity);
  const { list } = ordersOf(c.get('person'));
  return c.json({
    data: list.filter((order) => !direction || order.direction === direction).slice(0, limit),
  });
});

payments.post('/payments/onramp/order', async (c) => {
  const request = await c.req.json<OnrampOrderRequest>();
  if (c.req.header('idempotency-key') !== request.idempotencyKey) {
    return c.json({ message: 'The idempotency key is missing' }, 400);
  }
  return c.json({ data: placeOrder(c.get('person'), request) });
});

for (const path of ['/payments/orders/:id', '/payments/orders/:id/live-status']) {
  payments.get(path, (c) => {
    const order = followOrder(c.get('person'), c.req.param('id') ?? '');
    return order ? c.json({ data: order }) : c.json({ message: 'Unknown order' }, 404);
  });
}
