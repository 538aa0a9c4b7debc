/*
 * Covers the identity form from its field messages to the phone number that is sent, and the names
 * that countries give their identity number. The last test compares two separate lists of
 * countries, because the picker's label is what finds the name of the document.
 */
import { BANNED_COUNTRIES } from '@/ui/bannedCountries';
import { offeredCountries } from '@/ui/countries';
import { countryIDName, DEFAULT_ID_NAME, getNationalIdNameByCountry } from './countryIDName';
import { cleanPhone, EMPTY_KYC_FORM, phoneToSend, validateField, validateForm } from './kycForm';

test('the untouched form has a message for each field that a person fills', () => {
  // There is no entry for phone_code, which starts as "+1" and has no rule. The identity number's
  // message begins with the name passed in.
  expect(validateForm(EMPTY_KYC_FORM, DEFAULT_ID_NAME)).toEqual({
    address: 'Address must be at least 5 characters',
    city: 'City must be at least 2 characters',
    state: 'State must be at least 2 characters',
    country: 'Country is required',
    zip_code: 'Zip/Postal code must be at least 3 characters',
    national_id_number: 'National ID Number must be at least 3 characters',
    phone: 'Invalid Phone Number',
  });
});

// Six to fifteen digits pass, and a leading plus is not counted: the third row has fifteen digits
// and passes, the fourth has sixteen and fails.
test.each([
  ['12345', false],
  ['123456', true],
  ['+123456789012345', true],
  ['1234567890123456', false],
  ['++123456', false],
])('the phone number %s passes: %s', (phone, passes) => {
  expect(validateField('phone', phone, '') === undefined).toBe(passes);
});

// A text that begins with a plus keeps all its pluses, so "++44" stays as typed and is left for
// validateField to refuse.
test.each([
  ['(555) 010-2030', '5550102030'],
  ['555+010', '555010'],
  ['+44 7700', '+447700'],
  ['++44', '++44'],
])('of the typed %s stays %s', (typed, kept) => expect(cleanPhone(typed)).toBe(kept));

// Without a plus, the code is cut only from more than ten digits. "15550102030" has eleven and
// loses its 1; "4455501020" has ten and stays whole, though it begins with 44.
test.each([
  ['+2348012345678', '+234', '8012345678'],
  ['15550102030', '+1', '5550102030'],
  ['2015550102', '+1', '2015550102'],
  ['4455501020', '+44', '4455501020'],
  ['+5550102030', '', '5550102030'],
])('%s with the code "%s" is sent as %s', (phone, code, sent) => {
  expect(phoneToSend(phone, code)).toBe(sent);
});

test('the identity number is named after the country', () => {
  expect(countryIDName).toHaveLength(193);
  expect(getNationalIdNameByCountry('Nigeria')).toBe('National Identification Number (NIN)');
  expect(getNationalIdNameByCountry('Indonesia')).toMatch(/^ Resident/);
  // The lookup minds capitals, and a country it does not find gets the default name.
  expect(getNationalIdNameByCountry('nigeria')).toBe(DEFAULT_ID_NAME);
});

test('the picker speaks of countries by the names that have an identity document', () => {
  // A country spelled differently in the two lists would count as missing and push the number past
  // the expected one.
  const offered = new Set(offeredCountries.map(({ label }) => label));
  const missing = countryIDName.map(({ country }) => country).filter((country) => !offered.has(country));
  // Of the banned countries only North Korea has no document here.
  expect(missing).toHaveLength(BANNED_COUNTRIES.length - 1);
});
