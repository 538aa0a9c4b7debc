import { Hono } from 'hono';
import type { Signed } from '../session';
import { giftsFrom } from '../state/agentGifts';
import { currentApprovals, findApproval } from '../state/approvals';
import { authenticatorCode, secondFactorOf } from '../state/authenticator';
import { businessStoresOf, toldStore } from '../state/businessStores';
import { cardRequestsOf, findCardRequest } from '../state/cards';
import { orderedLoadsOf } from '../state/cardUse';
import { ledgerOf } from '../state/ledger';
import { ordersOf } from '../state/orders';
import { personByEmail } from '../state/people';
import { closeSessionsOf } from '../state/sessions';
import { storeFor, storesOf } from '../state/stores';
import { actAsSupport, type SupportAction } from '../state/support';
import { walletOf } from '../state/wallet';

/** The requests of tests about one person, whose address is in the path. */
export const ofPerson = new Hono<Signed>();

ofPerson.use(async (c, next) => {
  const person = personByEmail(c.req.param('email') ?? '');
  if (!person) return c.json({ error: 'Nobody has this address' }, 404);
  c.set('person', person);
  return next();
});

ofPerson.delete('/sessions', (c) => {
  closeSessionsOf(c.get('person'));
  return c.json(null);
});

ofPerson.get('/authenticator', (c) =>
  c.json({ code: authenticatorCode(secondFactorOf(c.get('person')).secret) }),
);

ofPerson.get('/movements', (c) => c.json(ledgerOf(c.get('person')).movements));

/** The agents that a person has given away, newest first, until they are claimed. */
ofPerson.get('/gifts', (c) =>
  c.json(giftsFrom(c.get('person')).map(({ wallet, to }) => ({ name: wallet.agentName, to }))),
);

/** The names of a person's agents. */
ofPerson.get('/agents', (c) =>
  c.json(ledgerOf(c.get('person')).wallets.flatMap(({ agentName }) => agentName ?? [])),
);

/** What a person can spend in legacy mode; the call may change it first. */
ofPerson.patch('/wallet', async (c) =>
  c.json(Object.assign(walletOf(c.get('person')).available, await c.req.json())),
);

/** A person's stores in agent mode, as the back end would tell of them. */
ofPerson.get('/stores', (c) =>
  c.json(storesOf(c.get('person')).map((store) => storeFor(c.get('person'), store))),
);

/** A person's stores in legacy mode, oldest first. */
ofPerson.get('/business-stores', (c) => c.json(businessStoresOf(c.get('person')).map(toldStore)));

/** A person's card requests, newest first. */
ofPerson.get('/cards', (c) => c.json(cardRequestsOf(c.get('person'))));

/** The loads of a person's cards, newest first. */
ofPerson.get('/card-loads', (c) => c.json(orderedLoadsOf(c.get('person'))));

/** Changes a card request, as the card's maker or issuer would. */
ofPerson.patch('/cards/:id', async (c) => {
  const request = findCardRequest(c.get('person'), c.req.param('id'));
  if (!request) return c.json({ error: 'No such request' }, 404);
  return c.json(Object.assign(request, await c.req.json()));
});

ofPerson.get('/orders', (c) => c.json(ordersOf(c.get('person')).list));

/** Does what a person of support would do in the latest conversation. */
ofPerson.post('/support', async (c) => {
  const conversation = actAsSupport(c.get('person'), await c.req.json<SupportAction>());
  return conversation ? c.json(conversation) : c.json({ error: 'No conversation' }, 404);
});

ofPerson.get('/approvals', (c) => c.json(currentApprovals(c.get('person'))));

/** Changes a payment request behind the back of its owner. */
ofPerson.patch('/approvals/:id', async (c) => {
  const request = findApproval(c.get('person'), c.req.param('id'));
  if (!request) return c.json({ error: 'No such request' }, 404);
  return c.json(Object.assign(request, await c.req.json()));
});
