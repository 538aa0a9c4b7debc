/*
 * Checks the wording and order that the approval rules give to requests and failures. Small
 * builders make a request or a failed response, and tables of cases run them through the rules.
 * Most rows stand for a fallback: a blank message, a missing amount, an unknown word or a reason
 * without a code.
 */
import { refusalOf } from '@/core/http/HttpFailure';
import type { ApprovalRequest } from '../data/approvals';
import {
  approvalAmount,
  approvalCurrency,
  approvalError,
  approvalReason,
  approvalStatus,
  approvalType,
  sortApprovals,
} from './approvals';

/**
 * `fields` is spread last, so an explicit `amount: undefined` replaces the default 12.5; the '—'
 * case depends on that.
 */
const request = (fields: Partial<ApprovalRequest>): ApprovalRequest => ({ id: '1', amount: 12.5, ...fields });
const answered = (status: number, data?: unknown) => ({ response: { status, data } });

// The first entry of a message list wins and is trimmed. A blank message on a 429 gives way to the
// fixed text, while 'Wait a minute' on the same status is kept.
test.each([
  [answered(400, { message: ['  Wrong code ', 'Second'] }), 'Wrong code'],
  [answered(429, { message: ' ' }), 'Too many code requests. Please wait before requesting another code.'],
  [answered(429, { message: 'Wait a minute' }), 'Wait a minute'],
  [{ status: 429 }, 'Too many code requests. Please wait before requesting another code.'],
  [answered(502, '<html>'), "That didn't go through. Try again."],
  [refusalOf({ error: 'Daily limit reached' }), 'Daily limit reached'],
  [undefined, "That didn't go through. Try again."],
])('the failure %j reads "%s"', (failure, text) => expect(approvalError(failure)).toBe(text));

test.each([
  [{ tokenSymbol: '', currency: 'USDC' }, '12.50 USDC', 'USD Coin, from a crypto wallet'],
  [{ amount: '1234.5', tokenSymbol: 'USDq' }, '1,234.50 USDq', 'US Dollar'],
  [{ amount: '0.000001', tokenSymbol: 'USDC' }, '0.000001 USDC', 'USD Coin, from a crypto wallet'],
  [{ amount: undefined, currency: 'USDC' }, '—', 'USD Coin, from a crypto wallet'],
])('%j asks for %s', (fields, amount, currency) => {
  expect(approvalAmount(request(fields))).toBe(amount);
  expect(approvalCurrency(request(fields))).toBe(currency);
});

test('what the app does not know reads as closed, or as the word itself', () => {
  expect(approvalStatus(undefined)).toEqual({ label: 'Expired', tone: 'neutral' });
  expect(approvalType('bridge')).toBe('bridge');
  expect(approvalType(undefined)).toBe('');
});

test('what waits comes first, then the latest', () => {
  // `day` is put after a literal zero, so it has to be a single digit from 1 to 9.
  const at = (id: string, day: number, status: ApprovalRequest['status']) =>
    request({ id, status, createdAt: `2026-03-0${day}T10:00:00Z` });
  // The expired request is the newest and comes first, so sorting by date alone would fail here.
  const given = [at('expired today', 9, 'expired'), at('old', 2, 'pending'), at('new', 8, 'pending')];
  expect(sortApprovals(given).map(({ id }) => id)).toEqual(['new', 'old', 'expired today']);
  // The list passed in must keep its order, as sorting works on a copy.
  expect(given[0]!.id).toBe('expired today');
});

// A known code beats the written reason, which is why 'any' does not appear. Only the reason of a
// held payment gets a capital: 'buying stock' stays as written when nothing holds it.
test.each([
  ['over_daily_cap', 'any', true, 'Over the daily cap for this account'],
  ['not_trusted', undefined, true, 'Not on your trusted list'],
  ['other', '', true, undefined],
  ['other', 'Held: paying a new wallet', true, 'Paying a new wallet'],
  ['new_word', 'buying stock', true, 'Buying stock'],
  ['', 'Held: over budget', true, 'Over budget'],
  ['', ' buying stock ', false, 'buying stock'],
  [undefined, undefined, false, undefined],
])('held for "%s" with the reason "%s"', (heldReason, reason, held, text) =>
  expect(approvalReason(request({ heldReason, reason }))).toEqual({ held, text }),
);
