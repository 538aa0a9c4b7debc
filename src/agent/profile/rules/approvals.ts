/*
 * Turns an approval request, or a failed call about one, into the words, tones and order that the
 * app shows. The functions are pure and share only the lookup tables at the top and a few small
 * readers, such as the one for the symbol. Missing fields lead to a fallback instead of an error.
 * Codes that the tables do not know are shown as they came or passed over for the next source of
 * text.
 */
import type { BadgeTone } from '@/agent/core/components/StatusBadge';
import { currencyName } from '@/agent/core/rules/currencyNames';
import { UNKNOWN_AMOUNT } from '@/agent/core/rules/formats';
import { formatMoney } from '@/agent/core/rules/money';
import { exact } from '@/agent/core/rules/numbers';
import { refusalWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import type { ApprovalRequest, ApprovalStatus } from '../data/approvals';

const APPROVAL_STATUS: Record<ApprovalStatus, { label: string; tone: BadgeTone }> = {
  pending: { label: 'Waiting for you', tone: 'warning' },
  approved: { label: 'Approved', tone: 'success' },
  executed: { label: 'Paid', tone: 'success' },
  rejected: { label: 'Rejected', tone: 'danger' },
  failed: { label: 'Failed', tone: 'danger' },
  expired: { label: 'Expired', tone: 'neutral' },
};

const APPROVAL_TYPE_LABEL: Partial<Record<string, string>> = {
  transfer: 'Transfer',
  swap: 'Swap',
  withdrawal: 'Withdrawal',
  payment: 'Payment',
};

/**
 * A code that is absent here still marks the payment as held; its text then comes from the written
 * reason.
 */
const HELD_REASON_TEXT: Partial<Record<string, string>> = {
  not_trusted: 'Not on your trusted list',
  over_per_payment_cap: 'Over the per-payment cap for this account',
  over_daily_cap: 'Over the daily cap for this account',
};

const HELD = 'Held: ';

/**
 * A request without a status reads as expired, so it is never shown as waiting for an answer.
 */
export const approvalStatus = (status: ApprovalStatus | undefined) => APPROVAL_STATUS[status ?? 'expired'];

export const approvalType = (type: string | undefined) => APPROVAL_TYPE_LABEL[type ?? ''] ?? type ?? '';

/**
 * `||` and not `??`, because an empty `tokenSymbol` must give way to `currency`.
 */
const symbolOf = ({ tokenSymbol, currency }: ApprovalRequest) => tokenSymbol || currency || '';

/**
 * Only a missing amount gives the placeholder; zero is formatted like any other number. The final
 * trim drops the space left over when there is no symbol.
 */
export const approvalAmount = (request: ApprovalRequest): string =>
  request.amount === undefined
    ? UNKNOWN_AMOUNT
    : `${formatMoney(request.amount, { decimals: 6, minDecimals: 2 })} ${symbolOf(request)}`.trim();

export const approvalReceiver = ({ recipientEmail, recipient }: ApprovalRequest): string | undefined =>
  recipientEmail || recipient || undefined;

/** Whether two readings of a request ask for the same money for the same receiver. */
export const isSamePayment = (one: ApprovalRequest, other: ApprovalRequest): boolean =>
  one.amount !== undefined &&
  exact(one.amount).eq(exact(other.amount)) &&
  symbolOf(one) === symbolOf(other) &&
  one.recipientEmail === other.recipientEmail &&
  one.recipient === other.recipient;

/** The currency of a request, where the token's symbol alone does not tell it. */
export const approvalCurrency = (request: ApprovalRequest): string | undefined => {
  const symbol = symbolOf(request);
  // One trailing lower-case q is taken off before the lookup: 'USDq' is looked up as 'USD' and
  // gives 'US Dollar'.
  const name = currencyName(symbol.replace(/q$/, ''));
  // A name equal to the symbol would tell nothing new, so it is left out.
  return name && name !== symbol ? name : undefined;
};

/**
 * `Date.parse` gives NaN for a missing or unreadable date. Zero takes its place, so that the sort
 * can compare it and puts such a request last in its group.
 */
const askedAt = ({ createdAt }: ApprovalRequest) => Date.parse(createdAt ?? '') || 0;
const isWaiting = ({ status }: ApprovalRequest) => status === 'pending';

/** The requests that wait for the owner, then all others, the latest first. */
export const sortApprovals = (requests: readonly ApprovalRequest[]): ApprovalRequest[] =>
  [...requests].sort((a, b) => Number(isWaiting(b)) - Number(isWaiting(a)) || askedAt(b) - askedAt(a));

export const countWaiting = (requests: readonly ApprovalRequest[]) => requests.filter(isWaiting).length;

/** Why a payment is held, or else why the agent wants to make it. */
export const approvalReason = ({
  heldReason = '',
  reason: given = '',
}: ApprovalRequest): { held: boolean; text?: string } => {
  const reason = given.trim();
  // Either sign is enough: a code, known or not, or a reason that starts with the prefix. The trim
  // above keeps leading spaces from hiding the prefix.
  const held = heldReason !== '' || reason.startsWith(HELD);
  const known = HELD_REASON_TEXT[heldReason];
  if (known) return { held, text: known };
  // The reason of a payment that is not held is returned uncapitalised, and an empty one becomes
  // `undefined`.
  if (!held || !reason) return { held, text: reason || undefined };
  // 'Held: over budget' loses its first six characters and ends up as 'Over budget'.
  const told = reason.startsWith(HELD) ? reason.slice(HELD.length).trim() : reason;
  return { held, text: told.charAt(0).toUpperCase() + told.slice(1) };
};

/** Whether the service takes no code any more, not even the right one. */
export const isLockedCode = (message: string) => /locked|too many failed/i.test(message);

/** The message for a failed call: the service's own words where it has any. */
export const approvalError = (failure: unknown, fallback = "That didn't go through. Try again."): string => {
  // `Object` turns null and undefined into an empty object, so any thrown value can be read here
  // without a second error.
  const body = (Object(failure) as { response?: { data?: { message?: unknown } | null } }).response?.data;
  // An empty list gives `undefined` and falls through to the later sources.
  const message = Array.isArray(body?.message) ? body.message[0] : body?.message;
  if (typeof message === 'string' && message.trim()) return message.trim();
  // Tested after the body, so that the service's own words win over this general text for a 429.
  if (statusOf(failure) === 429) {
    return 'Too many code requests. Please wait before requesting another code.';
  }
  // The last source before the fallback: a refusal carrying 'Daily limit reached' gets its words
  // through here.
  return refusalWords(failure) ?? fallback;
};
