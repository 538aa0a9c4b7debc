/*
 * Serves a person's referral activities by page, and reads or changes how their rewards are paid
 * out.
 */
import { Hono } from 'hono';
import type { Signed } from '../session';
import { choosePayout, payoutPreferenceOf, referralPageOf } from '../state/agentReferrals';

/** The programme that rewards people for bringing others. */
export const agentReferrals = new Hono<Signed>();

agentReferrals.get('/referrals/activities', (c) => {
  const { page, status } = c.req.query();
  // Query values are text: "3" becomes 3, while a missing page, "abc" and "0" all become 1.
  return c.json({ data: referralPageOf(c.get('person'), Number(page) || 1, status) });
});

agentReferrals.get('/referrals/payout-preference', (c) =>
  c.json({ data: { payout_preference: payoutPreferenceOf(c.get('person')) } }),
);

agentReferrals.put('/referrals/payout-preference', async (c) => {
  const { payout_preference: payout } = await c.req.json();
  // Checked before anything is stored, so choosePayout gets one of these two values only.
  if (payout !== 'usd' && payout !== 'local') return c.json({ message: 'Unknown payout' }, 422);
  choosePayout(c.get('person'), payout);
  return c.json({ data: { payout_preference: payout } });
});
