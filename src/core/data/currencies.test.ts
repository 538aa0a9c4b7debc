/*
 * Holds the currency table to exact counts and checks the labels made from it. Labels depend on
 * the order of the rows as well as their content, so a row that is added or moved can change the
 * results here.
 */
import { currencies } from './currencies';
import { codeOfLabel, distinctLabels, entityLabel, labelOfCode } from './currencyLabels';

test('the table is whole', () => {
  const distinct = (key: 'id' | 'entity' | 'alphabetic_code') =>
    new Set(currencies.map((row) => row[key])).size;
  const rowsOf = (code: string) => currencies.filter((row) => row.alphabetic_code === code).length;
  expect(currencies).toHaveLength(241);
  // Ids are unique across the 241 rows. With only 234 entities, some entity has several
  // currencies.
  expect([distinct('id'), distinct('entity'), distinct('alphabetic_code')]).toEqual([241, 234, 146]);
  expect([rowsOf('EUR'), rowsOf('USD')]).toEqual([35, 19]);
  expect(currencies.slice(-3).map(({ entity }) => entity)).toEqual(['ZIMBABWE', 'SYRIA', 'UKRAINE']);
});

test.each([
  ['EUR', 'EUR - Euro (ÅLAND ISLANDS)'],
  ['USD', 'USD - US Dollar (AMERICAN SAMOA)'],
  ['GBP', 'GBP - Pound Sterling (GUERNSEY)'],
  ['ZAR', 'ZAR - Rand (LESOTHO)'],
  ['INR', 'INR - Indian Rupee (BHUTAN)'],
  ['NGN', 'NGN - Naira (NIGERIA)'],
  ['KMF', 'KMF - Comorian Franc  (COMOROS (THE))'],
  ['UYW', 'UYW - Unidad Previsional (URUGUAY)'],
  ['USDT', ''],
  [undefined, ''],
])('%s is labelled "%s"', (code, label) => {
  // The first row with the code gives the country: EUR has 35 rows and is labelled after ÅLAND
  // ISLANDS.
  expect(labelOfCode(currencies, code)).toBe(label);
});

test('labels lead back to their codes, and each currency is offered once', () => {
  expect(currencies.every((row) => codeOfLabel(entityLabel(row)) === row.alphabetic_code)).toBe(true);
  // As many labels as codes: no code goes with two names.
  expect(distinctLabels(currencies)).toHaveLength(146);
  expect(distinctLabels(currencies)[0]).toBe('EUR - Euro');
});
