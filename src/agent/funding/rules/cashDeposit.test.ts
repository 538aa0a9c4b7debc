/*
 * Checks the rules of the cash deposit: the form and its limits, what the partner receives,
 * conversion to and from local money, the texts of failures, and the filling of the form from
 * known details. The form cases start from one valid form and change only the fields named in
 * their row, so a problem can be traced to that change.
 */
import { cashFailure, cashInUsd, cashLimits, cashOrderAmount } from './cashAmount';
import { depositPrefill, lateDetails } from './depositPrefill';
import { cashLocalCurrency, cashLocalLimits, cashLocalToUsd, formatLocalCash } from './localCash';
import { moneygramKyc, validateMoneygram, type MoneygramForm } from './moneygramForm';

/**
 * A fixed day keeps the age check from depending on when the tests run: somebody born on
 * 2010-01-01 is 16 on it.
 */
const NOW = new Date(2026, 0, 15);
/**
 * The blank state and the empty email are meant to pass the checks and yet be left out of what the
 * partner gets.
 */
const form: MoneygramForm = {
  firstName: 'Ada',
  lastName: 'Obi',
  phone: '+15551234567',
  birthDate: '1990-05-01',
  address: '1 Main St',
  city: 'Austin',
  postalCode: '78701',
  country: 'us',
  state: ' ',
  email: '',
};

// Both limits belong to the range: 15 and 2500 pass, 14.99 does not. NaN, an amount that could not
// be read, gets the same message.
test.each<[Partial<MoneygramForm>, number, object]>([
  [{}, 15, {}],
  [{}, 2500, {}],
  [{}, 14.99, { amount: 'Enter between $15 and $2,500.' }],
  [{}, NaN, { amount: 'Enter between $15 and $2,500.' }],
  [
    { firstName: ' ', lastName: 'X1' },
    15,
    { firstName: 'First name is required.', lastName: 'Enter a valid last name.' },
  ],
  [{ birthDate: '2010-01-01' }, 15, { birthDate: 'You must be at least 18.' }],
  [{ phone: '+1 555 123 4567' }, 15, { phone: 'Enter your phone with country code, e.g. +15551234567.' }],
  [{ email: 'ada@' }, 15, { email: 'Enter a valid email.' }],
])('the cash form with %j and $%s', (fields, usd, problems) => {
  expect(validateMoneygram({ ...form, ...fields }, usd, true, NOW)).toEqual(problems);
});

test('the partner gets what was given and nothing else', () => {
  // The zero after the country code is dropped: +44 0 2079460000 becomes +442079460000.
  const kyc = moneygramKyc({ ...form, phone: '+4402079460000' });
  expect(kyc).toMatchObject({
    first_name: 'Ada',
    mobile_number: '+442079460000',
    address_country_code: 'US',
  });
  // A partial match says nothing about extra fields, so their absence is checked separately.
  expect(kyc).not.toHaveProperty('state_or_province');
  expect(kyc).not.toHaveProperty('email_address');
});

test('limits in local money lie within those in dollars', () => {
  // The minimum is rounded up and the maximum down: 15 × 1234.567 = 18518.505 becomes 18518.51.
  // Without decimals, the next line gets 18519, and 20 × 1234.567 = 24691.34 becomes 24691.
  expect(cashLocalLimits(15, 2500, 1234.567, 2)).toEqual({ min: 18518.51, max: 3086417.5 });
  expect(cashLocalLimits(15, 20, 1234.567, 0)).toEqual({ min: 18519, max: 24691 });
  // 1000 / 1600 = 0.625 is rounded to cents as 0.63.
  expect([cashLocalToUsd(1000, 1600), cashLocalCurrency('usdc'), cashLocalCurrency('ngn')]).toEqual([
    0.63,
    undefined,
    'NGN',
  ]);
  expect([formatLocalCash(24007.5, 'NGN', 2), formatLocalCash(1500, 'UGX', 0)]).toEqual([
    '24,007.50 NGN',
    '1,500 UGX',
  ]);
  const rand = { currency: 'ZAR', perUsd: 18.5, decimals: 2 };
  expect(cashLimits(2500, rand)).toEqual({ min: 277.5, max: 46250, shown: ['277.50 ZAR', '46,250.00 ZAR'] });
  // The minimum survives the way back: 277.5 / 18.5 = 15. Cents are written only when local money
  // is involved.
  expect([cashInUsd('277.5', rand), cashOrderAmount(15, rand), cashOrderAmount(15)]).toEqual([
    15,
    '15.00',
    '15',
  ]);
});

// A status of 401 decides whatever the message says, while a message about signing needs no
// status.
test.each([
  [{ status: 401, message: 'x' }, /switched on/],
  [{ message: 'Signing key missing' }, /switched on/],
  [{ status: 422, message: 'Too much' }, /^Too much$/],
  [undefined, /^Something went wrong/],
])('the failure %j is told', (failure, told) => expect(cashFailure(failure)).toMatch(told));

// A local number loses its leading zero before the code is added, and one that already has a plus
// ignores the code. An empty last name falls back to that of the user.
test.each([
  [{ phone: '5551234567', phone_code: '+1' }, { phone: '+15551234567' }],
  [{ phone: '08012345678', phone_code: '+234' }, { phone: '+2348012345678' }],
  [{ phone: '+44123', phone_code: '234' }, { phone: '+44123' }],
  [{ phone: 5551234567 }, { phone: '+5551234567' }],
  [
    { country: 'nigeria', date_of_birth: '1990-05-01T00:00:00Z' },
    { country: 'NG', birthDate: '1990-05-01' },
  ],
  [
    { first_name: 'Adaeze', last_name: '' },
    { firstName: 'Adaeze', lastName: 'Obi', email: 'ada@x.io' },
  ],
  [undefined, { firstName: 'Ada', phone: '', country: undefined }],
])('what is known as %j fills the form', (kyc, filled) => {
  const user = { first_name: 'Ada', last_name: 'Obi', email: 'ada@x.io' };
  expect(depositPrefill(user, kyc)).toMatchObject(filled);
});

const HOME = { city: 'Nairobi', state: '', postalCode: '00100', country: 'KE' };
// Late details never replace what was typed. An address counts as begun once its city is filled,
// and Dallas then keeps Nairobi's details out. A different country chosen in the form does the
// same.
test.each([
  [
    'what is empty',
    { firstName: 'Ada', phone: '', ...HOME, city: '' },
    { phone: '+254712', city: 'Nairobi' },
  ],
  [
    'no address that was begun',
    { firstName: '', phone: '+1', ...HOME, city: 'Dallas' },
    { firstName: 'Adaeze' },
  ],
  [
    'a country that nobody has chosen',
    { firstName: 'Ada', phone: '+1', ...HOME, country: '' },
    { country: 'KE' },
  ],
  [
    'no country above another address',
    { firstName: 'Ada', phone: '+1', city: 'Dallas', postalCode: '', country: '' },
    {},
  ],
  ['none of another country', { firstName: 'Ada', phone: '+1', city: '', postalCode: '', country: 'US' }, {}],
])('details that come late fill %s', (_what, form, filled) =>
  expect(lateDetails<object>(form, { firstName: 'Adaeze', phone: '+254712', ...HOME })).toEqual(filled),
);
