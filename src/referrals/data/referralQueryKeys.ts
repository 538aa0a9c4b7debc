/**
 * Names the cache entries of the referral queries. TanStack Query matches by prefix, so `all`
 * reaches every `referrals` key but no `storeReferrals` key.
 */
export const referralQueryKeys = {
  /** Also the key of the invites. */
  all: ['referrals'] as const,
  activities: () => ['referrals', 'activities'] as const,
  due: () => ['referrals', 'due'] as const,
  recent: () => ['referrals', 'recent'] as const,
  earned: () => ['referrals', 'earned'] as const,
  storeActivities: () => ['storeReferrals', 'activities'] as const,
  storeRecent: () => ['storeReferrals', 'recent'] as const,
  storeDue: () => ['storeReferrals', 'due'] as const,
};
