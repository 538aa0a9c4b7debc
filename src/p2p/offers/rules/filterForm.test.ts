/*
 * Checks the price lines shown for a currency, where a parallel rate of 0 adds no line, and the
 * amount that a search is given.
 */
import { readCurrency } from '../../data/marketRecords';
import { priceLines, searchedAmount } from './filterForm';

test.each([
  [{}, ['Avg. USD Market Price: 1650']],
  [{ externalRates: [{ overrideRate: 0 }] }, ['Avg. USD Market Price: 1650']],
  [
    { externalRates: [{ overrideRate: '1700.5' }] },
    ['Avg. USD Market Price: 1650', 'Parallel Price: 1700.5'],
  ],
])('a currency with %j shows %j', (fields, lines) => {
  expect(priceLines(readCurrency({ name: 'Naira', code: 'NGN', rateToUsd: 1650, ...fields }))).toEqual(lines);
});

test('an amount goes on as typed, and anything else as 0', () => {
  // A lone point is no number, so it becomes 0 like letters do.
  expect(['12.5', 'abc', '', '.'].map(searchedAmount)).toEqual(['12.5', 0, 0, 0]);
});
