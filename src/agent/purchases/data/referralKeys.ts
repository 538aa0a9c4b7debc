/*
 * Builds the query keys of referral pages and of the payout preference under the shared agents
 * prefix, apart for each user.
 */
import { agentsKeys } from '@/agent/core/data/keys';

const userPart = (userId?: string | null) => userId ?? '__anon__';

export const referKeys = {
  activities: (userId?: string | null, status?: string) =>
    [...agentsKeys.all, 'referrals', userPart(userId), status ?? 'all'] as const,
  payout: (userId?: string | null) => [...agentsKeys.all, 'referral-payout', userPart(userId)] as const,
};
