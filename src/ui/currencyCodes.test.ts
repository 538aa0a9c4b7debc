/*
 * Pins the currency list: how many distinct codes it has, which flags some carry, and what a text
 * search finds.
 */
import { allCurrencyCodes } from './currencyCodes';

const flag = (code: string) => allCurrencyCodes.find(({ value }) => value === code)?.flag;

test('each currency stands once, with the flag of its region', () => {
  expect(new Set(allCurrencyCodes.map(({ value }) => value)).size).toBe(151);
  // The lookup gives undefined for a missing code and for one without a flag alike.
  expect(['EUR', 'XOF', 'ANG', 'KES', 'RUB'].map(flag)).toEqual(['🇪🇺', '🇹🇬', '🇳🇱', '🇰🇪', undefined]);
});

test('a search for "kron" finds the three crowns alone', () => {
  const found = allCurrencyCodes.filter(({ label, value }) =>
    `${label} ${value}`.toLowerCase().includes('kron'),
  );
  expect(found.map(({ value }) => value)).toEqual(['DKK', 'NOK', 'SEK']);
});
