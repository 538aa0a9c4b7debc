/*
 * Checks the form that opens a trade, from the price of an offer through the typed amounts and
 * their limits to the request that is sent. Each case starts from one raw offer, replaces some of
 * its fields and has `readOfferDetail` read the result. Unless a case says otherwise, the user
 * sells, the working rate is 1530 and 1000 to 500000 NGN are allowed.
 */
import { readOfferDetail } from '../../data/offerRecords';
import {
  accountText,
  amountsAt,
  isSameDeal,
  mistakeInTrade,
  mistakeWhileTyping,
  shownAmount,
  tradeRequest,
  typeAmount,
  workingRate,
} from './newTrade';

/** An offer whose owner buys, so that the user sells. */
const offer = (fields: object = {}) =>
  readOfferDetail({
    id: 7,
    offerTypeField: 'buy',
    paymentMethodLabel: 'Bank Transfer',
    paymentMethod: { id: 3, name: 'Bank Transfer' },
    profile: { id: 21, name: 'Ada' },
    cryptoCurrency: { code: 'USDT' },
    fiatCurrency: { code: 'NGN', buyRate: '1500', sellRate: 1600, rateToUsd: 1550 },
    margin: '2',
    tradeRate: 1500,
    rangeMin: 1000,
    rangeMax: 500_000,
    offerTerms: 'Be quick',
    isFixedPrice: false,
    ...fields,
  });

// The margin of 2 is a percentage on top of the base rate: 1500 gives 1530 and 1600 gives 1632. A
// buying rate of 0 falls back to `rateToUsd`, and a fixed price takes no margin.
test.each([
  ['the buying rate with the margin', {}, 1530],
  ['the selling rate', { offerTypeField: 'sell' }, 1632],
  ['the general rate', { fiatCurrency: { code: 'NGN', buyRate: 0, rateToUsd: '1550' }, margin: '' }, 1550],
  ['a fixed price', { isFixedPrice: true, tradeRate: '1499.5' }, 1499.5],
  ['nothing to go by', { fiatCurrency: { code: 'NGN', buyRate: null } }, 0],
])('the sides follow each other by %s', (_name, fields, rate) => {
  expect(workingRate(offer(fields))).toBe(rate);
});

const FIXED = { isFixedPrice: true };
// The limit is 1 % of the earlier price, 15.30 for 1530. A buying rate of 1514 gives 1544.28,
// which is 14.28 away and passes; 1516 gives 1546.32, which is 16.32 away and does not. With a
// fixed price any difference counts, and two missing prices are equal as 0.
test.each([
  ['a market price that moves a little', {}, { fiatCurrency: { code: 'NGN', buyRate: 1514 } }, true],
  ['one that moves by 1 %', {}, { fiatCurrency: { code: 'NGN', buyRate: 1516 } }, false],
  ['a fixed price that moves a little', FIXED, { ...FIXED, tradeRate: 1500.5 }, false],
  ['no price at all', { tradeRate: null }, { tradeRate: null }, true],
  ['other terms', {}, { offerTerms: 'Be slow' }, false],
])('%s: the same deal is %s', (_name, before, now, isSame) => {
  expect(isSameDeal(offer(now), offer(before))).toBe(isSame);
});

/**
 * The rate stays 1530 whatever the offer of a case says, so 10 USD are 15300 NGN throughout.
 */
const typed = (usd: string) => amountsAt(1530, { side: 'usd', text: usd });

// Zeros go only while a character follows them, so "00" keeps its last one. A typed "0" stays in
// its field, while a computed 0 leaves the other field empty. The last row would read "5e-7" if
// the number were turned into text directly.
test.each([
  ['usd', '10', '10', '15300'],
  ['usd', '0.1', '.1', '153'],
  ['usd', '10.1', '10.1', '15453'],
  ['usd', '007', '7', '10710'],
  ['usd', '0', '0', ''],
  ['usd', '00', '0', ''],
  ['usd', '', '', ''],
  ['fiat', '765', '0.5', '765'],
  ['fiat', '.000765', '0.0000005', '.000765'],
] as const)('into %s, "%s"', (side, text, usd, fiat) => {
  const amounts = amountsAt(1530, typeAmount(side, text));
  expect([shownAmount(amounts.usd), shownAmount(amounts.fiat)]).toEqual([usd, fiat]);
});

// Dividing by 0 makes `Big` throw, so the rate has to be checked before the division.
test('a dead rate gives nothing', () => {
  expect(amountsAt(0, { side: 'fiat', text: '100' })).toEqual({ usd: 0, fiat: '100' });
});

test('all of a balance can be sold by its local sum', () => {
  const amounts = amountsAt(1024.09, { side: 'fiat', text: '102409' });
  // The result must be exactly 100: the balance is compared with `>`, so the smallest excess would
  // count as a mistake.
  expect(amounts.usd).toBe(100);
  expect(mistakeWhileTyping(offer(), amounts, 100)).toBeUndefined();
});

// At 1530, 400 USD are 612000 NGN and pass the highest limit. An amount below the lowest limit is
// not told yet, since more digits may follow.
test.each([
  ['within all limits', {}, '10', 100, false],
  ['above the balance', {}, '101', 100, true],
  ['while the balance is not known', {}, '101', undefined, false],
  ['above the highest limit', {}, '400', 1000, true],
  ['below the lowest limit', {}, '.1', 100, false],
  ['by a user who buys', { offerTypeField: 'sell' }, '4000', 100, false],
])('typed %s', (_name, fields, usd, balance, isTold) => {
  expect(Boolean(mistakeWhileTyping(offer(fields), typed(usd), balance))).toBe(isTold);
});

/**
 * The dollars come from the offer's `tradeRate` of 1500, not from the working rate: 1000 / 1500 is
 * 0.67.
 */
const LIMITS = 'Trade limit is 1000 NGN ($0.67) — 500000 NGN ($333.33)';

// The order of the checks shows here: first the payout, then the rate, then the limits. An empty
// amount is refused even when the lowest limit is 0.
test.each([
  ['no account', {}, {}, '10', 'Select a bank account'],
  ['blank details', { paymentMethodLabel: 'Skrill' }, { details: '  ' }, '10', 'Enter your Skrill address'],
  ['too little', {}, { account: 'A' }, '.5', LIMITS],
  ['too much', { offerTypeField: 'sell' }, {}, '400', LIMITS],
  [
    'nothing at all',
    { rangeMin: 0 },
    { account: 'A' },
    '',
    'Trade limit is 0 NGN ($0.00) — 500000 NGN ($333.33)',
  ],
  [
    'no rate',
    { offerTypeField: 'sell', fiatCurrency: { code: 'NGN' } },
    {},
    '10',
    'Something went wrong. Please try again.',
  ],
  ['all that is needed', {}, { account: 'A' }, '10', undefined],
])('a trade with %s', (_name, fields, payout, usd, text) => {
  expect(mistakeInTrade(offer(fields), typed(usd), payout)?.text).toBe(text);
});

test('a request holds the typed side as text, and where a seller is paid', () => {
  // The trip through JSON drops members that are `undefined` and keeps `null`, which lets the
  // cases below tell the two apart.
  const sent = (fields: object, payout: object) =>
    JSON.parse(JSON.stringify(tradeRequest(offer(fields), typed('10'), payout)));
  expect(sent({}, { account: 'Ada, NGN, First Bank, 123' })).toEqual({
    payment_method_id: 3,
    payment_method_name: 'Bank Transfer',
    offer_id: 7,
    offer_user_external_profile_id: 21,
    fiat: 15300,
    crypto_amount: '10',
    fiat_currency_code: 'NGN',
    crypto_currency_code: 'USDT',
    trade_type: 'sell',
    offer_terms: 'Be quick',
    trade_rate: 1500,
    is_fixed_price: false,
    seller_payment_method_detail: 'Ada, NGN, First Bank, 123',
  });
  const SELL = { offerTypeField: 'sell' };
  // A buyer sends `null` for a bank transfer, but for another payment method the member is absent.
  expect(sent(SELL, {})).toMatchObject({ trade_type: 'buy', seller_payment_method_detail: null });
  expect(sent({ ...SELL, paymentMethodLabel: 'Skrill' }, {})).not.toHaveProperty(
    'seller_payment_method_detail',
  );
  expect(sent({ paymentMethodLabel: 'Skrill' }, { details: 'ada@x.test' })).toMatchObject({
    seller_payment_method_detail: 'ada@x.test',
  });
});

test('an account without a currency still has four parts', () => {
  const account = {
    id: 1,
    accountHolderName: 'Ada',
    bankName: 'First Bank',
    accountNumber: '123',
    fiatCurrency: {},
  };
  // The gap keeps the bank name in third place, where `payee` looks for it after splitting at the
  // commas.
  expect(accountText(account)).toBe('Ada, , First Bank, 123');
});
