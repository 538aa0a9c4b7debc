/*
 * Lists, registers and edits the business stores of a person. For paths that name a store,
 * `findStore` looks it up among that person's own stores and puts it in the context, so the
 * handlers behind it can read it without a check. Answers about stores go through `toldStore`,
 * whether they list, create or change one.
 */
import { Hono, type Context, type Next } from 'hono';
import type { StoreApplication } from '@/stores/data/storeRecords';
import {
  amountTexts,
  businessStoresOf,
  isHandleTaken,
  registerStore,
  toldStore,
  type BusinessStore,
} from '../state/businessStores';
import type { Person } from '../state/person';

/**
 * What the handlers find in the context: `person` must be set before these routes run, while
 * `store` is set by `findStore`.
 */
export interface BusinessStoreCall {
  Variables: { person: Person; store: BusinessStore };
}

const findStore = async (c: Context<BusinessStoreCall>, next: Next): Promise<Response | undefined> => {
  // Path parameters are texts, so the id is turned into one before comparing. The search covers
  // only the person's own stores, which makes someone else's store look like a missing one.
  const store = businessStoresOf(c.get('person')).find(({ id }) => String(id) === c.req.param('storeId'));
  if (!store) return c.json({ error: 'Store not found' }, 404);
  c.set('store', store);
  await next();
  return undefined;
};

/**
 * The business stores of legacy mode. Their answers have no `data` around them, which the oldest reader would
 * not take off.
 */
export const businessStores = new Hono<BusinessStoreCall>();

/** The routes behind this find the store of the path in `c.get('store')`. */
businessStores.use('/stores/:storeId', findStore);
businessStores.use('/stores/:storeId/*', findStore);

businessStores.get('/stores', (c) => c.json(businessStoresOf(c.get('person')).map(toldStore)));

businessStores.post('/stores', async (c) => {
  const { store: application } = await c.req.json<{ store?: StoreApplication }>();
  if (!application?.store_username) return c.json({ errors: ["Username can't be blank"] }, 422);
  const store = registerStore(c.get('person'), application);
  // When no store comes back the answer has status 200 with a null id, so a caller has to look at
  // the id and not just the status.
  return store ? c.json(toldStore(store), 201) : c.json({ id: null });
});

businessStores.get('/stores/:storeId', (c) => c.json(toldStore(c.get('store'))));

/**
 * Takes the setting's name out of a form part: `store[store_city]` gives `store_city`, while
 * `store[logo]` does not match and is handled separately.
 */
const SETTING = /^store\[(store_\w+)\]$/;

const pictureUrl = async (file: File) =>
  `data:${file.type};base64,${Buffer.from(await file.arrayBuffer()).toString('base64')}`;

businessStores.put('/stores/:storeId', async (c) => {
  const store = c.get('store');
  const form = await c.req.formData();
  const handle = form.get('store[store_username]');
  // Checked before the loop writes anything, so a taken username leaves the whole profile as it
  // was. The store itself is passed along with the name.
  if (typeof handle === 'string' && isHandleTaken(handle, store)) {
    return c.json({ error: 'This username belongs to another store' }, 422);
  }
  for (const [part, value] of form.entries()) {
    const name = SETTING.exec(part)?.[1];
    if (name && typeof value === 'string') Object.assign(store.profile, { [name]: value });
  }
  const logo = form.get('store[logo]');
  // The picture is kept in the profile as a data URL, so no separate file has to be stored or
  // served. Without an uploaded file the present logo stays.
  if (logo instanceof File) store.profile.store_logo = await pictureUrl(logo);
  return c.json(toldStore(store));
});

businessStores.get('/stores/:storeId/balances', (c) =>
  c.json({ available_balances: amountTexts(c.get('store').wallet.available) }),
);
