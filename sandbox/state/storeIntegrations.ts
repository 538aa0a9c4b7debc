/*
 * Keeps the Pay Buttons and web shops of a store and gives the buttons a pay page. The starting
 * list joins the integrations given with the store and one button for each product name found in
 * its payments, so sales and buttons agree. A pay page reads its integration anew at each visit,
 * so later changes to the same object show there.
 */
import type { StoreIntegration } from '@/agent/stores/data/records';
import { openPayLink } from './storePayLinks';
import { shareOfStore, type Store } from './stores';

let lastId = 500;

/**
 * A missing or zero amount becomes undefined, which lets the payer choose one.
 */
const linkTo = (store: Store, integration: StoreIntegration) =>
  openPayLink(() => ({
    store,
    title: integration.description ?? 'Payment',
    note: integration.note,
    amount: Number(integration.amount) || undefined,
    currency: integration.currency ?? store.profile.primaryCurrency,
    problem: integration.status === 'active' ? undefined : 'This Pay Button is switched off.',
    source: { integrationProductName: integration.description },
  }));

export const newIntegration = (store: Store, fields: Partial<StoreIntegration>): StoreIntegration => {
  const integration: StoreIntegration = {
    id: `integration-${++lastId}`,
    integrationType: 'pay_button',
    status: 'active',
    currency: store.profile.primaryCurrency,
    publishableKey: `pk_live_${lastId}${Math.random().toString(36).slice(2, 14)}`,
  };
  // Looks at `fields`, because `integration` still holds the default type here.
  if (fields.integrationType !== 'woocommerce_plugin') integration.shortLink = linkTo(store, integration);
  // Changes the object in place, since the link's callback holds that very object; a merged copy
  // would leave the page showing the defaults.
  return Object.assign(integration, fields);
};

/**
 * The Pay Buttons of a store and its web shops. A store can be made with `integrations`, each with any fields;
 * the buttons that have brought its payments are there too.
 */
export const integrationsOf = shareOfStore((store) => {
  const given = (store.given.integrations ?? []) as Partial<StoreIntegration>[];
  const used = new Set(store.payments.flatMap((payment) => payment.integrationProductName ?? []));
  // A given integration already covers its product name, so no second button is made for it.
  for (const { description = '' } of given) used.delete(description);
  return [...given, ...[...used].map((description) => ({ description }))].map((fields) =>
    newIntegration(store, fields),
  );
});
