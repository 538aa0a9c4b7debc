/*
 * Checks when a payment in local currency may start, what request it sends, and how a started
 * checkout is presented to the payer. The request tests build on one complete choice and override
 * single fields, so a difference in the result comes from the field that was changed. The details
 * tests do the same with a nearly empty checkout.
 */
import type { PendingCheckout } from '@/agent/core/data/records/agents';
import type { FundRow } from '@/agent/funding/rules/fundRows';
import { fiatCheckoutRequest, isReadyToPay, type LocalChoice, paymentDetails } from './localPayment';

/**
 * Both a card and a bank account are set on purpose: the request tests can then show that the
 * account not meant for the chosen kind is left out. The two spellings of the name differ so that
 * the request reveals which one it takes, that of the quote.
 */
const choice = (fields: Partial<LocalChoice>): LocalChoice => ({
  name: 'Agent-zoe',
  quote: { vanityName: 'Agent-Zoe', partnerKey: 'owlpay', priceLocal: 9.95 },
  row: { iso2: 'US', currency: 'USD' } as FundRow,
  rail: { paymentMethod: 'DEBIT_CARD', externalQuoteId: 'q1' },
  kind: 'card',
  cardId: 'c1',
  bankId: 'b1',
  ...fields,
});

// 'yellowcard' is ready even with a verification to do, and 'push' needs no linked account. The
// other kinds need their own id: a card payment with just a bank id is not ready.
test.each([
  [{ kind: 'yellowcard' }, true, true],
  [{ kind: 'push' }, true, false],
  [{ kind: 'push' }, false, true],
  [{ kind: 'card', bankId: 'b1' }, false, false],
  [{ kind: 'card', cardId: 'c1' }, false, true],
  [{ kind: 'bank_pull', cardId: 'c1' }, false, false],
  [{ kind: 'bank_pull', bankId: 'b1' }, false, true],
] as const)('%j with a verification to do (%s) is ready: %s', (chosen, needsVerification, ready) =>
  expect(isReadyToPay(chosen, needsVerification)).toBe(ready),
);

test('a checkout is asked for at the price of its way to pay, from the account that this way charges', () => {
  const asked = {
    vanityName: 'Agent-Zoe',
    paymentMethod: 'fiat',
    partnerKey: 'owlpay',
    externalQuoteId: 'q1',
    fiatCurrency: 'USD',
    country: 'US',
  };
  // This rail has neither a `sourceAmount` nor a `railCode`, so the amount comes from the quote's
  // `priceLocal` and the code from `paymentMethod`.
  expect(fiatCheckoutRequest(choice({}))).toEqual({
    ...asked,
    fiatAmount: '9.95',
    railCode: 'DEBIT_CARD',
    linkedCardId: 'c1',
  });
  // A rail's `sourceAmount` goes before the quote's price: 10.05 is sent, not 9.95.
  const rail = { paymentMethod: 'ACH_PULL', railCode: 'ach', sourceAmount: 10.05, externalQuoteId: 'q1' };
  expect(fiatCheckoutRequest(choice({ kind: 'bank_pull', rail }))).toEqual({
    ...asked,
    fiatAmount: '10.05',
    railCode: 'ach',
    linkedBankAccountId: 'b1',
  });
  // With no price in the rail or the quote the amount is an empty string. A push payment sends
  // neither linked id, though the choice holds both.
  const unpriced = choice({ kind: 'push', quote: { vanityName: 'Agent-Zoe', partnerKey: 'owlpay' } });
  expect(fiatCheckoutRequest(unpriced)).toEqual({ ...asked, fiatAmount: '', railCode: 'DEBIT_CARD' });
});

// `toMatchObject` compares just the fields listed, so a case can name the one detail it is about.
// Zero is a real amount, while an empty string is none. The narrative becomes the reference and is
// not repeated among the rows, and a `javascript:` address yields no page.
test.each<[string, Partial<PendingCheckout>, object]>([
  ['nothing but its id', { currency: '' }, { amount: undefined, rows: [], page: undefined }],
  ['an amount of nothing', { amountLocal: 0 }, { amount: '0.00 KES' }],
  ['an empty amount', { amountLocal: '' }, { amount: undefined }],
  [
    'all in its order',
    {
      amountLocal: '1285.5',
      order: {
        redirectUrl: 'https://pay.example/1',
        paymentInstructions: { accountNumber: '42', narrative: 'QS1' },
        externalRef: 'R1',
      },
    },
    {
      amount: '1,285.50 KES',
      rows: [{ key: 'accountNumber', label: 'Account Number', value: '42' }],
      reference: 'QS1',
      page: 'https://pay.example/1',
      supportReference: 'R1',
    },
  ],
  ['a page that is none', { redirectUrl: 'javascript:alert(1)' }, { page: undefined }],
])('a checkout with %s', (_name, fields, details) =>
  expect(paymentDetails({ checkoutId: 'c1', currency: 'KES', ...fields })).toMatchObject(details),
);
