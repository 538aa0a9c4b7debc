import { COUNTRIES, countryName, dialCode, isoFromCountry } from './countries';
import { COUNTRY_CURRENCIES } from './countryCurrencies';

test('countries are found by code and by name', () => {
  expect(['ng', 'ZZ', ' NG', undefined].map(countryName)).toEqual(['Nigeria', 'ZZ', ' NG', undefined]);
  expect(['us', 'aq', 'ZZ'].map(dialCode)).toEqual(['1', '', '']);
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

test('the first currency of a country is its default', () => {
  expect(['BT', 'SV', 'FR', 'BF'].map((code) => COUNTRY_CURRENCIES[code])).toEqual([
    ['INR', 'BTN'],
    ['SVC', 'USD'],
    undefined,
    ['XOF'],
  ]);
});
