import { Hono } from 'hono';
import { giftsFrom } from '../state/agentGifts';
import { currentApprovals, findApproval } from '../state/approvals';
import { authenticatorCode, secondFactorOf } from '../state/authenticator';
import { businessStoresOf, toldStore } from '../state/businessStores';
import { cardRequestsOf, findCardRequest } from '../state/cards';
import { orderedLoadsOf } from '../state/cardUse';
import { ledgerOf } from '../state/ledger';
import { mailsTo } from '../state/mails';
import { changeOrder, findOrder, ordersOf } from '../state/orders';
import { addPerson, personByEmail } from '../state/people';
import { closeSessionsOf } from '../state/sessions';
import { actAsSupport, type SupportAction } from '../state/support';
import { sendUsdc } from '../state/usdcDeposits';
import { walletOf } from '../state/wallet';
import { findCalls } from './calls';
import { addDetour, type Detour } from './detours';
import { storeSteering } from './stores';
import { tradeSteering } from './p2pTrades';

/** What tests ask of the sandbox. */
export const steering = new Hono();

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

steering.delete('/people/:email/sessions', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  closeSessionsOf(person);
  return c.body(null, 204);
});

steering.get('/people/:email/authenticator', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json({ code: authenticatorCode(secondFactorOf(person).secret) });
});

steering.get('/people/:email/movements', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json(ledgerOf(person).movements);
});

/** The agents that a person has given away, newest first, until they are claimed. */
steering.get('/people/:email/gifts', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json(giftsFrom(person).map(({ wallet, to }) => ({ name: wallet.agentName, to })));
});

/** The names of a person's agents. */
steering.get('/people/:email/agents', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json(ledgerOf(person).wallets.flatMap(({ agentName }) => agentName ?? []));
});

/** What a person can spend in legacy mode; the call may change it first. */
steering.patch('/people/:email/wallet', async (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json(Object.assign(walletOf(person).available, await c.req.json()));
});

/** A person's stores in legacy mode, oldest first. */
steering.get('/people/:email/business-stores', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json(businessStoresOf(person).map(toldStore));
});

/** A person's card requests, newest first. */
steering.get('/people/:email/cards', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json(cardRequestsOf(person));
});

/** The loads of a person's cards, newest first. */
steering.get('/people/:email/card-loads', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json(orderedLoadsOf(person));
});

/** Changes a card request, as the card's maker or issuer would. */
steering.patch('/people/:email/cards/:id', async (c) => {
  const person = personByEmail(c.req.param('email'));
  const request = person && findCardRequest(person, c.req.param('id'));
  if (!request) return c.json({ error: 'No such request' }, 404);
  return c.json(Object.assign(request, await c.req.json()));
});

/** Moves an order on, or gives it another answer of its partner. */
steering.patch('/orders/:id', async (c) => {
  const found = findOrder(c.req.param('id'));
  if (!found) return c.json({ error: 'No such order' }, 404);
  changeOrder(found.person, found.order, await c.req.json());
  return c.json(found.order);
});

steering.get('/people/:email/orders', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json(ordersOf(person).list);
});

/** Does what a person of support would do in the latest conversation. */
steering.post('/people/:email/support', async (c) => {
  const person = personByEmail(c.req.param('email'));
  const conversation = person && actAsSupport(person, await c.req.json<SupportAction>());
  return conversation ? c.json(conversation) : c.json({ error: 'No conversation' }, 404);
});

steering.get('/people/:email/approvals', (c) => {
  const person = personByEmail(c.req.param('email'));
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  return c.json(currentApprovals(person));
});

/** Changes a payment request behind the back of its owner. */
steering.patch('/people/:email/approvals/:id', async (c) => {
  const person = personByEmail(c.req.param('email'));
  const request = person && findApproval(person, c.req.param('id'));
  if (!request) return c.json({ error: 'No such request' }, 404);
  return c.json(Object.assign(request, await c.req.json()));
});

/** USDC sent from an outside wallet; answers the hash. */
steering.post('/usdc', async (c) => {
  const { address, amount, memo } = await c.req.json<{ address: string; amount: string; memo?: string }>();
  return c.json({ hash: sendUsdc(address, amount, memo) });
});

steering.route('/trades', tradeSteering);
steering.route('/stores', storeSteering);

steering.post('/detours', async (c) => {
  addDetour((await c.req.json()) as Detour);
  return c.body(null, 204);
});

steering.get('/calls', (c) => c.json(findCalls(c.req.query('person'), c.req.query('journey'))));
steering.get('/mails', (c) => c.json(mailsTo(c.req.query('to') ?? '')));
