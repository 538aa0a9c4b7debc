import { plainNumber, toAmount } from '@/agent/core/rules/numbers';
import { withLatest } from '@/core/flow/withLatest';
import { mistakesOf, type Mistakes } from '@/ui/mistakes';
import type { StoreIntegration } from '../data/records';
import { sentAmount } from './currencyChoice';
import { isWooCommerce } from './payLinks';

/** The headings that a button can have; a text of the merchant's own takes their place. */
export const CTA_PRESETS = ['PAY', 'TIP', 'DONATE', 'CONTRIBUTE', 'GIFT'];

/**
 * The fields of both kinds of buttons: what was typed for one kind stays while the other is looked at.
 * Addresses have no scheme.
 */
export interface PayButtonForm {
  kind: 'pay_button' | 'woocommerce_plugin';
  description: string;
  currency: string;
  cta: string;
  ctaText: string;
  /** The price as digits and at most one point; when it is empty, the payer chooses the amount. */
  amount: string;
  note: string;
  returnUrl: string;
  orderCompletionUrl: string;
  orderPayUrl: string;
  webhookUrl: string;
}

const MOST_OF_ADDRESS = 500;
const SCHEME = /^https?:\/\//i;
const WEB_ADDRESS = /^[^\s/.]+(\.[^\s/.]+)+(\/.*)?$/;
const NO_ADDRESS = "That doesn't look like a web address.";

const withoutScheme = (address = '') => address.replace(SCHEME, '');

export const sanitizeUrlInput = (typed: string): string =>
  withoutScheme(typed.replace(/\s/g, '')).slice(0, MOST_OF_ADDRESS);

export const withHttps = (address: string): string => (address ? `https://${address}` : '');

export const looksLikeWebAddress = (text: string): boolean => WEB_ADDRESS.test(text);

export const emptyPayButtonForm = (currency: string): PayButtonForm => ({
  kind: 'pay_button',
  description: '',
  currency,
  cta: 'PAY',
  ctaText: '',
  amount: '',
  note: '',
  returnUrl: '',
  orderCompletionUrl: '',
  orderPayUrl: '',
  webhookUrl: '',
});

export const formFromIntegration = (
  integration: StoreIntegration,
  defaultCurrency: string,
): PayButtonForm => {
  const { description, ctaHeading = '', ctaText, currency, note, returnUrl, config } = integration;
  const amount = toAmount(integration.amount);
  return {
    kind: isWooCommerce(integration) ? 'woocommerce_plugin' : 'pay_button',
    description: description ?? '',
    currency: currency || defaultCurrency,
    cta: CTA_PRESETS.includes(ctaHeading) ? ctaHeading : 'PAY',
    ctaText: ctaText ?? '',
    amount: amount > 0 ? plainNumber(amount) : '',
    note: note ?? '',
    returnUrl: withoutScheme(returnUrl),
    orderCompletionUrl: withoutScheme(config?.orderCompletionUrl),
    orderPayUrl: withoutScheme(config?.orderPayUrl),
    webhookUrl: withoutScheme(config?.webhookUrl),
  };
};

/** What is saved of a form that rests on `base`, for a button that has changed by `now`. */
export const latestButton = (form: PayButtonForm, base: PayButtonForm | undefined, now: PayButtonForm) =>
  withLatest(form, base, now, [
    ['amount', 'currency'],
    ['cta', 'ctaText'],
    ['orderCompletionUrl', 'orderPayUrl', 'webhookUrl'],
  ]);

const shopAddressProblem = (address: string) => {
  if (!address) return 'Fill in all three WooCommerce URLs.';
  return looksLikeWebAddress(address) ? undefined : NO_ADDRESS;
};

/** The mistakes in the form, by field. */
export const validatePayButton = (form: PayButtonForm): Mistakes<keyof PayButtonForm> => {
  const { kind, description, amount, returnUrl, orderCompletionUrl, orderPayUrl, webhookUrl } = form;
  if (kind === 'woocommerce_plugin') {
    return mistakesOf({
      orderCompletionUrl: shopAddressProblem(orderCompletionUrl),
      orderPayUrl: shopAddressProblem(orderPayUrl),
      webhookUrl: shopAddressProblem(webhookUrl),
    });
  }
  const isPriceless = amount !== '' && !(toAmount(amount) > 0);
  return mistakesOf({
    description: !description.trim() && 'Enter the product name shown at checkout.',
    amount: isPriceless && 'Enter an amount greater than zero, or leave it empty.',
    returnUrl: returnUrl !== '' && !looksLikeWebAddress(returnUrl) && NO_ADDRESS,
  });
};

const wooCommerceBody = (form: PayButtonForm) => ({
  ...(form.description.trim() && { description: form.description.trim() }),
  currency: form.currency,
  config: {
    orderCompletionUrl: withHttps(form.orderCompletionUrl),
    orderPayUrl: withHttps(form.orderPayUrl),
    webhookUrl: withHttps(form.webhookUrl),
  },
});

/** The body for a Pay Button. When one is changed, empty texts are sent too, which clears the old ones. */
const buttonBody = (form: PayButtonForm, isEdit: boolean) => {
  const ctaText = form.ctaText.trim();
  const note = form.note.trim();
  return {
    description: form.description.trim(),
    ctaHeading: form.cta,
    currency: form.currency,
    ...((ctaText || isEdit) && { ctaText }),
    ...(form.amount && { amount: sentAmount(form.amount) }),
    ...((note || isEdit) && { note }),
    ...(form.returnUrl && { returnUrl: withHttps(form.returnUrl) }),
  };
};

/** The body of the request that saves the form. The kind of an existing button never changes. */
export const payButtonBody = (form: PayButtonForm, isEdit: boolean) => ({
  ...(!isEdit && { integrationType: form.kind }),
  ...(form.kind === 'woocommerce_plugin' ? wooCommerceBody(form) : buttonBody(form, isEdit)),
});
