/*
 * Follows a Pay Button or WooCommerce form through its life: typed addresses are cleaned, mistakes
 * are found, a request body is built, and a stored button is turned back into a form. It also
 * checks how a button is shown, embedded and matched with a request. The forms `product` and
 * `shop` are valid examples of the two kinds, and cases spread them and change fields, so neither
 * may gain a mistake of its own.
 */
import type { StoreIntegration } from '../data/records';
import {
  emptyPayButtonForm,
  formFromIntegration,
  looksLikeWebAddress,
  payButtonBody,
  sanitizeUrlInput,
  validatePayButton,
  type PayButtonForm,
} from './payButtonForm';
import { embedSnippet, hasEdit, integrationTitle, isMadeFrom, priceLine } from './payLinks';

const WOO = 'woocommerce_plugin';
const empty = emptyPayButtonForm('USDq');
/**
 * The blanks around the name show that it is trimmed on sending, while validation accepts it.
 */
const product: PayButtonForm = { ...empty, description: ' Pro ' };
const shop: PayButtonForm = {
  ...empty,
  kind: WOO,
  orderCompletionUrl: 'shop.example/done',
  orderPayUrl: 'shop.example/pay',
  webhookUrl: 'shop.example/told',
};
const NO_ADDRESS = "That doesn't look like a web address.";

// The kind is looked at before the price: the WooCommerce row has an amount of 5, yet no price is
// shown. An amount of 0 reads as no fixed price.
it.each<[Partial<StoreIntegration>, string, string]>([
  [{ description: 'Pro', amount: '25.50', currency: 'USDq' }, 'Pro', '25.50 USDq'],
  [{ description: '', amount: '0' }, 'Pay Button', 'Payer picks the amount'],
  [{ integrationType: WOO, amount: 5 }, 'WooCommerce', 'WooCommerce checkout'],
])('the card of %p', (fields, title, price) => {
  const integration = { id: 'b1', ...fields };
  expect([integrationTitle(integration), priceLine(integration)]).toEqual([title, price]);
});

it('a snippet holds a label with quotes', () => {
  expect(embedSnippet('https://pay.example', 'pk_1', 'Buy "now"')).toBe(
    '<script src="https://pay.example/qspay.js" data-pk="pk_1" data-label="Buy &quot;now&quot;"></script>',
  );
});

// The two matchers differ in strictness. `isMadeFrom` forgives blanks and capitals in the
// description but not in an address, while `hasEdit` compares texts exactly. Both compare amounts
// as numbers, so a missing amount equals '0'.
it.each([
  ['a blank and a capital', { description: 'Rent' }, { made: true, edited: false }],
  ['the capital of an address', { returnUrl: 'https://shop.example/Done' }, { made: false, edited: false }],
  ['nothing', {}, { made: true, edited: true }],
  ['a price of 0, which is none', { amount: '0' }, { made: true, edited: true }],
])('a button that differs by %s', (_name, change, { made, edited }) => {
  const body = { description: 'rent ', returnUrl: 'https://shop.example/done' };
  const button = { id: 'b1', ...body, ...change };
  expect([isMadeFrom(body, button), hasEdit(body, button)]).toEqual([made, edited]);
});

describe('a web address', () => {
  // Whitespace goes first, or the leading blank would hide the scheme from a pattern that is tied
  // to the start. Only one scheme is removed, and the cut to 500 comes last, so the scheme uses up
  // none of the places.
  it.each([
    [' HTTPS://shop. example/thanks ', 'shop.example/thanks'],
    ['http://shop.example', 'shop.example'],
    ['https://https://shop.example', 'https://shop.example'],
    [`https://${'x'.repeat(600)}`, 'x'.repeat(500)],
  ])('typed as %p is held without its scheme', (typed, held) => {
    expect(sanitizeUrlInput(typed)).toBe(held);
  });

  // The host needs at least two parts joined by single points. A port passes as part of the last
  // one, and after the first slash even a blank is allowed. With a scheme, a slash follows
  // 'https:' where a point is needed, so the test fails.
  it.each([
    ['shop.example', true],
    ['shop.example:8080/a b', true],
    ['shop', false],
    ['shop..example', false],
    ['.example', false],
    ['shop.example.', false],
    ['https://shop.example', false],
  ])('%p: %p', (text, isOne) => {
    expect(looksLikeWebAddress(text)).toBe(isOne);
  });
});

// In the last row the amount of '0' brings no mistake, because a shop is checked for its three
// addresses only.
it.each<[string, PayButtonForm, object]>([
  ['only a name', product, {}],
  ['nothing', empty, { description: 'Enter the product name shown at checkout.' }],
  [
    'a price of 0',
    { ...product, amount: '0' },
    { amount: 'Enter an amount greater than zero, or leave it empty.' },
  ],
  ['no return address', { ...product, returnUrl: 'shop' }, { returnUrl: NO_ADDRESS }],
  ['all of a shop', shop, {}],
  [
    'half a shop',
    { ...shop, orderPayUrl: '', webhookUrl: 'shop', amount: '0' },
    { orderPayUrl: 'Fill in all three WooCommerce URLs.', webhookUrl: NO_ADDRESS },
  ],
])('a form with %s', (_name, form, problems) => {
  expect(validatePayButton(form)).toEqual(problems);
});

describe('a form is sent', () => {
  const button = { description: 'Pro', ctaHeading: 'PAY', currency: 'USDq' };

  it('as a new button, without what is empty', () => {
    expect(payButtonBody(product, false)).toEqual({ integrationType: 'pay_button', ...button });
    const priced = { ...product, amount: '12.', returnUrl: 'shop.example', ctaText: ' Buy ' };
    expect(payButtonBody(priced, false)).toEqual({
      integrationType: 'pay_button',
      ...button,
      ctaText: 'Buy',
      amount: '12',
      returnUrl: 'https://shop.example',
    });
  });

  it('as an edit that clears its texts', () => {
    // Only `ctaText` and `note` are sent empty. An empty amount or return address is left out of
    // an edit too, and so is the kind.
    expect(payButtonBody(product, true)).toEqual({ ...button, ctaText: '', note: '' });
  });

  it('as a web shop', () => {
    // The note and the amount may be left over from the other kind of button, so they must not
    // reach the body of a shop.
    expect(payButtonBody({ ...shop, note: 'x', amount: '5' }, false)).toEqual({
      integrationType: WOO,
      currency: 'USDq',
      config: {
        orderCompletionUrl: 'https://shop.example/done',
        orderPayUrl: 'https://shop.example/pay',
        webhookUrl: 'https://shop.example/told',
      },
    });
  });
});

it('a stored button opens as it was made', () => {
  const stored = {
    id: 'b1',
    description: 'Pro',
    ctaHeading: 'SHOUT',
    amount: '25.50',
    returnUrl: 'HTTP://a.b',
  };
  // 'SHOUT' is no preset, so the heading falls back to PAY. The missing currency comes from the
  // default, and '25.50' loses its last zero on its way through a number.
  expect(formFromIntegration(stored, 'KESq')).toEqual({
    ...empty,
    description: 'Pro',
    currency: 'KESq',
    amount: '25.5',
    returnUrl: 'a.b',
  });
  const config = { orderPayUrl: 'https://shop.example/pay' };
  expect(formFromIntegration({ id: 'w1', integrationType: WOO, amount: 0, config }, 'KESq')).toMatchObject({
    kind: WOO,
    amount: '',
    orderPayUrl: 'shop.example/pay',
  });
});
