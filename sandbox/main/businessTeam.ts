/*
 * Lists, invites, changes and removes the people of a store, each time on the store that the
 * context holds.
 */
import { Hono } from 'hono';
import type { NewStoreUser, StoreRoleChange } from '@/stores/data/storeRecords';
import { giveRole, inviteMember, removeMember, teamOf } from '../state/businessTeam';
import type { BusinessStoreCall } from './businessStores';

const NOBODY = { error: 'Team member not found' };

/** The people of a business store. */
export const businessTeam = new Hono<BusinessStoreCall>();

businessTeam.get('/stores/:storeId/store_users', (c) => c.json(teamOf(c.get('store'))));

businessTeam.post('/stores/:storeId/store_users', async (c) => {
  const { store_user } = await c.req.json<{ store_user: NewStoreUser }>();
  // Here a returned text means refusal, unlike the two handlers below, where a truthy result means
  // success.
  const refusal = inviteMember(c.get('store'), store_user);
  return refusal ? c.json({ error: refusal }, 422) : c.json({ message: 'Invited' }, 201);
});

businessTeam.patch('/stores/:storeId/store_users/:id', async (c) => {
  const { store_user } = await c.req.json<{ store_user: StoreRoleChange }>();
  // A falsy result is answered as a member who was not found.
  return giveRole(c.get('store'), c.req.param('id'), store_user)
    ? c.json({ message: 'Saved' })
    : c.json(NOBODY, 404);
});

// Success has status 204 and no body, so a client must not parse JSON from it.
businessTeam.delete('/stores/:storeId/store_users/:id', (c) =>
  removeMember(c.get('store'), c.req.param('id')) ? c.body(null, 204) : c.json(NOBODY, 404),
);
