/*
 * Checks the rules behind the card application: the form and its mistakes, the fields and passport
 * file that are sent, the wording of refusals and the link of the identity check. Most cases call
 * a plain function and compare the result. The expected texts and orders are exact, so a changed
 * message or a reordered list of required fields fails here.
 */
import { createHash } from 'node:crypto';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { HttpFailure } from '@/core/http/HttpFailure';
import { occupationOptions } from '../data/occupationOptions';
import { VirtualCardValidationError } from '../data/VirtualCardValidationError';
import { applicationFields, checkThatReturns, passportFile, refusalText } from './virtualCardApplication';
import { typedWholeDollars, startForm, validateForm } from './virtualCardForm';
import { SUPPORTED_COUNTRIES_VIRTUAL_CARD, supportedCountries } from './virtualCardSettings';

/**
 * Builds a refusal as the server would send it: status 422 with the given body. The failure's own
 * message stays empty, so a text in the result comes from the body or from a fallback.
 */
const refused = (data: unknown) =>
  new VirtualCardValidationError(
    new HttpFailure('', { response: { status: 422, statusText: '', headers: {}, data } }),
  );

test('the occupations are those of the issuer, in its order', () => {
  // One line for each entry in list order, so the digest below changes with a value, a label or
  // the order.
  const rows = occupationOptions.map(({ value, label }) => `${value}\t${label}\n`).join('');
  expect(occupationOptions).toHaveLength(844);
  expect(createHash('sha256').update(rows).digest('hex')).toMatch(/^0770158cc2597109/);
});

test('every country of the issuer can be chosen', () => {
  // The filter silently drops a code that has no offered country, so the length is checked on both
  // lists.
  expect(supportedCountries).toHaveLength(52);
  expect(SUPPORTED_COUNTRIES_VIRTUAL_CARD).toHaveLength(52);
});

test('a form starts with what is known, and says what is missing', () => {
  const form = startForm({ first_name: 'Ada', email: 'ada@example.com' } as Parameters<typeof startForm>[0]);
  expect(form.nameOnCard).toBe('Ada');
  // Of the 15 required fields, first name, name on card and email are filled from the user, which
  // leaves 12.
  expect(Object.keys(validateForm(form, true))).toHaveLength(12);
  // The same text goes into every field and has the shape of an email address, so that the email
  // check passes too.
  const full = Object.fromEntries(Object.keys(form).map((field) => [field, 'x@y.z'])) as typeof form;
  expect(validateForm({ ...full, middleName: '', occupationValue: '' }, true)).toEqual({});
  // An email of blanks is first noted as required, then overwritten by the format message, because
  // it isn't the empty string.
  expect(validateForm({ ...full, city: '  ', email: '  ' }, false)).toEqual({
    city: 'City is required',
    email: 'Please enter a valid email address',
    passportImage: 'Passport bio page is required',
  });
  expect(validateForm({ ...full, email: `${'a'.repeat(250)}@x.yz` }, true)).toHaveProperty('email');
  // Object keys keep the order in which they were set, so this proves the order of the screen.
  expect(Object.keys(validateForm({ ...full, email: 'ada@example', city: '' }, true))).toEqual([
    'email',
    'city',
  ]);
});

// Only digits survive: the point in '1000.50' is dropped, which gives 100050, not 1000. Leading
// zeros stay and are counted in the grouping.
test.each([
  ['', ''],
  ['1000.50', '100,050'],
  ['$12,345', '12,345'],
  ['0012', '0,012'],
])('%j typed as a sum shows %j', (typed, shown) => {
  expect(typedWholeDollars(typed)).toBe(shown);
});

test('an application falls back on what it has', () => {
  // The calling code, the occupation's code and the country's code are all empty here, so each
  // fallback is used.
  const form = { ...startForm(null), annualSalary: '1,100,000', phoneCallingCode: '', country: 'Kenya' };
  expect(Object.fromEntries(applicationFields({ ...form, occupation: 'Baker' }))).toMatchObject({
    annual_salary: '1100000',
    phone_code: '+1',
    occupation: 'Baker',
    country_of_issue: 'Kenya',
  });
});

// The type repeats the text after the last dot, in its own case. Without a name, the last part of
// the uri serves as the name.
test.each([
  ['page.jpg', 'page.jpg', 'image/jpg'],
  ['scan.of.PNG', 'scan.of.PNG', 'image/PNG'],
  ['', '7f3a', 'image/jpeg'],
])('a passport named %j goes out as %s, %s', (picked, name, contentType) => {
  const uri = 'file:///cache/7f3a';
  expect(passportFile({ uri, name: picked })).toEqual({ uri, name, contentType });
});

// The cases run from field errors to an empty body: field names lose their prefix and underscores,
// a plain text stands alone, and an empty errors object gives way to the next text.
test.each([
  [
    refused({ errors: { 'card_account.date_of_birth': ['is wrong', 'is missing'], city: 'is short' } }),
    'Validation failed:\n\ndate of birth: is wrong, is missing\ncity: is short',
  ],
  [refused({ message: 'No passport' }), 'Validation failed:\n\nmessage: No passport'],
  [refused({ errors: 'Come back later' }), 'Come back later'],
  [refused({ errors: {}, error: 'Paused' }), 'Paused'],
  [refused(undefined), 'Validation failed. Please check all required fields.'],
  [refused('<html>'), 'Validation failed. Please check all required fields.'],
  [
    new HttpFailure('', { response: { status: 500, statusText: '', headers: {}, data: {} } }),
    'An error occurred while submitting your application.',
  ],
])('%j reads %j', (failure, text) => {
  expect(refusalText(failure)).toBe(text);
});

test('a lost answer, a page in its place or a server in trouble is no refusal', () => {
  const page = new NormalizedError({ code: 'UNREADABLE_ANSWER', message: '', status: 200 });
  const broken = new HttpFailure('', { response: { status: 500, statusText: '', headers: {}, data: {} } });
  // The message mentions a network on purpose: a 422 is still a definite refusal, whatever its
  // words.
  const refusal = refused({ message: 'No network known' });
  const failures = [new HttpFailure('Check your network'), page, broken, refusal];
  expect(failures.map((failure) => mayBeCarriedOut(failure))).toEqual([true, true, true, false]);
});

test('an identity check leads back into the app, and keeps all else', () => {
  // The first redirect is replaced where it stands, the second is dropped and lang stays. The old
  // first target is handed back decoded.
  expect(
    checkThatReturns('https://check.test/a?redirect=https%3A%2F%2Fx.test%2F&lang=en&redirect=b'),
  ).toEqual({
    address: 'https://check.test/a?redirect=quimbelsarnix%3A%2F%2Fkyc-complete&lang=en',
    redirectUrl: 'https://x.test/',
  });
  expect(checkThatReturns('https://check.test/?lang=en')).toEqual({
    address: 'https://check.test/?lang=en&redirect=quimbelsarnix%3A%2F%2Fkyc-complete',
    redirectUrl: null,
  });
  // A text that is no absolute address throws instead of being opened.
  expect(() => checkThatReturns('check')).toThrow();
});
