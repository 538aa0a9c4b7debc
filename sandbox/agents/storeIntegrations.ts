/*
 * Lists, creates, changes and removes the Pay Buttons of a store. `forRole` has put the store into
 * the context before a handler runs, and reading needs the role of staff while changes need a
 * manager. The handlers work directly on the list from `integrationsOf`, and `withLink` completes
 * the address only in the copy that goes out. An inactive store takes no new buttons, and its
 * existing ones can only be changed in a call that sets them inactive.
 */
import { Hono, type Context } from 'hono';
import type { StoreIntegration } from '@/agent/stores/data/records';
import { integrationsOf, newIntegration } from '../state/storeIntegrations';
import { forRole, type StoreCall } from './storeAccess';

/** A button with the address of its pay page, which lies on this very site. */
const withLink = (c: Context, integration: StoreIntegration): StoreIntegration => ({
  ...integration,
  shortLink: integration.shortLink && new URL(integration.shortLink, c.req.url).href,
});

/**
 * Searches only the store in the context, so a button of another store is not found even with a
 * correct id.
 */
const find = (c: Context<StoreCall>) =>
  integrationsOf(c.get('store')).find(({ id }) => id === c.req.param('integrationId'));

const UNKNOWN = { message: 'This Pay Button does not exist.' };
const INACTIVE = { message: 'This store is inactive.' };

/** The Pay Buttons of a store, and its links to web shops. */
export const storeIntegrations = new Hono<StoreCall>();

storeIntegrations.get('/stores/:storeId/integrations', forRole('staff'), (c) =>
  c.json({ data: { integrations: integrationsOf(c.get('store')).map((each) => withLink(c, each)) } }),
);

storeIntegrations.post('/stores/:storeId/integrations', forRole('manager'), async (c) => {
  const store = c.get('store');
  if (store.profile.status === 'inactive') return c.json(INACTIVE, 409);
  const integration = newIntegration(store, await c.req.json());
  // New buttons go to the front, so the list shows the newest first. This changes the stored
  // array.
  integrationsOf(store).unshift(integration);
  return c.json({ data: withLink(c, integration) }, 201);
});

storeIntegrations.patch('/stores/:storeId/integrations/:integrationId', forRole('manager'), async (c) => {
  const integration = find(c);
  if (!integration) return c.json(UNKNOWN, 404);
  const changes = await c.req.json();
  const isOff = c.get('store').profile.status === 'inactive';
  // With the store off, `{ status: 'inactive' }` passes, while a mere change of name gets a 409
  // because its status is undefined.
  if (isOff && changes.status !== 'inactive') return c.json(INACTIVE, 409);
  // `Object.assign` writes into the stored button and returns it, so the answer shows the state
  // after the change.
  return c.json({ data: withLink(c, Object.assign(integration, changes)) });
});

storeIntegrations.delete('/stores/:storeId/integrations/:integrationId', forRole('manager'), (c) => {
  const integration = find(c);
  if (!integration) return c.json(UNKNOWN, 404);
  const all = integrationsOf(c.get('store'));
  integration.status = 'inactive';
  // Without `hard=true` the button stays in the list as inactive. `indexOf` compares by identity,
  // so `find` and `all` must share the same objects; a -1 would make `splice` remove the last
  // button.
  if (c.req.query('hard') === 'true') all.splice(all.indexOf(integration), 1);
  return c.json({ data: { ok: true } });
});
