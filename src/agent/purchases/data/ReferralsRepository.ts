/*
 * Reads pages of referrals, and reads or changes the currency of their rewards, over HTTP. Each
 * method runs inside reported with a text of its own for failures, and turns the raw answer into a
 * typed value before returning it.
 */
import { agentsClient } from '@/agent/core/data/clients';
import { forUser } from '@/agent/core/data/repository/frame';
import { ifAny, ifAnyYet } from '@/core/data/ifAny';
import { answered, isRow } from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import { carriedOut } from '@/core/http/carriedOut';
import { type AgentReferralPage, readReferralPage, type ReferralPayoutPreference } from './referralRecords';

const PREFERENCE = '/referrals/payout-preference';

/**
 * The answer is still unchecked here, so one that is no row gives undefined instead of throwing.
 */
const preferenceIn = (answer: unknown) => (isRow(answer) ? answer.payout_preference : undefined);

/** The people who signed up with the user's link, and the rewards for them. */
export class ReferralsRepository {
  getActivities(userId: string, page: number, status?: string, known?: number): Promise<AgentReferralPage> {
    return reported('Failed to fetch referral activities', async () => {
      // An empty status is left out of the query like a missing one.
      const params = { page, ...(status ? { status } : null) };
      const request = agentsClient.get('/referrals/activities', { ...forUser(userId), params });
      // Only the first page can say that there are none.
      const answer = page > 1 ? await request : ((await ifAnyYet(known, request, 404)) ?? {});
      return answered(answer, readReferralPage(page));
    });
  }

  getPayoutPreference(userId: string): Promise<ReferralPayoutPreference> {
    // Anything but the exact text 'local' counts as 'usd', a missing preference included.
    return reported('Failed to fetch payout preference', async () =>
      preferenceIn(await ifAny(agentsClient.get(PREFERENCE, forUser(userId)), 404)) === 'local'
        ? 'local'
        : 'usd',
    );
  }

  setPayoutPreference(
    userId: string,
    preference: ReferralPayoutPreference,
  ): Promise<ReferralPayoutPreference> {
    return reported('Failed to save payout preference', async () => {
      // An answer that names no preference leaves the one that was just sent.
      const answer = await carriedOut(
        agentsClient.put(PREFERENCE, { payout_preference: preference }, forUser(userId)),
      );
      return preferenceIn(answer) === 'local' ? 'local' : preference;
    });
  }
}

export default new ReferralsRepository();
