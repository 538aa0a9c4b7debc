/*
 * Tests the rules around applying for cards: the balance on the tab, fees and coupons, the number
 * as typed, the passport's dates and the list of requests. The helpers below build failures shaped
 * like those of the HTTP layer, so that couponRefusal can be tried without a request.
 */
import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure, NOT_SENT } from '@/core/http/HttpFailure';
import { groupedCardNumber } from './cardNumber';
import { activeCardOf, cardToActivate, tabBalance } from './cardTab';
import { cards, feeOf } from './catalogue';
import { acceptedFee, couponRefusal } from './coupon';
import { emptyApplication, passportMistake } from './debitCardApplication';
import { capitalize, newestFirst, requestDate } from './requestList';

const config = { url: '/v1/cards', method: 'POST', headers: {} };
/**
 * Wraps the HTTP failure, because couponRefusal has to look inside a NormalizedError for it.
 */
const failure = (original: unknown) => new NormalizedError({ code: 'X', message: 'X', original });
/**
 * The status is 422 because a 404 could bring the text for an invalid coupon instead.
 */
const response = (data: unknown) => ({ data, status: 422, statusText: '', headers: {} });

test('the tab shows the first active card, and activates the first that may be', () => {
  // Request 1 is itself active but has no card, and the card of request 2 is deactivated, so the
  // first active card is that of request 3.
  const requests = [
    { id: 1, status: 'active' },
    { id: 2, card_detail: { id: 20, status: 'deactivated' }, can_activate_card: false },
    { id: 3, card_type: 'plastic', card_detail: { id: 30, status: 'active', balance: '1234.5' } },
    { id: 4, card_detail: { id: 40, status: 'active' }, can_activate_card: true },
  ];
  expect(activeCardOf(requests)?.id).toBe(3);
  expect(cardToActivate(requests)?.id).toBe(4);
  expect(activeCardOf(undefined)).toBeUndefined();
  const virtual = [{ ...requests[2]!, card_type: 'virtual' }];
  expect(tabBalance(requests, '99')).toBe('$1234.50');
  // For a virtual card the issuer's balance replaces the card's own 1234.5; null counts as zero.
  expect([tabBalance(virtual, '99'), tabBalance(virtual, null)]).toEqual(['$99.00', '$0.00']);
  // An empty list was read successfully, so it gives zero and not the dash for an unknown balance.
  expect(tabBalance([], undefined)).toBe('$0.00');
  expect([tabBalance(virtual, undefined), tabBalance(undefined, undefined)]).toEqual(['—', '—']);
});

test('a coupon changes the fee of its own type of card, and makes none free', () => {
  expect(cards.map((card) => feeOf(card, { metal_silver: '577.50' }))).toEqual([1120, '577.50', 620, 400]);
  const coupon = { discounted_fee: '577.50', card_type: 'metal_silver', coupon_code: 'SILVER-25' };
  expect(acceptedFee(coupon, 'metal_silver')).toBe('577.50');
  expect(acceptedFee(coupon, 'metal_gold')).toBeUndefined();
  expect(acceptedFee({ ...coupon, coupon_code: undefined }, 'metal_silver')).toBeUndefined();
  // These become 0 or NaN as numbers, and neither is above zero.
  for (const discounted_fee of [0, '0.00', '', undefined]) {
    expect(acceptedFee({ ...coupon, discounted_fee }, 'metal_silver')).toBeUndefined();
  }
});

// In order: a refusal with the server's words, one without words, no answer at all, and a request
// that was not sent, which gets no alert.
test.each([
  [failure(new HttpFailure('', { config, response: response({ error: 'Used up' }) })), 'Error', 'Used up'],
  [failure(new HttpFailure('', { config, response: response({}) })), 'Error', undefined],
  [failure(new HttpFailure('Network Error', { config })), 'Network Error', expect.any(String)],
  [failure(new HttpFailure('', { config, code: NOT_SENT })), undefined, undefined],
])('a coupon check that failed is told as what it was', (thrown, title, message) => {
  const told = couponRefusal(thrown);
  expect([told.title, told.message]).toEqual([title, message]);
});

test.each([
  ['4532-1400 0008x0039', '4532 1400 0008 0039'],
  ['4532', '4532'],
  ['45321', '4532 1'],
])('%s is shown as %s', (typed, shown) => expect(groupedCardNumber(typed)).toBe(shown));

test('a passport is checked against this moment', () => {
  // Months count from 0, so this is 4 May 2026 at nine.
  const now = new Date(2026, 4, 4, 9);
  const form = emptyApplication(now);
  const later = new Date(2026, 4, 4, 10);
  // In an empty form both dates equal now: the issue date passes, but an expiry at this very
  // moment counts as expired.
  expect(passportMistake(form, now)).toBe('Passport has expired');
  expect(passportMistake({ ...form, passportExpiryDate: later }, now)).toBeUndefined();
  expect(passportMistake({ ...form, passportIssueDate: later }, now)).toMatch(/future/);
});

test('requests are listed newest first, ties as they came, and the cached list stays as it was', () => {
  const list = [
    { id: 1, created_at: '2026-01-05T10:00:00Z' },
    { id: 2, created_at: '2026-03-05 10:00:00 UTC' },
    { id: 3 },
    { id: 4, created_at: '2026-01-05T10:00:00Z' },
  ];
  // The request without a date goes last, and 1 stays ahead of 4 at the same time.
  expect(newestFirst(list).map(({ id }) => id)).toEqual([2, 1, 4, 3]);
  expect(list[0]!.id).toBe(1);
  expect(requestDate(list[1]!)).toBe('05/03/2026');
  expect(capitalize('needs_verification METAL')).toBe('Needs Verification Metal');
});
