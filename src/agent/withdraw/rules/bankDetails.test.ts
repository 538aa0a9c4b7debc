/*
 * Follows a bank form from the corridor's schema to the record for the partner. `corridorFields`
 * turns a schema into extras, state options and allowed keys; validation and `bankDestination`
 * then read the typed details against that result. The small builders below nest the schema parts
 * and fill in blank details, so a test spells out just the fields it is about.
 */
import {
  emptyBankDetails,
  recipientLabel,
  sanitizeBankField,
  validateBankDetails,
  type BankDetails,
  type BankField,
} from './bankDetails';
import { bankDestination, dropEmpty, pickAllowed } from './bankDestination';
import { corridorFields, humanizeField } from './corridorFields';
import { validDob } from './payoutFields';

type Fields = Record<string, object>;

/**
 * Requires each property it is given, unless the test passes its own list.
 */
const group = (properties: Fields, required: string[] = Object.keys(properties)) => ({
  properties,
  required,
});

const schema = (payout: object | undefined, beneficiary?: object) => ({
  properties: {
    destination: { properties: { payout_instrument: payout, beneficiary_info: beneficiary } },
  },
});

/**
 * The blank form turns `us` into `US`, but fields passed here go in as they are, so a test has to
 * write `KE` in capitals.
 */
const details = (fields: Partial<BankDetails>): BankDetails => ({ ...emptyBankDetails('us'), ...fields });

// Known abbreviations become capitals, other words get a capital first letter, and letters that
// are capitals already stay so.
test.each([
  ['bank_code', 'Bank Code'],
  ['iban', 'IBAN'],
  ['beneficiary_id_type', 'Beneficiary ID Type'],
  ['mobile-money', 'Mobile Money'],
  ['MOBILE_MONEY', 'MOBILE MONEY'],
])('%s reads %s', (key, words) => expect(humanizeField(key)).toBe(words));

test('a schema becomes what the form asks for', () => {
  const corridor = corridorFields(
    schema(
      group(
        {
          account_number: {},
          bank_code: { type: 'integer', title: '' },
          wallet: { type: 'object' },
          network: { title: 'Network', enum: ['m_pesa', 7] },
        },
        ['bank_code'],
      ),
      group({
        beneficiary_address: {
          properties: { state_province: { enum: [] } },
          allOf: [
            { then: {} },
            {
              then: {
                properties: { state_province: { enum: ['Lagos', { value: 'Kano' }, { code: 'OY' }, 4, {}] } },
              },
            },
          ],
        },
      }),
    ),
  );
  // `account_number` has a standard field and `wallet` is an object, so neither becomes an extra.
  // The empty title gives way to the humanized key, and the number 7 turns into text.
  expect(corridor.extras).toEqual([
    { key: 'bank_code', label: 'Bank Code', type: 'integer', required: true, group: 'payout' },
    {
      key: 'network',
      label: 'Network',
      type: 'string',
      required: false,
      enum: ['m_pesa', '7'],
      group: 'payout',
    },
  ]);
  // The direct `enum` is empty, so the states come from the second `then`: plain text, a `value`
  // or a `code` counts, while 4 and `{}` are skipped.
  expect(corridor.stateOptions).toEqual(['Lagos', 'Kano', 'OY']);
  expect(corridor.benAllowed).toEqual(new Set(['beneficiary_address']));
});

// The phone number has 18 digits typed and keeps 15 after its plus sign. Only the holder's name
// has its run of spaces collapsed, and the space at the end of the postal code stays until
// `bankDestination` trims it.
test.each<[BankField, string, string]>([
  ['accountNumber', 'gb 12-ab', 'GB12AB'],
  ['phone', ' +1 (555) 123 4567 8901 234', '+155512345678901'],
  ['accountHolderName', 'Ada   <b>Obi', 'Ada bObi'],
  ['postalCode', 'sw1a-1aa *', 'SW1A-1AA '],
  ['stateProvince', 'New  York<', 'New  York'],
])('%s keeps of "%s" "%s"', (field, typed, kept) => expect(sanitizeBankField(field, typed)).toBe(kept));

// Today is 15 June 2026 here, since months count from 0. Someone born on 2008-06-14 turned 18
// yesterday, and on 2008-06-16 turns 18 tomorrow. At the other end 119 years pass and 120 don't.
// The year 0050 must fail, although `Date` reads a numeric year 50 as 1950.
test.each([
  ['1990-02-30', false],
  ['0050-01-01', false],
  ['2027-01-01', false],
  ['1906-06-14', false],
  ['1906-06-16', true],
  ['2008-06-16', false],
  ['2008-06-14', true],
  ['1990-2-3', false],
])('born on %s is an adult today: %s', (date, isAdult) =>
  expect(validDob(date, new Date(2026, 5, 15, 12))).toBe(isAdult),
);

test('without a schema a bank still needs a name and a number, and what is filled must fit', () => {
  const open = corridorFields();
  // The order of the keys counts in this comparison: it is the order of the fields in the form.
  expect(Object.keys(validateBankDetails(details({}), open))).toEqual(['accountHolderName', 'accountNumber']);
  const filled = {
    accountHolderName: 'Ada',
    accountNumber: '123',
    routingNumber: '12345678',
    swiftCode: 'BOFAUS3NX',
    phone: '12345',
  };
  expect(validateBankDetails(details(filled), open)).toEqual({
    accountNumber: 'That account number looks too short.',
    routingNumber: 'US routing numbers are 9 digits.',
    swiftCode: 'A SWIFT/BIC code is 8 or 11 letters and digits, e.g. BOFAUS3N.',
    phone: 'Phone numbers are 6 to 15 digits.',
  });
  // The routing number still has 8 digits, but the rule of 9 holds for the US alone. An empty
  // phone number passes because nothing requires it.
  const abroad = details({
    ...filled,
    accountNumber: '1234',
    swiftCode: 'BOFAUS3N',
    phone: '',
    country: 'KE',
  });
  expect(validateBankDetails(abroad, open)).toEqual({});
});

test('a schema that names nothing, or requires nothing, still asks for the account', () => {
  const missing = ['accountHolderName', 'accountNumber'];
  const named = { account_holder_name: {}, account_number: {} };
  // No properties, empty ones, no `required`, and a `required` that isn't a list: each must fall
  // back to the same two fields.
  for (const payout of [{}, { properties: {} }, { properties: named }, { properties: named, required: {} }]) {
    const corridor = corridorFields(schema(payout, { properties: {} }));
    expect(Object.keys(validateBankDetails(details({}), corridor))).toEqual(missing);
  }
});

test('what a corridor requires is asked for by name', () => {
  const corridor = corridorFields(
    schema(
      group({ bank_code: {} }),
      group({
        beneficiary_name: {},
        beneficiary_dob: {},
        beneficiary_address: {},
        beneficiary_phone_number: {},
      }),
    ),
  );
  // The holder's name satisfies `beneficiary_name`. No account number is asked for, as this schema
  // names other payout fields but not that one, and a lone space counts as missing.
  expect(
    validateBankDetails(details({ accountHolderName: 'Ada', extras: { bank_code: ' ' } }), corridor),
  ).toEqual({
    dob: 'Enter a valid date of birth (18 or older).',
    phone: 'Enter a phone number.',
    street: 'Enter the street address.',
    city: 'Enter the city.',
    postalCode: 'Enter the postal code.',
    bank_code: 'Enter bank code.',
  });
});

test('a destination carries what the corridor takes, and nothing empty', () => {
  const facts = { dialCode: '254', profileName: 'Ada Obi' };
  // With no name typed, the profile's name is used. The blank phone number disappears, and the
  // address survives because of its country.
  expect(bankDestination(details({ country: 'KE' }), corridorFields(), facts)).toEqual({
    payout_instrument: {},
    beneficiary_info: { beneficiary_name: 'Ada Obi', beneficiary_address: { country: 'KE' } },
  });
  const corridor = corridorFields(
    schema(group({ network: {} }), group({ beneficiary_name: {}, beneficiary_phone_number: {} })),
  );
  // `old` is no extra of this corridor, so its value stays behind. The address goes too, country
  // included, since the schema doesn't list it.
  const typed = details({
    accountHolderName: ' Joe Ray ',
    phone: '712345678',
    extras: { network: ' x ', old: 'y' },
  });
  expect(bankDestination(typed, corridor, facts)).toEqual({
    payout_instrument: { network: 'x' },
    beneficiary_info: { beneficiary_name: 'Joe Ray', beneficiary_phone_number: '+254712345678' },
  });
});

test('empty members go at any depth, and a schema that names nothing limits nothing', () => {
  // 0 is a value and stays. `c` goes once its only member is dropped, but a list is kept whole,
  // even with an empty text in it.
  expect(dropEmpty({ a: '', b: 0, c: { d: null }, e: { f: [''] } })).toEqual({ b: 0, e: { f: [''] } });
  expect(pickAllowed({ a: 1 }, new Set())).toEqual({ a: 1 });
  expect(pickAllowed({ a: 1, b: 2 }, new Set(['b']))).toEqual({ b: 2 });
});

test('a saved recipient is named by the person, the holder or the bank', () => {
  expect(recipientLabel(details({ firstName: 'Ada', accountHolderName: 'X' }))).toBe('Ada');
  expect(recipientLabel(details({ accountHolderName: ' Joe ' }))).toBe('Joe');
  expect(recipientLabel(details({ bankName: 'First' }))).toBe('First');
  // Undefined instead of an empty text lets callers supply their own fallback with `??`.
  expect(recipientLabel(details({}))).toBeUndefined();
});
