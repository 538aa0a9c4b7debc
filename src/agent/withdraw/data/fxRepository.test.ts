/*
 * Checks, against a faked back end, how the rates repository turns loosely typed answers into bars
 * and currency codes, and when it rejects instead of returning an empty list.
 */
import { AGENTS_SITE_URL } from '@/agent/core/data/clients';
import { answerWith } from '@/core/testing/backEnd';
import { fxRatesRepository } from './fxRepository';

beforeEach(() => {
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
});

test('a chart is read as far as it can be drawn', async () => {
  const sent = answerWith(() => ({
    body: {
      buyRates: [
        { time: '1000', open: null, high: '2', low: 1, close: '1.5' },
        null,
        { time: 2000, close: null },
        { close: 3 },
        { time: 3000, close: 0 },
        { time: 4000, close: '-1' },
      ],
    },
  }));
  // Only the first bar has both a time and a close above zero; its null open becomes the close,
  // 1.5. The absent sellRates give an empty list.
  expect(await fxRatesRepository.getChart('eur', '1h', 200)).toEqual({
    buy: [{ time: 1000, open: 1.5, high: 2, low: 1, close: 1.5 }],
    sell: [],
  });
  expect(sent[0]?.url).toBe(`${AGENTS_SITE_URL}/api/fx/chart-data?currency=EUR&interval=1h&limit=200`);
});

test('a currency is offered once, by its code', async () => {
  answerWith(() => ({ body: { currencies: ['eur', 'EUR', ' kes', '', null, 'USDC', 'NGN'] } }));
  // Trimming and upper-casing come before duplicates are removed, so 'eur' and 'EUR' become one.
  // USDC falls out because a code must have exactly three letters.
  expect(await fxRatesRepository.getCurrencies()).toEqual(['EUR', 'KES', 'NGN']);
});

test('a page in the place of an answer is a failure, and no empty list', async () => {
  answerWith(() => ({ body: '<html>' }));
  await expect(fxRatesRepository.getChart('EUR', '1h', 200)).rejects.toThrow();
  await expect(fxRatesRepository.getCurrencies()).rejects.toThrow();
  answerWith(() => ({ body: { currencies: 'none' } }));
  expect(await fxRatesRepository.getCurrencies()).toEqual([]);
});
