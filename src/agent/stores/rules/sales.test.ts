/*
 * Checks how sums by currency become one line, and how an answer with or without metrics becomes
 * the figures of a report. Answers pass through `readSales` first, so the figures are made from
 * what it returns.
 */
import { readSales } from '../data/records';
import { csvFileName, joinByCurrency, salesFigures } from './sales';

// An amount that cannot be read is dropped, so `{ USDq: undefined }` ends in the zero of the
// fallback. There 'NGNq' loses its q, while 'USDC' stays whole.
it.each([
  [{ USDq: 12.5, NGNq: '1000' }, 'USDq', '12.50 USDq · 1,000.00 NGNq'],
  [{ IDRq: '1500.4' }, 'USDq', '1,500 IDRq'],
  [{ USDq: undefined }, 'NGNq', '0.00 NGN'],
  [undefined, 'USDq', '0.00 USD'],
  [{}, 'USDC', '0.00 USDC'],
  [{}, 'IDRq', '0 IDR'],
])('writes %j as one line', (amounts, fallback, line) =>
  expect(joinByCurrency(amounts, fallback)).toBe(line),
);

it('names a file by its range', () => {
  expect([csvFileName('1d'), csvFileName(null)]).toEqual(['store-sales-1d.csv', 'store-sales-all.csv']);
});

const TOTALS = { settledCount: 1200, grossByCurrency: { USDq: 50 }, netByCurrency: { USDq: '40' } };

// Once metrics exist, a null map in them does not bring back the totals: net sales are 0.00 USD,
// not 40.00.
it.each([
  ['the totals without metrics', TOTALS, ['50.00 USDq', '40.00 USDq', '—', '1,200', '—'], undefined],
  [
    'the metrics where there are some',
    {
      ...TOTALS,
      metrics: {
        grossSalesByCurrency: { USDq: 60 },
        netSalesByCurrency: null,
        avgSaleByCurrency: { USDq: '20' },
        returnsByCurrency: { USDq: 5 },
        noOfSales: 3,
        noOfReturns: 1,
      },
    },
    ['60.00 USDq', '0.00 USD', '20.00 USDq', '3', '5.00 USDq'],
    '1 refund',
  ],
])('shows %s', (_name, answer, expected, returns) => {
  const figures = salesFigures(readSales(answer), 'USDq');
  expect(figures.map(({ figure }) => figure)).toEqual(expected);
  expect(figures.at(-1)).toMatchObject({ label: 'Returns', note: returns });
});
