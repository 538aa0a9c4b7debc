/*
 * Checks how a payment summary turns into an opened refund, and how typed amounts and failed calls
 * turn into a message or a next move. One ledger summary feeds the opening and currency cases:
 * whole, without its ledger sum, or with a waiting refund added. The later tables pass plain
 * values straight to the rules, so no case relies on an earlier one.
 */
import type { PaymentRefundSummary } from '../data/records';
import {
  classifyRefundConfirm,
  cleanReason,
  cleanReference,
  openingOf,
  refundAmountError,
  refundCurrency,
  refundStartError,
  stillRefundable,
} from './refunds';

/**
 * The earlier refund is completed, so it is not taken for one that waits for its code. The sum
 * '12.50' goes through a number and reaches the form as '12.5'.
 */
const inLedger: PaymentRefundSummary = {
  refunds: [{ id: 'old', status: 'completed' }],
  refundablePay: '12.50',
  refundableUsd: '12.5',
  settledCurrency: 'USDq',
  payCurrency: 'KESq',
};
/**
 * Without `refundablePay` the same payment no longer counts as a ledger refund.
 */
const { refundablePay: _none, ...inDollars } = inLedger;
const pending = {
  id: 'r1',
  status: 'pending',
  amountPay: '7.50',
  amountUsd: 7.5,
  description: 'Broken',
  reference: 'INV-1',
};

// `toEqual` treats a key that is undefined like one that is absent, so the quote case needs no
// `max`. A `max` of 0 is kept, though its amount field opens empty.
test.each<[string, Partial<PaymentRefundSummary>, ReturnType<typeof openingOf>]>([
  ['all that is left', inLedger, { form: { amount: '12.5', reason: '', reference: 'p1' }, max: 12.5 }],
  [
    'nothing that is left',
    { ...inLedger, refundablePay: 0, paymentReference: 'ORDER-9' },
    { form: { amount: '', reason: '', reference: 'ORDER-9' }, max: 0 },
  ],
  ['a sum that a quote has to tell', inDollars, { form: { amount: '', reason: '', reference: 'p1' } }],
  [
    'the refund that waits for its code',
    { ...inLedger, refunds: [...inLedger.refunds, pending] },
    {
      form: { amount: '7.5', reason: 'Broken', reference: 'INV-1' },
      resumed: { id: 'r1', amountUsd: '7.5' },
    },
  ],
])('a refund opens with %s', (_name, summary, opening) =>
  expect(openingOf(summary as PaymentRefundSummary, 'p1')).toEqual(opening),
);

test('it is counted in what was settled, or in what the payer gets', () => {
  expect([refundCurrency(inLedger), refundCurrency(inDollars)]).toEqual(['USDq', 'KESq']);
  expect(stillRefundable({ ...inLedger, settledCurrency: 'EURq' })).toEqual({
    amount: 12.5,
    currency: 'EURq',
  });
  // The sum comes from `refundableUsd` here, so it is told in USDq even with EURq as the settled
  // currency.
  expect(stillRefundable({ ...inDollars, settledCurrency: 'EURq' })).toEqual({
    amount: 12.5,
    currency: 'USDq',
  });
});

// The limit gives way by 0.000000001, so '5.000000001' passes against 5 and '5.01' does not. With
// no known maximum, a positive amount is accepted.
test.each([
  ['', 5, 'Enter an amount greater than zero.'],
  ['0.', 5, 'Enter an amount greater than zero.'],
  ['5', 5, undefined],
  ['5.000000001', 5, undefined],
  ['5.01', 5, 'You can refund up to 5.00 USDq on this payment.'],
  ['1,000', undefined, undefined],
])('of the amount "%s", with at most %s, is said: %s', (amount, max, told) =>
  expect(refundAmountError(amount, max, '5.00 USDq')).toBe(told),
);

test('reason and reference keep no brackets, and have their lengths', () => {
  // Brackets go before the text is cut: the b that is left takes one of the 200 places, which
  // leaves 199 for the a's.
  expect(cleanReason(`<b>${'a'.repeat(300)}`)).toBe(`b${'a'.repeat(199)}`);
  expect(cleanReference(`>${'1'.repeat(300)}`)).toBe('1'.repeat(120));
});

// A 429 hides the server's message. A 409 depends on whether a refund is held, and an empty
// message gives way to a default text.
test.each([
  [{ status: 429, message: 'Slow down' }, false, /^Too many attempts/],
  [{ status: 400, message: 'Too much' }, true, /^Too much$/],
  [{ message: '' }, false, /^Couldn't start the refund/],
  [{ status: 409, message: 'Busy' }, true, /already under way/],
  [{ status: 409, message: 'Busy' }, false, /^Busy$/],
  [{ status: 409, message: '' }, false, /just started elsewhere/],
])('a start refused with %j (one is held: %s) says %s', (failure, isHeld, told) =>
  expect(refundStartError(failure, isHeld)).toMatch(told),
);

// The status counts before the words: an expired code asks for a restart with 403, but leaves the
// outcome unknown with 400.
test.each([
  [{ status: 403, message: 'Code EXPIRED' }, 'restart'],
  [{ status: 403, message: 'Wrong code' }, 'retry'],
  [{ status: 403, message: 'This code has already been used' }, 'unknown'],
  [{ status: 400, message: 'Code expired' }, 'unknown'],
  [{ message: 'Network Error' }, 'unknown'],
])('a confirmation refused with %j leaves: %s', (failure, next) =>
  expect(classifyRefundConfirm(failure)).toBe(next),
);
