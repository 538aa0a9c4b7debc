/*
 * Checks the pure functions that turn one offer draft into the next: typed amounts, the margin and
 * custom rate that follow each other, and what becomes of the prices when currency or side
 * changes. Drafts are chained as on the pricing step, the result of one call feeding the next, so
 * the order of calls within a test matters.
 */
import * as prices from './offerDraft';
import { NEW_OFFER, type OfferDraft, type P2PCurrencyOption } from './offerDraft';

/**
 * With one rate given, both sides trade at it; NGN gets two, so that a change of side shows.
 */
const currency = (code: string, buyRate: number, sellRate = buyRate): P2PCurrencyOption => ({
  code,
  name: code,
  label: code,
  buyRate,
  sellRate,
  overrideRate: null,
});
const NGN = currency('NGN', 1550, 1500);
/**
 * The changes are spread last, so a test can replace NGN with a currency of its own.
 */
const opened = (changes: Partial<OfferDraft>) =>
  prices.withPricesOpened({ ...NEW_OFFER, selectedCurrency: NGN, ...changes });

// Only the shown text is rounded: 1234.567 reads 1,234.57 while the amount keeps its third
// decimal.
test.each([
  ['12.3', 12.3, '12.3'],
  ['1550.5', 1550.5, '1,550.5'],
  ['1234.567', 1234.567, '1,234.57'],
  ['.', 0, ''],
])('%s as the total amount', (text, amount, written) => {
  const draft = prices.withAmount(opened({}), text);
  expect(draft).toMatchObject({ inputValue: text, amount });
  expect(prices.withWrittenAmount(draft)).toMatchObject({ inputValue: written, amount });
});

// 1550 at 5.01 % is 1627.655, rounded to 1627.66; back again, 1705 / 1550 is 1.1, a margin of 10.
// Without a digit the margin is 0, not the default 5.
test('margin and custom rate drive each other', () => {
  const stepped = prices.withSteppedMargin(opened({}), 0.01);
  expect(stepped).toMatchObject({ margin: 5.01, customRate: '1627.66' });
  const own = prices.withCustomRate(stepped, '1705');
  expect(own).toMatchObject({ margin: 10, customRate: '1705' });
  const none = prices.withCustomRate(own, '');
  expect([none.margin, prices.finalRate(none)]).toEqual([0, 1550]);
  const point = prices.withCustomRate(none, '.');
  expect([point.customRate, prices.finalRate(point)]).toEqual(['.', 1550]);
});

test('a margin counts once its field is left', () => {
  const typing = prices.withTypedMargin(opened({}), '7.5');
  expect([typing.margin, prices.shownMargin(typing)]).toEqual([5, '7.5']);
  expect(prices.withSettledMargin(typing)).toMatchObject({ margin: 7.5, customRate: '1666.25' });
  expect(prices.withSettledMargin(prices.withTypedMargin(typing, '7.456')).margin).toBe(7.46);
  const emptied = prices.withSettledMargin(prices.withTypedMargin(typing, ''));
  expect([emptied.margin, prices.shownMargin(emptied)]).toEqual([5, '5.00']);
});

// 1600.55 / 1500.1 gives 6.696 %, kept as 6.7; 1500.1 * 1.067 is then 1600.61, six cents above
// what was typed.
test('a custom rate shows the price that its margin makes of it', () => {
  const own = prices.withCustomRate(opened({ selectedCurrency: currency('NGN', 1500.1) }), '1600.55');
  expect([own.margin, own.customRate, prices.finalRate(own)]).toEqual([6.7, '1600.55', 1600.61]);
  expect(prices.withSettledRate(own).customRate).toBe('1600.61');
});

// 1627.55 comes to a margin of 5, which would give 1627.5 if worked out again. Hence toBe: the
// very same draft must come back.
test('a custom rate that was typed survives a margin field that was only looked at', () => {
  const own = prices.withCustomRate(opened({}), '1627.55');
  expect(prices.withSettledMargin(own)).toBe(own);
});

// The default limit is worth 10 USD: 15500 at 1550, 120 at 12. A typed limit stays, and so does
// the margin.
test('another currency takes nothing over from the last one', () => {
  const naira = prices.withMargin(opened({}), 10);
  expect([naira.rangeMin, naira.customRate]).toEqual([15500, '1705']);
  const cedi = prices.withPricesOpened({ ...naira, selectedCurrency: currency('GHS', 12) });
  expect([cedi.rangeMin, cedi.customRate, cedi.margin]).toEqual([120, '13.2', 10]);
  expect(prices.withPricesOpened({ ...naira, selectedCurrency: currency('USD', 1) }).rangeMin).toBeNull();
  const limited = prices.withLimit(naira, 'rangeMin', '20000');
  expect(prices.withPricesOpened({ ...limited, selectedCurrency: currency('GHS', 12) }).rangeMin).toBe(20000);
});

test('who turns from buying to selling pays the fee, at the other rate', () => {
  const buying = prices.withAmount(opened({}), '100');
  expect(prices.offerFee(buying)).toBe(0);
  const selling = prices.withPricesOpened({ ...buying, tradeType: 'sell' });
  expect(prices.offerFee(selling)).toBeCloseTo(1.99);
  expect(selling.rangeMin).toBe(15000);
});

// A base of 0 would divide to Infinity, so the margin stays as it was.
test('a currency without rates gives no endless figures', () => {
  const draft = prices.withCustomRate(opened({ selectedCurrency: currency('XXX', 0) }), '12');
  expect([draft.margin, prices.finalRate(draft)]).toEqual([5, '12']);
  expect(prices.withSteppedMargin(draft, 0.01)).toMatchObject({ margin: 5.01, customRate: '' });
});
