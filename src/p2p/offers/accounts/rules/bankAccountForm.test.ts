/*
 * Pins the rules behind the bank account form: its first values, what a new country changes, which
 * banks and extra fields are offered, and which mistakes are found. The rules are called directly
 * with small made-up currencies and bank answers, so no screen or server takes part.
 */
import type { P2PCurrency } from '../../../data/marketRecords';
import { bankOptions, currencyFields, startForm, validateForm, withCountry } from './bankAccountForm';
import { NigerianBanks } from './nigerianBanks';

const currency = (code: string): P2PCurrency => ({ code, name: code, externalRates: [] });
/**
 * CAD and CAX both begin with CA. The first match is taken, so their order here is what makes CAD
 * the currency of Canada.
 */
const CURRENCIES = ['NGN', 'CAD', 'CAX', 'USD'].map(currency);

// Without a country, the first two letters of the currency stand in for it: CAD gives CA. No
// currency here begins with FR, so that profile keeps NGN. An empty profile falls back to US,
// which then finds USD.
test.each([
  [{ country: 'NG', alternate_currency: 'NGN' }, 'NG', 'NGN'],
  [{ alternate_currency: 'CAD' }, 'CA', 'CAD'],
  [{ country: 'FR', alternate_currency: 'NGN' }, 'FR', 'NGN'],
  [{}, 'US', 'USD'],
])('%j starts with %s and %s', (profile, country, code) => {
  expect(startForm(profile, CURRENCIES)).toMatchObject({ country, currency: code });
});

test('another country empties the bank, and changes the currency where it has its own', () => {
  // The form starts with NGN, the currency that the change to FR has to leave alone.
  const form = { ...startForm({ country: 'NG' }, CURRENCIES), bank_name: 'Zenith Bank', account_name: 'Ada' };
  expect(withCountry(form, 'CA', CURRENCIES)).toMatchObject({ currency: 'CAD', bank_name: '' });
  expect(withCountry(form, 'FR', CURRENCIES)).toMatchObject({ currency: 'NGN', account_name: 'Ada' });
});

test('the banks are those of the country, or kinds of banks', () => {
  const keys = (...given: Parameters<typeof bankOptions>) => bankOptions(...given).map(({ key }) => key);
  // The answer's bank 'X' is missing from the result, because Nigeria's banks come from the app's
  // own list.
  expect(keys('NG', [{ banks: ['X'] }])).toEqual([...NigerianBanks.map(({ code }) => code), 'other']);
  expect(keys('CA', [{ banks: ['Big Bank'] }])).toEqual(['Big Bank', 'other']);
  // A kind that was already chosen keeps both kinds in the list, even though a real bank has been
  // read since.
  expect(keys('CA', [{ banks: ['Big Bank'] }], 'local')).toEqual([
    'local',
    'international',
    'Big Bank',
    'other',
  ]);
  expect(keys('CA', [{ banks: [] }])).toEqual(['local', 'international', 'other']);
  expect(keys('CA', undefined)).toEqual(['local', 'international', 'other']);
});

// Only the first two letters of the code are looked up. NG has an empty list, which stays empty;
// GB and the empty code have no entry and get the two general fields.
test.each([
  ['NGN', []],
  ['USD', ['routing_number']],
  ['CAD', ['interac_email', 'routing_number']],
  ['GBP', ['routing_number', 'swift_code']],
  ['', ['routing_number', 'swift_code']],
])('an account in "%s" also asks for %j', (code, names) => {
  expect(currencyFields(code).map(({ name }) => name)).toEqual(names);
});

describe('what has to be mended', () => {
  // The brackets, dot and ampersand are here on purpose: the pattern for bank names lets them
  // through, while the digit in 'Bank 1' fails.
  const good = {
    ...startForm({ country: 'NG' }, CURRENCIES),
    bank_name: 'ASO Savings (Loans) & Co.',
    account_number: '0123456789',
    account_name: 'Ada Obi',
  };

  test.each([
    [{}, {}],
    [{ bank_name: '  ', account_name: ' ' }, {}],
    [{ currency: '' }, { currency: 'Currency is required' }],
    [{ bank_name: 'Bank 1' }, { bank_name: 'Bank name should only contain letters and spaces' }],
    [{ bank_name: 'QuimbelSarnix Bank' }, { bank_name: "Bank name cannot contain 'quimbelsarnix'" }],
    [{ account_number: '12 34' }, { account_number: 'Account number should only contain digits' }],
    [
      { account_name: "Ada O'Bi" },
      { account_name: "Account holder's name should only contain letters and spaces" },
    ],
    [{ account_name: 'quimbel sarnix' }, {}],
  ])('%j', (change, mistakes) => {
    expect(validateForm({ ...good, ...change })).toEqual(mistakes);
  });

  test('a transfer from abroad needs an IBAN and an address', () => {
    // The city is filled in, so it is absent from the expected names, which must also come in this
    // order.
    const abroad = { ...good, is_international_transfer: true, city: 'Lagos' };
    expect(Object.keys(validateForm(abroad))).toEqual([
      'iban_number',
      'country_of_residence',
      'state',
      'zip_code',
      'address',
    ]);
  });
});
