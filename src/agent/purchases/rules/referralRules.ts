/*
 * Turns referral records into what a person reads: status labels with tones, rewards in their
 * currency, a sign-up link and dates. `referralReward` settles amount and currency, then leaves
 * the writing to `formatReward`. The functions keep no state and can be called in any order.
 */
import type { BadgeTone } from '@/agent/core/components/StatusBadge';
import { formatMoney } from '@/agent/core/rules/money';
import { AGENTS_WEB_ORIGIN } from '@/core/config/appConfig';
import { formatTime } from '@/core/data/serverTime';
import type { AgentReferral, AgentReferralPage, RewardCurrency } from '../data/referralRecords';

/**
 * 'All' carries undefined instead of a status; the other values are the same strings that key
 * `TONES`.
 */
export const REFERRAL_FILTERS: readonly { label: string; value: string | undefined }[] = [
  { label: 'All', value: undefined },
  { label: 'Awaiting payment', value: 'awaiting_payment' },
  { label: 'Paid', value: 'paid' },
  { label: 'Not eligible', value: 'not_eligible' },
  { label: 'Held', value: 'held' },
  { label: 'Rejected', value: 'rejected' },
];

const TONES: Record<string, BadgeTone> = {
  paid: 'success',
  awaiting_payment: 'warning',
  not_eligible: 'neutral',
  held: 'info',
  rejected: 'danger',
};

/**
 * The label is built from the status itself, so an unknown one still reads well: 'on_hold_review'
 * becomes 'On hold review'. `Object.hasOwn` keeps inherited names such as 'toString' from being
 * taken for a tone.
 */
export const referralStatus = (status: string): { label: string; tone: BadgeTone } => {
  const words = status.replace(/_/g, ' ');
  return {
    label: words.charAt(0).toUpperCase() + words.slice(1),
    tone: Object.hasOwn(TONES, status) ? TONES[status]! : 'neutral',
  };
};

/**
 * Codes must be in capitals here, as `formatReward` raises its code to upper case before looking.
 */
const WITHOUT_DECIMALS = ['IDR', 'JPY', 'KRW', 'VND', 'UGX', 'XOF', 'XAF', 'CLP', 'PYG', 'RWF'];

/**
 * The same number serves as most and least decimals, which fixes the length: 1234.5 reads
 * '$1,234.50', and 2500 in 'jpy' with '¥' reads '¥2,500'.
 */
export const formatReward = (amount: number | string, symbol = '$', code?: string): string => {
  const decimals = code && WITHOUT_DECIMALS.includes(code.toUpperCase()) ? 0 : 2;
  return symbol + formatMoney(amount, { decimals, minDecimals: decimals });
};

/**
 * The reward for one referral, in its own currency or else in that of the page; without an amount, the server's
 * text.
 */
export const referralReward = (
  { possible_reward_raw: raw, possible_reward: text = '', reward_currency: own }: AgentReferral,
  { symbol, code }: RewardCurrency,
): string => {
  // A missing amount has to become NaN to reach the server's text; null and '' convert to 0 and
  // are written as a zero reward.
  const amount = raw === undefined ? NaN : Number(raw);
  return Number.isFinite(amount) ? formatReward(amount, own?.symbol || symbol, own?.code || code) : text;
};

/** Whether there is a local currency in which rewards can be paid. */
export const canPayLocal = ({ kyc_complete, reward_currency, country }: AgentReferralPage): boolean =>
  kyc_complete && reward_currency !== undefined && country !== 'US' && reward_currency.code !== 'USD';

export const referralLink = (code: string, baseUrl: string): string => {
  // The match ends before the first slash after the host, so a port stays and a path such as
  // '/api/upstream' goes.
  const origin = /^(https?:\/\/[^/]+)/i.exec(baseUrl)?.[0] ?? AGENTS_WEB_ORIGIN;
  return `${origin}/auth/signup${code ? `?ref=${encodeURIComponent(code)}` : ''}`;
};

/**
 * An empty result becomes null, so callers have one value to test for a missing or unreadable
 * date.
 */
export const formatSignupDate = (value: string | undefined): string | null =>
  formatTime(value, 'MMM D, YYYY') || null;
