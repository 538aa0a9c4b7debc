/*
 * Boils the referral list down to head counts and sums of money. `calculateReferralStats` walks
 * each referral and then its downline groups, with one set of seen ids for the whole walk. Rewards
 * are texts read by `parseMoneyFast`, downline amounts go through `amountOf`, and both end in the
 * same sums.
 */
import { number } from '@/core/data/read';
import type { CardReferralActivity, DownlineEntry } from '../data/referralRecords';

/** What a money text is worth, whatever stands around its digits; a sign is not read. */
export const parseMoneyFast = (text: unknown): number => {
  if (typeof text !== 'string') return 0;
  // For '$1,234.50' the sign and the comma are skipped, the digits before the point build 1234,
  // and those behind it add 5/10 and 0/100, which gives 1234.5. A text without digits gives 0.
  let value = 0;
  let divisor = 1;
  let isBehindPoint = false;
  for (let place = 0; place < text.length; place += 1) {
    const digit = text.charCodeAt(place) - 48;
    if (text[place] === '.') isBehindPoint = true;
    if (digit < 0 || digit > 9) continue;
    if (isBehindPoint) {
      divisor *= 10;
      value += digit / divisor;
    } else {
      value = value * 10 + digit;
    }
  }
  return value;
};

/** A missing amount must not make a sum unreadable. */
export const amountOf = ({ amount }: DownlineEntry): number => number(amount) ?? 0;

export interface CardReferralStats {
  /** In dollars, like `pending`. */
  earned: number;
  pending: number;
  stats: {
    direct: number;
    level2: number;
    level3: number;
    paid: number;
    pending: number;
    failed: number;
  };
}

/** Sums up the user's network. Whoever stands in it twice counts once. */
export const calculateReferralStats = (
  referrals: readonly (CardReferralActivity | null | undefined)[],
): CardReferralStats => {
  const seen = new Set<unknown>();
  const stats = { direct: 0, level2: 0, level3: 0, paid: 0, pending: 0, failed: 0 };
  const sums = { earned: 0, pending: 0 };

  // Asks and records in one go: `add` returns the set, which is truthy. A second call for the same
  // id gives false, so call it once per entry.
  const isNew = (id: unknown) => !seen.has(id) && Boolean(seen.add(id));

  const count = (status: string | undefined, reward: number) => {
    const state = status?.toLowerCase();
    if (state === 'paid') {
      sums.earned += reward;
      stats.paid += 1;
    } else if (state === 'pending') {
      sums.pending += reward;
      stats.pending += 1;
    } else {
      // Any other status lands here, a missing one included, and its reward enters neither sum.
      stats.failed += 1;
    }
  };

  for (const referral of referrals) {
    if (!referral || !isNew(referral.id)) continue;
    stats.direct += 1;
    count(referral.status, parseMoneyFast(referral.reward));
    for (const { depth, downline } of referral.downlines) {
      for (const entry of downline) {
        if (!isNew(entry.id)) continue;
        // Depth counts from the referred person, levels from the user, hence the shift by one. An
        // entry of another depth has no level but still counts by status and amount.
        if (depth === 1) stats.level2 += 1;
        if (depth === 2) stats.level3 += 1;
        count(entry.status, amountOf(entry));
      }
    }
  }
  return { ...sums, stats };
};
