/*
 * Passes the signed-in person to the state modules for invites and referrals, and wraps what comes
 * back in `data`. Sending an invite is the one call here that takes a body and can be refused; the
 * others only read query and person.
 */
import { Hono } from 'hono';
import type { NewInvite } from '@/referrals/data/referralRecords';
import type { Signed } from '../session';
import { invitesOf, sendInvite } from '../state/invites';
import {
  cardReferralPageOf,
  dueForCards,
  dueForStores,
  earnedByCards,
  recentCardReferrals,
  recentStoreReferrals,
  storeReferralsOf,
} from '../state/referrals';

/** The invites by e-mail, and both referral programmes of legacy mode. */
export const referrals = new Hono<Signed>();

referrals.get('/invites', (c) => c.json({ data: invitesOf(c.get('person')) }));

referrals.post('/invites', async (c) => {
  // A body without `invite` is treated as an empty invite, which leaves the judgement to
  // `sendInvite`.
  const { invite = {} } = await c.req.json<{ invite?: Partial<NewInvite> }>();
  const problem = sendInvite(c.get('person'), invite);
  return problem ? c.json({ errors: [{ detail: problem }] }, 422) : c.json({ message: 'Invite sent' }, 201);
});

// A missing, zero or non-numeric page is read as 1. The store activities further down take no
// page.
referrals.get('/referrals/activities', (c) =>
  c.json({ data: cardReferralPageOf(c.get('person'), Number(c.req.query('page')) || 1) }),
);
referrals.get('/referrals/due', (c) => c.json({ data: dueForCards(c.get('person')) }));
referrals.get('/referrals/earned', (c) => c.json({ data: earnedByCards(c.get('person')) }));
referrals.get('/referrals/recent', (c) => c.json({ data: recentCardReferrals(c.get('person')) }));

referrals.get('/store_referrals/activities', (c) => c.json({ data: storeReferralsOf(c.get('person')) }));
referrals.get('/store_referrals/due', (c) => c.json({ data: dueForStores(c.get('person')) }));
referrals.get('/store_referrals/recent', (c) => c.json({ data: recentStoreReferrals(c.get('person')) }));
