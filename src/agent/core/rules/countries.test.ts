/*
 * Checks that countries are found by code and by name, that a typed phone number gets the right
 * calling code, and that the currencies of a country stand in the expected order. The phone cases
 * pass a bare calling code, so they test the dialling rules apart from the lookup of a country.
 */
import { COUNTRIES, countryName, dialCode, isoFromCountry, phoneFromAbroad } from './countries';
import { COUNTRY_CURRENCIES } from './countryCurrencies';

test('countries are found by code and by name', () => {
  expect(['ng', 'ZZ', ' NG', undefined].map(countryName)).toEqual(['Nigeria', 'ZZ', ' NG', undefined]);
  expect(['us', 'aq', 'ZZ'].map(dialCode)).toEqual(['1', '', '']);
  // A name must be given whole, so "Nig" finds nothing although Nigeria begins with it; case and
  // outer blanks do not matter.
  expect(['  nigeria ', 'ng', 'ÅLAND ISLANDS', 'ivory coast', 'Nig', ''].map(isoFromCountry)).toEqual([
    'NG',
    'NG',
    'AX',
    'CI',
    undefined,
    undefined,
  ]);
  expect(Object.keys(COUNTRIES)).toHaveLength(250);
});

// The seven digits of 2547123 are too few to hold a calling code, so 254 is put in front again;
// the twelve of 254712345678 are read as code and number.
test.each([
  ['0712 345 678', '254', '+254712345678'],
  ['254712345678', '254', '+254712345678'],
  ['00254712345678', '254', '+254712345678'],
  ['2547123', '254', '+2542547123'],
  ['+65 8123 4567', '65', '+6581234567'],
  ['006581234567', '65', '+6581234567'],
  ['+44 20 7946 0000', '65', '+442079460000'],
  ['49112345678', '49', '+4949112345678'],
  ['0712345678', '225', '+2250712345678'],
  ['(55) 99123-4567', '55', '+5555991234567'],
  ['5555991234567', '55', '+5555991234567'],
  ['628123456789', '62', '+628123456789'],
  ['0123', '', '+123'],
  ['+44 (0)20 7946 0000', '254', '+442079460000'],
  ['0080 123 456', '254', '+25480123456'],
  ['809 555 1234', '1809', '+18095551234'],
  ['1 829 555 1234', '1809', '+18295551234'],
  ['555 1234', '1809', '+18095551234'],
  ['9 518 1234', '5999', '+59995181234'],
])('%s in +%s is dialled %s', (typed, code, phone) => expect(phoneFromAbroad(typed, code)).toBe(phone));

test('the first currency of a country is its default', () => {
  expect(['BT', 'SV', 'FR', 'BF'].map((code) => COUNTRY_CURRENCIES[code])).toEqual([
    ['INR', 'BTN'],
    ['SVC', 'USD'],
    undefined,
    ['XOF'],
  ]);
});
