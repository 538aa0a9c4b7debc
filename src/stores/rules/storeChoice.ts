import type { Id } from '@/core/data/read';
import type { Store } from '../data/storeRecords';

export const storeLabel = ({ id, name, business_name }: Store) => name || business_name || `Store ${id}`;

/** The chosen store, or the first one while that is not in the list. */
export const currentStore = (stores: Store[] | undefined, chosen: Id | undefined): Store | undefined =>
  stores?.find(({ id }) => id === chosen) ?? stores?.[0];

/** The id of a store, for screens that are opened with either the whole store or its id. */
export const idOfStore = (store: Id | Store): Id => (typeof store === 'object' ? store.id : store);
