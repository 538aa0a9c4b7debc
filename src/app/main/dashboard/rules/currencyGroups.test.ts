/*
 * Runs the grouping, the search and the short labels on the app's own currency list, so the
 * expected counts and names change with that list.
 */
import { currencies } from '@/core/data/currencies';
import { entityLabel } from '@/core/data/currencyLabels';
import { getDisplayLabel, groupCurrencies, openedBySearch, searchGroups } from './currencyGroups';

const groups = groupCurrencies(currencies.map(entityLabel));
const group = (code: string) => groups.find((entry) => entry.code === code);
const codes = (search: string) => searchGroups(groups, search).map(({ code }) => code);

test('each code is one group, in the order of the alphabet, with who uses it', () => {
  expect(groups.slice(0, 3).map(({ code }) => code)).toEqual(['AED', 'ALL', 'AMD']);
  expect(group('EUR')?.options).toHaveLength(35);
  expect(group('INR')?.options.map(({ country }) => country)).toEqual(['BHUTAN', 'INDIA']);
  expect(group('EUR')?.options.find(({ fullLabel }) => fullLabel.includes('HOLY SEE'))).toMatchObject({
    country: '',
    label: 'Euro (HOLY SEE (THE))',
  });
  expect(group('BSD')?.label).toBe('Bahamian Dollar (BAHAMAS (THE))');
});

// "holy see" finds nothing because its label ends in nested parentheses: no country is read from
// it, and the search does not look at fullLabel. "ngn " fails on its last space, which is trimmed
// just for the test of a blank search.
test.each([
  ['holy see', []],
  ['euro', ['EUR']],
  ['nigeria', ['NGN']],
  ['ngn ', []],
])('a search for "%s" finds %j', (search, found) => {
  expect(codes(search)).toEqual(found);
});

test('a search of two characters opens what it found, a shorter one leaves all as it was', () => {
  const opened = new Set(['USD']);
  expect(openedBySearch(searchGroups(groups, 'e'), 'e', opened)).toBe(opened);
  expect([...openedBySearch(searchGroups(groups, 'eu'), 'eu', opened)]).toContain('EUR');
  // The new set replaces the earlier one, so USD is closed again, and what "naira" finds has no
  // second option to open.
  expect([...openedBySearch(searchGroups(groups, 'naira'), 'naira', opened)]).toEqual([]);
});

test.each([
  ['NGN - Naira (NIGERIA)', '🇳🇬 NGN - Naira'],
  ['SRD - Surinam Dollar (SURINAME)', 'SRD - Surinam Dollar'],
  ['', ''],
  ['USD', 'USD'],
])('"%s" is shown as "%s"', (value, shown) => {
  expect(getDisplayLabel(value)).toBe(shown);
});
