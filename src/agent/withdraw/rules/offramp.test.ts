/*
 * Checks how payout options are ranked and priced, and how the partner's answers turn into
 * something the person can act on. Failures reach `offrampFailure` either as thrown HTTP errors
 * or, through `refusedPayout`, as an order answer that carries an error. `payoutOutcome` sorts
 * order answers into placed, failed or unknown.
 */
import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure } from '@/core/http/HttpFailure';
import {
  belowMinAfterFees,
  offrampFailure,
  payoutOutcome,
  rankQuoteOptions,
  refusedPayout,
  settlementLabel,
  totalFeeUsdq,
} from './offramp';

/**
 * The cast lets a case give only the settlement times; without a unit they count as hours.
 */
const time = (settlementTimeMin?: number | null, settlementTimeMax?: number | null, unit?: string) =>
  ({ settlementTimeMin, settlementTimeMax, settlementTimeUnit: unit }) as Parameters<
    typeof settlementLabel
  >[0];

test.each([
  [time(1, 3), '1-3 hours'],
  [time(undefined, 2, 'Days'), 'Within 2 days'],
  [time(30, 30, 'minutes'), 'Within 30 minutes'],
  [time(1.5, null, ''), 'Within 1.5 hours'],
  [time(null, null, 'days'), undefined],
])('%j reads %p', (option, label) => expect(settlementLabel(option)).toBe(label));

// All but one pay 97, as text or number, so time decides next: 90 minutes is 1.5 hours, ahead of
// 24 and of 3 days at 72. The two options of 24 hours are told apart by their fee, 2 before 3.
test('what pays most comes first, then what is faster, then what costs less', () => {
  const options = [
    { paymentMethod: 'no time', netPayout: 97 },
    { paymentMethod: '3 days', netPayout: '97', ...time(1, 3, 'days') },
    { paymentMethod: 'a day, dear', netPayout: 97, withdrawFee: '3', ...time(24, 24) },
    { paymentMethod: 'a day', netPayout: 97, withdrawFee: 2, ...time(24, 24) },
    { paymentMethod: 'slow, but most', netPayout: 97.5, ...time(9, 9, 'days') },
    { paymentMethod: '90 minutes', netPayout: 97, ...time(undefined, 90, 'Minutes') },
  ];
  // A copy to compare with afterwards, since ranking must leave the caller's list in its order.
  const given = [...options];
  expect(rankQuoteOptions(options).map(({ paymentMethod }) => paymentMethod)).toEqual([
    'slow, but most',
    '90 minutes',
    'a day',
    'a day, dear',
    '3 days',
    'no time',
  ]);
  expect(options).toEqual(given);
});

// For USD the fee is what goes missing, 100 - 97.5 = 2.5, and never below 0; for other currencies
// it is 1 + 0.5. Of 10 dollars 8.5 remain, which misses a minimum of 9 but meets 8.5 exactly, and
// a minimum of 0 switches the check off.
test('fees are what does not arrive, and may push an amount below the minimum', () => {
  const option = { netPayout: '97.5', withdrawFee: 1 };
  expect(totalFeeUsdq(100, option, 0.5, 'USD')).toBe(2.5);
  expect(totalFeeUsdq(90, option, 0.5, 'USD')).toBe(0);
  expect(totalFeeUsdq(100, option, 0.5, 'NGN')).toBe(1.5);
  expect([9, 8.5, 0].map((min) => belowMinAfterFees(10, option, 0.5, min))).toEqual([true, false, false]);
});

/**
 * Wraps a response body the way a failed request arrives. `message` is the error's own text, used
 * only when the body has none.
 */
const refused = (status: number | undefined, data: object, message = '') => {
  const response = { data, status: status ?? 0, statusText: '', headers: {} };
  return new NormalizedError({ code: 'X', message, status, original: new HttpFailure('', { response }) });
};

// With status 428 the code decides first, then the links: an agreement link alone means terms,
// while both links mean identity comes first. With 403, words such as "expired" ask for a new
// code, but a low balance does not.
test.each([
  [
    refused(428, { code: 'AGREEMENT_REQUIRED', kycLink: 'k' }),
    { message: "Accept the payout partner's terms to continue.", link: 'k' },
  ],
  [
    refused(428, { agreementLink: 'a' }),
    { message: "Accept the payout partner's terms to continue.", link: 'a' },
  ],
  [
    refused(428, { agreementLink: 'a', kycLink: 'k' }),
    { message: 'Verify your identity with the payout partner to continue.', link: 'k' },
  ],
  [
    refused(400, { missingFields: ['iban'] }),
    {
      message: 'This saved recipient is missing details the bank now needs. Remove it and add it again.',
      staleRecipient: true,
    },
  ],
  [refused(400, { missingFields: [], message: 'Too much' }), { message: 'Too much' }],
  [refused(403, { message: 'The code has expired' }), { message: 'The code has expired', newCode: true }],
  [refused(403, {}, 'Balance too low'), { message: 'Balance too low', newCode: false }],
  [refused(429, {}), { message: 'Too many code requests. Please wait a minute and try again.' }],
  [refused(undefined, {}), { message: 'Withdrawal failed' }],
  [undefined, { message: 'Withdrawal failed' }],
])('the failure %j means %j', (failure, meaning) => expect(offrampFailure(failure)).toEqual(meaning));

// Signs of failure outweigh a reference. `success: true` alone proves nothing, and a status nested
// under `order` is not read, so both stay unknown.
test.each([
  [{ externalRef: 'OUT-1' }, 'placed'],
  [{ status: 'initiated' }, 'placed'],
  [{ status: 'ach_sent', referenceCode: 'R' }, 'placed'],
  [{ status: 'payout_failed', externalRef: 'OUT-1' }, 'failed'],
  [{ error: 'Insufficient liquidity', externalRef: 'OUT-1' }, 'failed'],
  [{ success: false, message: 'Insufficient liquidity' }, 'failed'],
  [{ success: true, message: 'ok' }, 'unknown'],
  [{ order: { status: 'failed' } }, 'unknown'],
  [{}, 'unknown'],
])('an order answered with %j is %s', (answer, outcome) =>
  expect(payoutOutcome(answer as object)).toBe(outcome),
);

// The reason may be the error itself, a message inside it, or the message beside it.
test('an order that was refused with 200 tells why', () => {
  for (const answer of [{ error: 'No funds' }, { error: { message: 'No funds' } }, { message: 'No funds' }]) {
    expect(refusedPayout(answer)).toEqual({ message: 'No funds' });
  }
});
