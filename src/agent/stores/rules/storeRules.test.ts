/*
 * Checks the labels, links and paging of a store's pages, what typed text is turned into, and the
 * messages for refused codes and withdrawals. Most tables pair an input with the text expected for
 * it. The links also depend on the app's configuration, which is mocked and changed between calls.
 */
import type { AgentStore, StorePayment, StorePaymentPage } from '../data/records';
import { classifyOtpError, withdrawError } from './storeErrors';
import {
  agentsWebUrl,
  hashscanTx,
  invoiceStatus,
  isPersonsEmail,
  nextOffset,
  payerLabel,
  paymentStatus,
  payoutStatus,
  refundStatus,
  roleBadge,
  safeLogo,
  sanitizeOrderId,
  storeBalanceLabel,
  storeSalesLabel,
  storeStatusBadge,
} from './storeRules';

/**
 * The whole file shares this object and it keeps its last value, so a test sets the field it needs
 * before it calls.
 */
const config = { AGENTS_CHAIN_ID: 295, HEDERA_EXPLORER_URL: 'https://explorer.test', AGENTS_API_URL: '' };
jest.mock('@/core/config/appConfig', () => ({
  // A getter reads `config` at each access. A plain value would be fixed when the mock is made,
  // and later changes would not be seen.
  get AGENTS_CHAIN_ID() {
    return config.AGENTS_CHAIN_ID;
  },
  get AGENTS_API_URL() {
    return config.AGENTS_API_URL;
  },
  AGENTS_WEB_URL: 'https://web.test',
  HEDERA_EXPLORER_URL: 'https://explorer.test',
}));

const payment = (fields: Partial<StorePayment>): StorePayment => ({ id: 'p', ...fields });

// A status without a badge of its own is written as words in a neutral tone. 'constructor' is one
// of these, though plain objects inherit a property of that name. A refunded sum of 0 does not
// make a payment partly refunded.
test.each([
  [storeStatusBadge(undefined), 'Pending', 'warning'],
  [storeStatusBadge(''), 'Pending', 'warning'],
  [storeStatusBadge('under_review'), 'Under review', 'warning'],
  [storeStatusBadge('inactive'), 'Inactive', 'neutral'],
  [roleBadge(undefined), 'Staff', 'neutral'],
  [paymentStatus(payment({ status: 'settled', refundedUsd: '0.5' })), 'Partly refunded', 'info'],
  [paymentStatus(payment({ status: 'refunded', refundedUsd: 5 })), 'Refunded', 'info'],
  [paymentStatus(payment({ status: 'otp_sent', refundedUsd: 0 })), 'Pending', 'warning'],
  [paymentStatus(payment({ status: 'on_hold' })), 'On hold', 'neutral'],
  [invoiceStatus('void'), 'Canceled', 'neutral'],
  [refundStatus('processing'), 'Processing', 'neutral'],
  [payoutStatus('constructor'), 'Constructor', 'neutral'],
])('%j', (badge, label, tone) => expect(badge).toEqual({ label, tone }));

// The account comes before `payerUserExtId`, and is put in brackets when there is a name.
test.each([
  [{ payerName: 'Zoe', payerAccount: '0.0.7' }, 'Zoe (0.0.7)'],
  [{ payerAccount: '0.0.7', payerUserExtId: '9' }, '0.0.7'],
  [{ payerUserExtId: '9' }, '9'],
  [{}, 'Unknown payer'],
])('the payer of %j', (fields, label) => expect(payerLabel(payment(fields))).toBe(label));

/**
 * Each count makes one page with that many payments, and all pages report the same total.
 */
const pages = (total: number, ...counts: number[]): StorePaymentPage[] =>
  counts.map((count) => ({ total, payments: Array.from({ length: count }, () => payment({})) }));

// The offset is the number of payments loaded: 25 and 25 of 60 give 50. An empty page ends the
// list even at 25 of 60, as the same offset would be asked for again. With a total of 0, a page of
// 25 leads on and one of 10 ends the list.
test.each([
  [pages(60, 25, 25), 50],
  [pages(60, 25, 25, 10), undefined],
  [pages(60, 25, 0), undefined],
  [pages(0, 25), 25],
  [pages(0, 25, 10), undefined],
  [[], undefined],
])('the page after %#', (loaded, offset) => expect(nextOffset(loaded)).toBe(offset));

test('a transaction is looked up on the network of this build', () => {
  const found = [295, 296, 297].map((chain) => {
    config.AGENTS_CHAIN_ID = chain;
    return hashscanTx('0.0.7@1.2');
  });
  // Chain 296 gives the testnet, and 297 falls to the mainnet like 295. The @ of the id is encoded
  // for the path.
  expect(found).toEqual(
    ['mainnet', 'testnet', 'mainnet'].map((net) => `https://explorer.test/${net}/transaction/0.0.7%401.2`),
  );
});

// Scheme and port are kept as written and the path is replaced. An address without a scheme gives
// way to the web address of the configuration.
test.each([
  ['HTTPS://agents.test:8443/api/upstream', 'HTTPS://agents.test:8443/a'],
  ['agents.test/api', 'https://web.test/a'],
])('pages beside %s', (api, url) => {
  config.AGENTS_API_URL = api;
  expect(agentsWebUrl('/a')).toBe(url);
});

const held = (...balances: (string | null)[]) =>
  balances.map((balance, place) => ({ symbol: `T${place}`, balance }));

// A null total is 'Unavailable' even beside a `balanceUsd` of 5, while a store with neither field
// shows a dash. Balances of '1' and '0' give a sum without the ≈ sign.
test.each([
  [{ totalBalance: 1234.5, totalBalanceCurrency: 'USDq', balances: held('1', '2') }, '≈ 1,234.50 USDq'],
  [{ totalBalance: '1234.5', primaryCurrency: 'KESq', balances: held('1', '0') }, '1,234.50 KESq'],
  [{ totalBalance: null, balanceUsd: 5, balances: [] }, 'Unavailable'],
  [{ balanceUsd: null, balances: [] }, 'Unavailable'],
  [{ balanceUsd: '5', balances: [] }, '5.00 USDq'],
  [{ balances: [] }, '—'],
])('the balance of %j', (store, label) =>
  expect(storeBalanceLabel(store as never as AgentStore)).toBe(label),
);

// Zero sales are a figure and keep their currency; the dash is for a missing one.
test.each([
  [{ sales30d: '0', sales30dCurrency: 'USDq' }, '0.00 USDq'],
  [{ sales30d: 0, primaryCurrency: 'JPY' }, '0 JPY'],
  [{ sales30d: 1234.5 }, '≈ 1,234.50 USDq'],
  [{}, '—'],
])('the sales of %j', (store, label) => expect(storeSalesLabel(store as AgentStore)).toBe(label));

test('what is typed and what is shown of the web', () => {
  // A run of blanks becomes one dash, and the brackets, the exclamation mark and the é are
  // dropped.
  expect(sanitizeOrderId('A  b\t#1/2_(x)!-é')).toBe('A-b-#1/2_x-');
  expect(sanitizeOrderId('x'.repeat(60))).toHaveLength(40);
  // Blanks around an address are accepted, blanks inside are not, and an ending of one letter is
  // too short.
  expect(['a@b.co', ' a@b.co ', 'a@b.c', 'a@b', 'a b@c.de'].map(isPersonsEmail)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
  // The scheme is matched in either case, and the address is returned as it came.
  expect(safeLogo('HTTPS://a.test/L.png')).toBe('HTTPS://a.test/L.png');
  expect(safeLogo('http://a.test/l.png')).toBeUndefined();
});

test.each([
  ['The code has EXPIRED', 'restart'],
  ['The codes do not match', 'restart'],
  ['Invalid verification code', 'retry'],
  [undefined, 'retry'],
])('a code refused with %j: %s', (message, next) => expect(classifyOtpError(message)).toBe(next));

// A 403 blames the person unless its words are about a code. 'Owner required' therefore gets the
// owner's text, while 'Locked after 3 attempts' is passed on, as "locked" is said of codes.
test.each([
  [{ status: 403, message: 'Forbidden' }, 'Only the store owner can withdraw funds.'],
  [{ status: 403, message: 'Not permitted' }, 'Only the store owner can withdraw funds.'],
  [{ status: 403, message: 'Owner required' }, 'Only the store owner can withdraw funds.'],
  [{ status: 403, message: 'Invalid OTP' }, 'Invalid OTP'],
  [{ status: 403, message: 'Locked after 3 attempts' }, 'Locked after 3 attempts'],
  [{ status: 400, message: 'Not permitted' }, 'Not permitted'],
  [{ status: 429, message: 'Slow down' }, 'Too many attempts. Please wait a bit and try again.'],
  [{ status: 500, message: '' }, "We couldn't complete the withdrawal. Try again."],
])('a withdrawal refused with %j', (failure, text) => expect(withdrawError(failure)).toBe(text));
