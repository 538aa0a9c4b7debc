/*
 * Checks the texts that a list of payments and its refunds show: titles and details, shortened
 * ids, counts, the refund button and the notes on a refund. The tables change a few fields of one
 * settled payment or of a bare refund, so each row shows what those fields decide.
 */
import type { PaymentRefund, PaymentRefundSummary, StorePayment } from '../data/records';
import { cleanSearch, paymentCount, paymentLines, refundAction, refundNote, shortId } from './payments';

// In the middle of the day, so that the date is the same in every time zone of a test machine.
const createdAt = new Date(2025, 2, 5, 15, 7).toISOString();
const payment: StorePayment = {
  id: 'p',
  status: 'settled',
  payerName: 'Ada',
  payerAccount: '0.0.7',
  createdAt,
};

test.each<[Partial<StorePayment>, ReturnType<typeof paymentLines>]>([
  [{}, { title: 'Ada (0.0.7)', detail: 'Mar 5, 3:07 PM' }],
  [{ integrationDescription: 'Tea' }, { title: 'Tea', detail: 'Mar 5, 3:07 PM · Ada (0.0.7)' }],
  [
    { integrationProductName: 'Cup', createdAt: undefined },
    { title: 'Cup', detail: 'Ada (0.0.7)' },
  ],
])('a payment with %j reads %j', (more, lines) =>
  expect(paymentLines({ ...payment, ...more })).toEqual(lines),
);

// An id of 18 characters stays whole. One of 19 keeps its first 8 and last 6. A total of 0 gives
// no count at all.
test('long ids are shortened, counts are grouped, and a search is one line', () => {
  expect([shortId('1'.repeat(18)), shortId('12345678ABCDE654321')]).toEqual([
    '1'.repeat(18),
    '12345678…654321',
  ]);
  expect([paymentCount(1, 1), paymentCount(25, 1204), paymentCount(25, 0)]).toEqual([
    '1 of 1 payment',
    '25 of 1,204 payments',
    undefined,
  ]);
  // Line breaks are removed before the cut, so a, b and 98 c fill the 100 places.
  expect(cleanSearch(`a\r\nb${'c'.repeat(200)}`)).toBe(`ab${'c'.repeat(98)}`);
});

const pending = { id: 'r', status: 'pending' };

// The order of the checks matters: without a payer account nothing is offered, even with a pending
// refund. A pending refund then wins over the status 'refunded', which otherwise rules out a
// refund although an amount is left.
test.each<[string | undefined, Partial<StorePayment>, Partial<PaymentRefundSummary>]>([
  ['Refund payment', {}, { refundablePay: '5' }],
  ['Refund more', {}, { refundablePay: '5', refundedPay: '1' }],
  ['Finish refund', { status: 'refunded' }, { refunds: [pending] }],
  [undefined, { status: 'refunded' }, { refundablePay: '5' }],
  [undefined, {}, { refundableUsd: '5' }],
  [undefined, { payerAccount: '' }, { refundablePay: '5', refunds: [pending] }],
])('the owner can: %s', (action, ofPayment, summary) =>
  expect(refundAction({ ...payment, ...ofPayment }, { refunds: [], ...summary })).toBe(action),
);

test.each<[Partial<PaymentRefund>, boolean, string | undefined]>([
  [{ status: 'failed', failureReason: 'Account closed' }, false, 'Failed. No money moved. Account closed'],
  [{ status: 'pending' }, false, "In progress. This money hasn't gone back yet."],
  [{ status: 'pending' }, true, undefined],
  [{ status: 'processing' }, false, undefined],
])('of the money of a refund with %j (unclear: %s) is said: %s', (refund, isUnclear, note) =>
  expect(refundNote({ id: 'r', ...refund }, isUnclear)).toBe(note),
);
