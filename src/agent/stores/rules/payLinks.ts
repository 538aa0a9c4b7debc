import type { StoreIntegration } from '../data/records';
import { moneyOrDash, parseAmount } from './storeMoney';

export const isWooCommerce = ({ integrationType }: StoreIntegration) =>
  integrationType === 'woocommerce_plugin';

export const isSwitchedOff = ({ status }: StoreIntegration) => status === 'inactive';

export const integrationTitle = (integration: StoreIntegration): string =>
  integration.description || (isWooCommerce(integration) ? 'WooCommerce' : 'Pay Button');

const MARKS = ['integrationType', 'description', 'currency'] as const;

/** Whether a Pay Button is the one that was to be made. */
export const isMadeFrom = (body: Partial<StoreIntegration>, integration: StoreIntegration): boolean =>
  MARKS.every((mark) => (body[mark] ?? '') === (integration[mark] ?? ''));

/** What a payer is asked for. */
export const priceLine = (integration: StoreIntegration): string => {
  const { amount, currency } = integration;
  if (isWooCommerce(integration)) return 'WooCommerce checkout';
  return (parseAmount(amount) ?? 0) > 0 ? moneyOrDash(amount, currency) : 'Payer picks the amount';
};

/** What a merchant puts into a page of their own to have the button there. */
export const embedSnippet = (webOrigin: string, publishableKey: string, label: string): string =>
  `<script src="${webOrigin}/qspay.js" data-pk="${publishableKey}" data-label="${label.replace(/"/g, '&quot;')}"></script>`;
