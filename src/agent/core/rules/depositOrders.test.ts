/*
 * Checks the rules by which a deposit order is shown: its outcome, the page to pay on, the wording
 * of errors, the rows of instructions, the view and the countdown. The cases lean on the order in
 * which the rules are tried, so several give two matching sources and expect the first.
 */
import type { PaymentInstructions } from '../data/records/payments';
import {
  formatCountdown,
  friendlyDepositError,
  humanizeKey,
  instructionRows,
  orderOutcome,
  orderRedirectUrl,
  paymentView,
} from './depositOrders';

test.each([
  ['SETTLED', 'settled'],
  ['Expired', 'failed'],
  ['cancelled', 'failed'],
  ['failed', 'failed'],
  ['processing', 'pending'],
  [undefined, 'pending'],
])('an order that is %s has the outcome %s', (status, outcome) => {
  expect(orderOutcome(status)).toBe(outcome);
});

const PAGE = 'https://pay.example/1';

// Only a web address counts. One that is refused, such as "javascript:" or "intent:", makes way
// for the next source: redirectUrl, then interactiveUrl, then url.
test.each([
  [{ redirectUrl: ` ${PAGE} `, paymentInstructions: { url: 'https://other.example' } }, PAGE],
  [{ redirectUrl: 'javascript:alert(1)', paymentInstructions: { interactiveUrl: PAGE } }, PAGE],
  [{ redirectUrl: '', paymentInstructions: { interactiveUrl: 'intent://x', url: PAGE } }, PAGE],
  [{ redirectUrl: 'app://pay', paymentInstructions: { url: 'pay.example' } }, undefined],
  [{}, undefined],
])('of %j the page to pay on is %s', (order, page) => {
  expect(orderRedirectUrl(order)).toBe(page);
});

const BUSY = 'This payment service is busy right now. Please try again in a moment.';
const GENERIC = 'Something went wrong. Please try again.';

// 503 must stand as a word of its own, so the quote 15034 does not make the service busy.
test.each([
  ['Circuit breaker is open', BUSY],
  ['HTTP 503', BUSY],
  ['Quote 15034 is too old', 'Quote 15034 is too old'],
  ['sequenceId already used', expect.stringContaining('placed already')],
  ['Yellow Card refused; ask YELLOWCARD', 'the payment service refused; ask the payment service'],
  ['  ', GENERIC],
  [undefined, GENERIC],
])('the partner says "%s"', (text, told) => {
  expect(friendlyDepositError(text)).toEqual(told);
});

// A space is put before a capital that follows a small letter or a digit, so line2IBAN is split
// once and IBAN stays whole.
test.each([
  ['accountNumber', 'Account Number'],
  ['bank_name', 'Bank Name'],
  ['routing-number', 'Routing Number'],
  ['CHAVEPIX', 'Pix key'],
  ['cbu', 'CBU'],
  ['line2IBAN', 'Line2 IBAN'],
])('the field %s is called %s', (key, label) => {
  expect(humanizeKey(key)).toBe(label);
});

test('instructions are shown in their order, less what is empty, nested or shown elsewhere', () => {
  // ExpiresAt is left out in spite of its capitals, and the list of hashes because an array is an
  // object. A 0 and a true are values and keep their rows.
  const instructions = {
    type: 'bank',
    ExpiresAt: 'soon',
    verified: true,
    bankName: '',
    extra: { code: 1 },
    transactionHashes: ['a'],
    narrative: 'QS1',
    branch: 0,
  } as PaymentInstructions;
  expect(instructionRows(instructions)).toEqual([
    { key: 'verified', label: 'Verified', value: 'true' },
    { key: 'narrative', label: 'Narrative', value: 'QS1' },
    { key: 'branch', label: 'Branch', value: '0' },
  ]);
  expect(instructionRows(undefined)).toEqual([]);
});

const BANK = { accountNumber: '1234' };

// Provisioning needs both status and substatus; the second case has the status awaiting_payment,
// so its bank details win, even over the redirect. An amount of "0.00" counts as none and currency
// gets no row, which leaves processing.
test.each([
  ['provisioning', { status: 'awaiting_user', substatus: 'account_provisioning', paymentInstructions: BANK }],
  ['bank', { substatus: 'account_provisioning', redirectUrl: PAGE, paymentInstructions: BANK }],
  ['redirect', { redirectUrl: PAGE, paymentInstructions: { narrative: 'QS1' } }],
  ['instructions', { paymentInstructions: { amountToPay: '12.5' } }],
  ['instructions', { paymentInstructions: { narrative: 'QS1' } }],
  ['processing', { paymentInstructions: { amountToPay: '0.00', currency: 'NGN' } }],
  ['processing', { paymentInstructions: {} }],
])('what is left to do is shown as %s', (view, order) => {
  expect(paymentView({ status: 'awaiting_payment', ...order })).toBe(view);
});

// Parts of a second are cut off, so 999 ms read 0:00 and not yet Expired. From 60 minutes on the
// seconds are no longer shown.
test.each([
  [0, 'Expired'],
  [-1, 'Expired'],
  [999, '0:00'],
  [59_999, '0:59'],
  [3_599_999, '59:59'],
  [3_600_000, '1h 0m'],
  [5_400_000, '1h 30m'],
])('%i ms are left as %s', (ms, text) => {
  expect(formatCountdown(ms)).toBe(text);
});
