import type { CardReferralActivity, ReferralAmount } from '../data/referralRecords';
import { amountOf, parseMoneyFast, type CardReferralStats } from './referralStats';

/** Stands for a figure that could not be read: a 0 would say that there is nothing. */
export const UNKNOWN = '—';

/** The number that a value begins with, once all but digits, points and signs are gone, in dollars. */
export const formatCurrency = (value: unknown, fallback = '$0.00'): string => {
  const amount = parseFloat(String(value).replace(/[^\d.-]/g, ''));
  return Number.isNaN(amount) ? fallback : `$${amount.toFixed(2)}`;
};

interface RewardSources {
  /** Missing where the people whom the user referred could not be read. */
  network?: CardReferralStats;
  /** Whether only some of these people could be read. */
  isCutShort?: boolean;
  earned?: ReferralAmount[];
  due?: ReferralAmount;
}

/** The three figures over the people that a user has referred. */
export const rewardFigures = ({ network, isCutShort = false, earned, due }: RewardSources) => {
  const whole = isCutShort ? undefined : network;
  const paidOut = (earned ?? []).reduce((sum, { amount }) => sum + parseMoneyFast(amount), 0);
  const dueText = due?.amount || '0.00';
  return {
    earned: whole || earned ? formatCurrency(Math.max(network?.earned ?? 0, paidOut)) : UNKNOWN,
    due: due ? dueText : UNKNOWN,
    total: whole && due ? formatCurrency(whole.earned + whole.pending + parseMoneyFast(dueText)) : UNKNOWN,
  };
};

/** What one referral brings, with all who came after it. */
export const referralFigures = ({ reward, downlines }: CardReferralActivity) => {
  const entriesAt = (depth?: number) =>
    downlines
      .filter((group) => depth === undefined || group.depth === depth)
      .flatMap(({ downline }) => downline);
  const entries = entriesAt();
  const sumOf = (list: typeof entries) => list.reduce((sum, entry) => sum + amountOf(entry), 0);
  const fromDownlines = sumOf(entries);
  const paid = entries.filter(({ status }) => status?.toLowerCase() === 'paid');
  return {
    count: entries.length,
    possible: `$${(parseMoneyFast(reward) + fromDownlines).toFixed(2)}`,
    paid: `$${sumOf(paid).toFixed(2)}`,
    // Rounded before it is written: 0.1 + 0.2 is not quite 0.3.
    possibleFromDownlines: `$${Number(fromDownlines.toFixed(2))}`,
    level2: entriesAt(1),
    level3: entriesAt(2),
  };
};

export type StatusLook = 'success' | 'warning' | 'error';

const LOOKS = new Map<string, StatusLook>([
  ['paid', 'success'],
  ['completed', 'success'],
  ['active', 'success'],
  ['pending', 'warning'],
  ['processing', 'warning'],
]);

export const statusLook = (status = ''): StatusLook => LOOKS.get(status.toLowerCase()) ?? 'error';
