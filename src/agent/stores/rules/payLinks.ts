import { toAmount } from '@/agent/core/rules/numbers';
import { hasTexts } from '@/core/data/hasTexts';
import type { StoreIntegration } from '../data/records';
import { moneyOrDash } from './storeMoney';

export const isWooCommerce = ({ integrationType }: StoreIntegration) =>
  integrationType === 'woocommerce_plugin';

export const isSwitchedOff = ({ status }: StoreIntegration) => status === 'inactive';

export const integrationTitle = (integration: StoreIntegration): string =>
  integration.description || (isWooCommerce(integration) ? 'WooCommerce' : 'Pay Button');

const hasExactly = (record: object, texts: object) =>
  Object.entries(texts).every(([name, text]) => text === ((record as Record<string, unknown>)[name] ?? ''));

/** Whether a Pay Button has all that an edit has sent: no more than a capital may have been changed. */
export const hasEdit = (body: Partial<StoreIntegration>, integration: StoreIntegration): boolean => {
  const { amount, config = {}, ...texts } = body;
  return (
    toAmount(amount) === toAmount(integration.amount) &&
    hasExactly(integration, texts) &&
    hasExactly(integration.config ?? {}, config)
  );
};

/** Whether a Pay Button has the content of a request that was to make one. Only addresses know capitals. */
export const isMadeFrom = (body: Partial<StoreIntegration>, integration: StoreIntegration): boolean => {
  const { amount, config, returnUrl, ...texts } = body;
  const addresses = { amount, config, ...(returnUrl && { returnUrl }) };
  return hasTexts(integration, texts) && hasEdit(addresses, integration);
};

/** The price of a button in a line, as the payer is asked for it. */
export const priceLine = (integration: StoreIntegration): string => {
  const { amount, currency } = integration;
  if (isWooCommerce(integration)) return 'WooCommerce checkout';
  return toAmount(amount) > 0 ? moneyOrDash(amount, currency) : 'Payer picks the amount';
};

/** The code that a merchant puts into a web page to show the button there. */
export const embedSnippet = (webOrigin: string, publishableKey: string, label: string): string =>
  `<script src="${webOrigin}/qspay.js" data-pk="${publishableKey}" data-label="${label.replace(/"/g, '&quot;')}"></script>`;
