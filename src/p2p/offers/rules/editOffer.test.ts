/*
 * Checks how an edited offer gets its price and what is finally sent. Records built by one helper
 * go through editsOf into form state; typing, stepping or choosing a mode gives new state, and
 * editRequest or latestRequest turns that into a request. Later cases bring in a newer record,
 * from a moved market, a change made elsewhere or a trade that has begun, and check which values
 * survive. Most expected prices start from a buy rate of 1500.
 */
import { readOfferDetail, type OfferDetail } from '../../data/offerRecords';
import {
  choosePriceMode,
  editedRate,
  editRequest,
  editsOf,
  finalRate,
  formatInputValue,
  isEngaged,
  isLockedMeanwhile,
  keepEdits,
  latestRequest,
  pricedAs,
  settleMargin,
  settleRate,
  stepMargin,
  typeCustomRate,
  typeMargin,
  type OfferEdits,
} from './editOffer';

/**
 * Overrides replace whole top-level fields, so a case that passes its own fiatCurrency loses the
 * other rates of the default one. Numbers and numeric strings are mixed on purpose of the checks
 * below, which compare the stored form too.
 */
const offer = (fields: object = {}) =>
  readOfferDetail({
    id: 7,
    offerTypeField: 'buy',
    fiatCurrency: { code: 'NGN', buyRate: '1500', sellRate: 1600, rateToUsd: 1550 },
    isFixedPrice: false,
    margin: '0',
    amount: 200,
    availableAmount: 200,
    rangeMin: '5000.0',
    rangeMax: 90_000,
    offerTerms: 'Be quick',
    ...fields,
  });

// A side rate of 0 counts as missing and gives way to rateToUsd, as does an unknown side. Market
// rates keep the form of the record, hence '1550' as a string, while a fixed price comes back as a
// number.
test.each([
  [{}, '1500'],
  [{ offerTypeField: 'sell' }, 1600],
  [{ offerTypeField: 'sell', fiatCurrency: { code: 'NGN', sellRate: 0, rateToUsd: '1550' } }, '1550'],
  [{ offerTypeField: undefined }, 1550],
  [{ isFixedPrice: true, fixedPrice: '1490' }, 1490],
  [{ fiatCurrency: { code: 'NGN' } }, 0],
])('the base rate with %j is %j', (fields, rate) => {
  expect(editedRate(offer(fields))).toBe(rate);
});

test('margin and custom rate follow each other', () => {
  const fixed = offer({ isFixedPrice: true, fixedPrice: 1500, margin: 2 });
  expect(editsOf(fixed)).toMatchObject({ marginText: '2.00', customRate: '1530.00' });
  // (1650 - 1500) / 1500 is 10 percent. An emptied field in the next cases is no number, so the
  // margin of 2 stays in force while the field itself stays empty.
  expect(typeCustomRate(fixed, editsOf(fixed), '1650')).toMatchObject({ margin: 10, marginText: '10.00' });
  expect(typeCustomRate(fixed, editsOf(fixed), '')).toMatchObject({ margin: 2, customRate: '' });
  expect(typeMargin(fixed, editsOf(fixed), '')).toMatchObject({ margin: 2, marginText: '' });
  const cleared = typeMargin(fixed, editsOf(fixed), '');
  const typed = typeMargin(fixed, cleared, '7.5');
  expect(typed).toMatchObject({ margin: 7.5, marginText: '7.5', customRate: '1612.50' });
  expect(settleMargin(typed).marginText).toBe('7.50');
  // 1500 plus 7.125 percent is 1606.875, which rounds up to 1606.88. The typed margin keeps its
  // third decimal.
  expect(typeMargin(fixed, typed, '7.125')).toMatchObject({ margin: 7.125, customRate: '1606.88' });
  // A step starts from the text in the field, not from the margin in force: the cleared field
  // counts as 0, so the result is -0.01 and not 1.99.
  expect(stepMargin(fixed, cleared, -0.01)).toMatchObject({ margin: -0.01, marginText: '-0.01' });
});

test('a custom rate shows the price that its margin makes of it', () => {
  // 1600.55 lies 6.7033 percent above 1500. The margin is rounded to 6.7, and 1500 plus 6.7
  // percent is 1600.50, the price that settleRate then puts in the field.
  const typed = typeCustomRate(offer(), editsOf(offer()), '1600.55');
  expect([typed.customRate, typed.margin, finalRate(offer(), typed)]).toEqual(['1600.55', 6.7, '1600.50']);
  expect(settleRate(offer(), typed)).toMatchObject({ customRate: '1600.50', margin: 6.7 });
});

test('a fixed price that is given up shows the market price that will be published, and comes back', () => {
  const fixed = offer({ isFixedPrice: true, fixedPrice: 1000, margin: 2 });
  const onMarket = choosePriceMode(fixed, editsOf(fixed), false);
  expect(onMarket).toMatchObject({ isFixedPrice: false, margin: 2, customRate: '1530.00' });
  // The record still says that its price is fixed, so pricedAs has to switch it to the market
  // first. Measured against the fixed 1000, 1650 would be a margin of 65 instead of 10.
  expect(typeCustomRate(pricedAs(fixed, onMarket), onMarket, '1650').margin).toBe(10);
  expect(choosePriceMode(fixed, onMarket, true).customRate).toBe('1020.00');
  expect(choosePriceMode(offer(), editsOf(offer()), true).customRate).toBe('1500.00');
});

test('without a base rate a custom rate sets no margin', () => {
  // With a base of 0 there is nothing to divide by, so marginOf gives nothing and the old margin
  // stays beside the typed text.
  const unpriced = offer({ fiatCurrency: { code: 'NGN' } });
  expect(typeCustomRate(unpriced, editsOf(unpriced), '1650')).toMatchObject({
    margin: 0,
    customRate: '1650',
  });
});

test('everything is sent, and what nobody touched as it came', () => {
  // The lower limit shows as 5000 but goes back as the stored '5000.0', because both read the same
  // once formatted. The emptied limit further down is a change and is sent as 0.
  expect(editRequest(offer(), { ...editsOf(offer()), terms: 'Be kind' })).toEqual({
    offer_id: 7,
    margin: 0,
    range_min: '5000.0',
    range_max: 90_000,
    offer_terms: 'Be kind',
    fixed_price: '1500',
    is_fixed_price: false,
    amount: 200,
  });
  const edits = { ...editsOf(offer()), minText: '', maxText: '95000.5' };
  expect(editRequest(offer(), edits)).toMatchObject({ range_min: 0, range_max: 95_000.5 });
});

test('a newer record leaves what was typed alone, unless a trade has locked the price', () => {
  const edits = { ...typeMargin(offer(), editsOf(offer()), '9'), terms: 'Be kind' };
  expect(keepEdits(edits, offer(), offer({ margin: 3 }))).toEqual(edits);
  // Only 60 of 200 are left, so the newer margin of 3 replaces the typed 9: 1500 plus 3 percent is
  // 1545. The terms are not locked and survive.
  const engaged = offer({ margin: 3, availableAmount: '60' });
  expect(isEngaged(engaged)).toBe(true);
  expect(keepEdits(edits, offer(), engaged)).toMatchObject({
    margin: 3,
    customRate: '1545.00',
    terms: 'Be kind',
  });
});

test.each([
  [
    'terms',
    (edits: OfferEdits) => ({ ...edits, terms: 'Be kind' }),
    { offer_terms: 'Be kind', is_fixed_price: true, fixed_price: 1700, margin: 0, range_max: 95_000 },
  ],
  [
    'margin',
    (edits: OfferEdits) => typeMargin(offer(), edits, '9'),
    { offer_terms: 'New', is_fixed_price: false, fixed_price: '1500', margin: 9, range_max: 95_000 },
  ],
  [
    'lower limit',
    (edits: OfferEdits) => ({ ...edits, minText: '6000' }),
    { offer_terms: 'New', fixed_price: 1700, range_min: 6000, range_max: 90_000 },
  ],
])('whoever changes only the %s undoes nothing else that was changed meanwhile', (_what, change, sent) => {
  // Price fields move as one group and the limits as another. A new lower limit therefore brings
  // its own old upper limit of 90000 along, while an edit of the margin leaves the newer 95000 in
  // place.
  const now = offer({ isFixedPrice: true, fixedPrice: 1700, rangeMax: 95_000, offerTerms: 'New' });
  expect(latestRequest(offer(), change(editsOf(offer())), now, offer())).toMatchObject(sent);
});

test('a limit that was typed anew is the one of before, however the server writes it', () => {
  const now = offer({ rangeMin: 6000 });
  const edits = { ...editsOf(offer()), minText: '5000' };
  expect(latestRequest(offer(), edits, now, offer()).range_min).toBe(6000);
});

// Only the margin and the two limits are compared, so a new price mode with the same margin does
// not count as locked.
test.each([
  ['the terms', (edits: OfferEdits) => ({ ...edits, terms: 'Be kind' }), false],
  ['the price mode', (edits: OfferEdits) => choosePriceMode(offer(), edits, true), false],
  ['the margin', (edits: OfferEdits) => typeMargin(offer(), edits, '9'), true],
  ['a limit', (edits: OfferEdits) => ({ ...edits, minText: '6000' }), true],
])('whether a trade that has begun meanwhile locks %s', (_what, change, isLocked) => {
  const isLockedBy = (now: OfferDetail) =>
    isLockedMeanwhile(offer(), now, latestRequest(offer(), change(editsOf(offer())), now, offer()));
  // The market moves, too.
  const fiatCurrency = { code: 'NGN', buyRate: 1600 };
  expect(isLockedBy(offer({ availableAmount: 60, fiatCurrency }))).toBe(isLocked);
  expect(isLockedBy(offer({ fiatCurrency }))).toBe(false);
});

test.each([
  ['a custom rate', typeCustomRate, '1700', { margin: 6.25, marginText: '6.25', customRate: '1700' }],
  ['a margin', typeMargin, '10', { margin: 10, marginText: '10', customRate: '1760.00' }],
])(
  'the price that is shown is still the one that is sent: %s, and the market moves',
  (_name, type, text, shown) => {
    const moved = offer({ fiatCurrency: { code: 'NGN', buyRate: 1600 } });
    // A typed rate is kept and its margin worked out anew, (1700 - 1600) / 1600 being 6.25
    // percent. A typed margin is kept and the rate follows: 1600 plus 10 percent is 1760.
    const edits = keepEdits(type(offer(), editsOf(offer()), text), offer(), moved);
    expect(edits).toMatchObject(shown);
    expect(editRequest(moved, edits)).toMatchObject({ fixed_price: 1600, margin: shown.margin });
  },
);

test('a field shows plain numbers', () => {
  expect(['5000.0', 12.5, '', null, 'x'].map(formatInputValue)).toEqual(['5000', '12.5', '', '', '']);
});
