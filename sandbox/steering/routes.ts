/*
 * Gives tests an HTTP interface to the sandbox's state: they can create people, change orders,
 * send deposits, set detours and read the recorded calls and mails. Handlers here pass the request
 * on to the state and steering modules and turn the outcome into JSON or a status, while people,
 * trades and stores have routers of their own.
 */
import { Hono } from 'hono';
import { mailsTo } from '../state/mails';
import { changeOrder, findOrder } from '../state/orders';
import { addPerson } from '../state/people';
import { sendUsdc } from '../state/usdcDeposits';
import { findCalls } from './calls';
import { addDetour, carryOut, type Detour } from './detours';
import { ofPerson } from './people';
import { storeSteering } from './stores';
import { tradeSteering } from './p2pTrades';

/** The requests of tests to the sandbox. */
export const steering = new Hono();

// A missing or unreadable body counts as {}, so a test can ask for a person without giving any
// details.
steering.post('/people', async (c) => {
  const person = addPerson(await c.req.json().catch(() => ({})));
  return c.json({
    id: person.id,
    email: person.email,
    password: person.password,
    username: person.username,
    firstName: person.firstName,
    lastName: person.lastName,
  });
});

/** Changes an order, as its partner would. */
steering.patch('/orders/:id', async (c) => {
  const found = findOrder(c.req.param('id'));
  if (!found) return c.json({ error: 'No such order' }, 404);
  changeOrder(found.person, found.order, await c.req.json());
  return c.json(found.order);
});

/** USDC sent from an outside wallet; answers the hash. */
steering.post('/usdc', async (c) => {
  const { address, amount, memo } = await c.req.json<{ address: string; amount: string; memo?: string }>();
  return c.json({ hash: sendUsdc(address, amount, memo) });
});

// The middleware of `ofPerson` reads `email` from this path, so the parameter must keep its name.
steering.route('/people/:email', ofPerson);
steering.route('/trades', tradeSteering);
steering.route('/stores', storeSteering);

steering.post('/detours', async (c) => c.json({ id: addDetour((await c.req.json()) as Detour) }));

// Answers 404 until a request has met the detour, and again once it was carried out, since each
// held request is released once.
steering.post('/detours/:id/carry-out', async (c) =>
  c.body(null, (await carryOut(Number(c.req.param('id')))) ? 204 : 404),
);

steering.get('/calls', (c) => c.json(findCalls(c.req.query('person'), c.req.query('journey'))));
steering.get('/mails', (c) => c.json(mailsTo(c.req.query('to') ?? '')));
