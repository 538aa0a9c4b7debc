/*
 * Checks the two ends of the wizard: the request that a finished draft becomes, and the first
 * mistake that each step finds in a draft. Both start from one valid draft, and each case changes
 * only the fields it is about, so a failing case points at those fields. The balance is fixed at
 * 100 for the step cases.
 */
import { NEW_OFFER, type OfferDraft } from './offerDraft';
import { createOfferRequest } from './offerRequest';
import { OFFER_STEPS } from './offerSteps';

/**
 * Chosen for its edges: limits with decimals, a small negative margin, a rate given as text and no
 * rate at all for selling. The terms hold an apostrophe and a hyphen, which must pass.
 */
const DRAFT: OfferDraft = {
  ...NEW_OFFER,
  selectedPaymentMethod: { id: 7, name: 'Bank Transfer', slug: 'bank', paymentMethodGroup: {} },
  selectedCurrency: {
    code: 'NGN',
    name: 'Nigerian Naira',
    label: 'Nigerian Naira (NGN)',
    rateToUsd: 1500,
    buyRate: '1550.5',
    sellRate: 0,
    overrideRate: null,
  },
  amount: 100.129,
  rangeMin: 1500.75,
  rangeMax: 3000.99,
  margin: -0.01,
  customOfferLabel: 'FastTrade_Pro',
  offerTerms: "Bank transfer - don't wait",
};
const NO_ACCOUNT = { selectedBankAccount: null, selectedOnlineUrl: null };

// The count of keys catches a field that is dropped or added, which toMatchObject alone lets
// through when it is not listed.
test('an offer goes out as it was shown', () => {
  const request = createOfferRequest(DRAFT, NO_ACCOUNT);
  expect(Object.keys(request)).toHaveLength(34);
  expect(request).toMatchObject({
    offer_type_field: 'buy',
    margin: '-0.010',
    range_min: 1500,
    predefined_amount: 1500,
    range_max: 3000,
    offer_cap_amount: 3000,
    amount: 100.129,
    fixed_price: '1550.5',
    payment_method_id: 7,
    payment_method_label: 'Bank Transfer',
    country_code: 'NG',
    user_country_code: 'NG',
    fiat_currency_code: 'NGN',
    bank_accounts: 'null',
    trade_details: '',
  });
});

// sellRate is 0 here, so rateToUsd, 1500, takes its place.
test('a side without a rate is published at the usual one, never at 0', () => {
  expect(createOfferRequest({ ...DRAFT, tradeType: 'sell' }, NO_ACCOUNT).fixed_price).toBe(1500);
});

// The pairs mark the borders: selling 100 from a balance of 100 passes and 101 does not; equal
// limits pass, while 1500 under a minimum of 1500.75 fails. Buying 100.129 passes, as the balance
// limits only sellers.
test.each<[number, Partial<OfferDraft>, string | undefined]>([
  [0, {}, undefined],
  [0, { selectedPaymentMethod: null }, 'Payment method is required'],
  [0, { selectedCurrency: null }, 'Please select Preferred Currency'],
  [1, {}, undefined],
  [1, { tradeType: 'sell', amount: 101 }, 'Insufficient balance for this sell offer.'],
  [1, { tradeType: 'sell', amount: 100 }, undefined],
  [1, { amount: 0.5 }, 'The total offer amount must be at least 1 USD.'],
  [1, { rangeMin: null }, 'Please enter min offer trade limit'],
  [1, { rangeMax: 0 }, 'Please enter max offer trade limit'],
  [1, { rangeMax: 1500.75 }, undefined],
  [1, { rangeMax: 1500 }, 'Minimum value cannot be higher than the maximum value.'],
  [2, {}, undefined],
  [2, { offerTerms: '', customOfferLabel: '' }, 'Offer terms are required to create an offer'],
  [2, { offerTerms: 'Cash only.' }, 'Offer terms should not contain any special characters'],
  [2, { customOfferLabel: '' }, "Broker's nickname is required to create an offer"],
  [2, { customOfferLabel: 'Fast.Trade' }, "Broker's nickname should not contain any special characters"],
  [
    2,
    { customOfferLabel: 'Quimbel trader' },
    "Broker's nickname should not contain any form of the word 'quimbelsarnix'",
  ],
])('step %i with %j: %s', (step, changes, mistake) => {
  expect(OFFER_STEPS[step]!.mistakeIn({ ...DRAFT, ...changes }, 100)?.text).toBe(mistake);
});
