/*
 * Guards the store routes by role. `forRole` looks for the store among those of the caller,
 * compares the caller's role with the least one allowed, and leaves the store in the context for
 * the handler.
 */
import type { Context, Next } from 'hono';
import type { AgentStoreRole } from '@/agent/stores/data/records';
import type { Person } from '../state/person';
import { membershipOf, storesOf, type Store } from '../state/stores';

export interface StoreCall {
  Variables: { person: Person; store: Store };
}

const REFUSALS = {
  owner: 'Only the store owner can do this.',
  manager: 'Only the owner and managers of this store can do this.',
};

/**
 * Lets a call to `/stores/:storeId…` through if the caller's role allows it. The routes behind it find the
 * store in `c.get('store')`.
 */
export const forRole =
  (least: AgentStoreRole) =>
  async (c: Context<StoreCall>, next: Next): Promise<Response | undefined> => {
    const person = c.get('person');
    const store = storesOf(person).find(({ id }) => id === c.req.param('storeId'));
    // A store that exists but is not among the caller's gets the same 404 as one that does not
    // exist.
    if (!store) return c.json({ message: 'This store does not exist.' }, 404);
    // The `!` relies on `storesOf` listing only stores in which the person has a membership.
    const role = membershipOf(person, store)!.role;
    // With 'manager' an owner and a manager pass and staff do not; with 'staff' everybody with a
    // role passes, which is why `REFUSALS` has no text for it.
    const isAllowed = role === 'owner' || role === least || least === 'staff';
    if (!isAllowed) return c.json({ message: REFUSALS[least as keyof typeof REFUSALS] }, 403);
    c.set('store', store);
    await next();
    return undefined;
  };
