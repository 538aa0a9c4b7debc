/*
 * Creates stores, changes their profiles and switches them off and on. Creating and changing share
 * `problemIn`, which checks the handle and the wallet before anything is written. Deleting a store
 * only makes it inactive, together with its active Pay Buttons; `switchedOff` remembers which
 * ones, so that restoring brings back just those. The routes that name a store need its owner.
 */
import { Hono } from 'hono';
import type { AgentStore } from '@/agent/stores/data/records';
import { ledgerOf } from '../state/ledger';
import type { Person } from '../state/person';
import { integrationsOf } from '../state/storeIntegrations';
import { openStore, shareOfStore, storeByHandle, storeFor, type Store } from '../state/stores';
import { catalog } from '../state/tokens';
import { forRole, type StoreCall } from './storeAccess';

type Fields = Partial<AgentStore>;

const TAKEN = 'That handle is already taken. Try another.';

const isTaken = (handle: string, storeId?: string) => {
  const holder = storeByHandle(handle);
  // A store may keep its own handle: if s1 holds 'tea', the name is free for s1 and taken for s2.
  // Without a `storeId` any holder counts.
  return holder !== undefined && holder.id !== storeId;
};

const namedWallet = (person: Person, { agentWalletId }: Fields): Fields | undefined => {
  const wallet = ledgerOf(person).wallets.find(({ walletId }) => walletId === agentWalletId);
  // Gives undefined if the person has no such wallet, which `problemIn` reads as a refusal and the
  // spread and `Object.assign` below treat as nothing to add.
  return wallet && { agentWalletName: wallet.agentName ?? 'Primary Account Wallet' };
};

/** Why the changes of a store are refused. */
const problemIn = (person: Person, fields: Fields, storeId?: string) => {
  // The handle is checked first, so a call with both faults gets the 400 and not the 403. Fields
  // that are left out are not checked.
  if (fields.storeUsername && isTaken(fields.storeUsername, storeId))
    return { message: TAKEN, status: 400 as const };
  return fields.agentWalletId && !namedWallet(person, fields)
    ? { message: 'This wallet belongs to somebody else.', status: 403 as const }
    : undefined;
};

/** The Pay Buttons that were switched off together with their store; they come back with it. */
const switchedOff = shareOfStore(() => ({ ids: [] as string[] }));

const switchOff = (store: Store) => {
  const active = integrationsOf(store).filter(({ status }) => status === 'active');
  // The ids must be noted from the active buttons before the loop changes them. With a active and
  // b inactive, only a is remembered, and b stays off after a restore.
  switchedOff(store).ids = active.map(({ id }) => id);
  for (const integration of active) integration.status = 'inactive';
  store.profile.status = 'inactive';
};

const switchOn = (store: Store) => {
  const { ids } = switchedOff(store);
  // Starts from the present list, so a button removed in the meantime is skipped and not counted.
  const back = integrationsOf(store).filter(({ id }) => ids.includes(id));
  for (const integration of back) integration.status = 'active';
  // Emptied so that a second restore brings back no buttons and returns 0.
  switchedOff(store).ids = [];
  store.profile.status = 'active';
  return back.length;
};

let lastLogo = 0;

/** Creates and changes stores, and switches them off and on. */
export const storeProfiles = new Hono<StoreCall>();

storeProfiles.get('/stores/settlement-currencies', (c) =>
  c.json({
    data: catalog.map(({ symbol, name }) => ({ symbol, name, currency: symbol.replace(/[qC]$/, '') })),
  }),
);

storeProfiles.get('/stores/check-username', (c) => {
  const { handle = '', excludeStoreId } = c.req.query();
  return c.json({
    data: isTaken(handle, excludeStoreId) ? { available: false, reason: TAKEN } : { available: true },
  });
});

storeProfiles.post('/stores/logo-upload', async (c) => {
  const file = (await c.req.formData()).get('file');
  // A field that is absent gives null and a plain text field gives a string, and both fail this
  // test.
  if (!(file instanceof File)) return c.json({ message: 'There is no picture in this.' }, 400);
  return c.json(
    { data: { logoUrl: `https://logos.example.com/${++lastLogo}-${encodeURIComponent(file.name)}` } },
    201,
  );
});

storeProfiles.post('/stores', async (c) => {
  const person = c.get('person');
  const fields = await c.req.json<Fields>();
  const problem = problemIn(person, fields);
  if (problem) return c.json({ message: problem.message }, problem.status);
  // `namedWallet` comes last, so the wallet's name from the ledger wins over a name sent by the
  // client.
  const store = openStore(person, { ...fields, ...namedWallet(person, fields) });
  return c.json({ data: { data: storeFor(person, store) } }, 201);
});

storeProfiles.patch('/stores/:storeId', forRole('owner'), async (c) => {
  const [person, store] = [c.get('person'), c.get('store')];
  const fields = await c.req.json<Fields>();
  // The store's id is passed along so that saving an unchanged handle is not refused as taken.
  const problem = problemIn(person, fields, store.id);
  if (problem) return c.json({ message: problem.message }, problem.status);
  Object.assign(store.profile, fields, namedWallet(person, fields));
  return c.json({ data: storeFor(person, store) });
});

storeProfiles.delete('/stores/:storeId', forRole('owner'), (c) => {
  switchOff(c.get('store'));
  return c.json({ data: { success: true } });
});

storeProfiles.post('/stores/:storeId/restore', forRole('owner'), (c) =>
  c.json({ data: { integrationsReactivated: switchOn(c.get('store')) } }),
);
