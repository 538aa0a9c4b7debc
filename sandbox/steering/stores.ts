import { Hono } from 'hono';
import { openPayLink, payerWallet, payStore, type PayRequest } from '../state/storePayLinks';
import { storeById } from '../state/stores';

/** The requests of tests about stores. */
export const storeSteering = new Hono();

/** Opens a pay page of a store; gives its path. */
storeSteering.post('/:id/pay-links', async (c) => {
  const store = storeById(c.req.param('id'));
  if (!store) return c.json({ error: 'No such store' }, 404);
  const request = await c.req.json<Omit<PayRequest, 'store'>>();
  return c.json({ path: openPayLink(() => ({ store, ...request })) });
});

/** Pays a store from outside the app. */
storeSteering.post('/:id/payments', async (c) => {
  const store = storeById(c.req.param('id'));
  const { payer, agent, amount, currency = 'USDq', memo } = await c.req.json();
  const from = payerWallet(payer, agent);
  if (!store || !from) return c.json({ error: 'No such store or payer' }, 404);
  const payment = payStore({ store, from, amount: Number(amount), currency, memo });
  return typeof payment === 'string' ? c.json({ error: payment }, 400) : c.json(payment);
});
