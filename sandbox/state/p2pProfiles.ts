/*
 * Holds each person's standing as a trader: broker status, completed trades, votes and when they
 * were last seen. The record is built from the person's given start values, and trades then raise
 * its count and push reviews into its votes. Profiles and ratings are worked out from it on each
 * call, so they follow those changes without any update step.
 */
import type { P2PProfile, P2PReview } from '@/p2p/data/profileRecords';
import { allPeople } from './people';
import { shareOfPerson, type Person } from './person';
import { preferencesOf } from './profile';
import { verificationRecordOf } from './verification';

/**
 * Added to the person's id, so person 7 has profile 40007. This keeps the two kinds of id apart.
 */
const FIRST_PROFILE_ID = 40_000;
/**
 * Also sets the default for `lastSeenAt`. A person without a given time starts exactly this long
 * ago, which is just too long to count as online.
 */
const ONLINE_FOR_MS = 120_000;

interface Trader {
  profileId: number;
  /** The number of completed trades. */
  totalTrades: number;
  brokerStatus: string;
  hasClosedScamNotice: boolean;
  lastSeenAt: number;
  /** Set only for traders whom nobody plays. */
  isOnline?: boolean;
  votes: P2PReview[];
}

/**
 * A missing or unreadable count gives no votes. These starting votes name no reviewer and no
 * trade.
 */
const votesFor = (reviewedProfileId: number, vote: string, count: unknown): P2PReview[] =>
  Array.from({ length: Number(count) || 0 }, () => ({ reviewedProfileId, vote }));

/**
 * A person's profile on the market. `broker_status`, `scam_notice` ("closed"), `online`, `last_seen_at`,
 * `total_trades`, `upvotes` and `downvotes` may set the start.
 */
export const traderOf = shareOfPerson<Trader>(({ id }, given) => {
  const profileId = FIRST_PROFILE_ID + id;
  return {
    profileId,
    totalTrades: Number(given.total_trades ?? 0),
    brokerStatus: String(given.broker_status ?? 'not_a_broker'),
    hasClosedScamNotice: given.scam_notice === 'closed',
    lastSeenAt: Date.parse(String(given.last_seen_at)) || Date.now() - ONLINE_FOR_MS,
    isOnline: given.online as boolean | undefined,
    votes: [
      ...votesFor(profileId, 'upvote', given.upvotes),
      ...votesFor(profileId, 'downvote', given.downvotes),
    ],
  };
});

export const isOnline = (person: Person) => {
  const { isOnline: isFixed, lastSeenAt } = traderOf(person);
  // Uses `??` so that a given `false` keeps a trader offline; only a missing value falls through
  // to the time.
  return isFixed ?? Date.now() - lastSeenAt < ONLINE_FOR_MS;
};

/** When a person was last seen, as the market tells it: a day and a time without a zone. */
export const lastSeenText = (person: Person) =>
  new Date(traderOf(person).lastSeenAt).toISOString().slice(0, 16).replace('T', ' ');

export const profileOf = (person: Person): P2PProfile => {
  const { votes } = traderOf(person);
  const isVerified = verificationRecordOf(person).status === 'accepted';
  // The rating is the share of upvotes in percent: 9 up and 1 down give 90. Without votes it is 0,
  // which also avoids dividing by zero.
  const upvotes = votes.filter(({ vote }) => vote === 'upvote').length;
  return {
    name: person.username,
    rating: votes.length > 0 ? Math.round((upvotes / votes.length) * 100) : 0,
    is_verified_id: isVerified,
    is_verified_phone: isVerified,
    is_verified_email: person.isConfirmed,
    country: preferencesOf(person).country,
    trusted_by_count: upvotes,
    blocked_by_count: 0,
    has_blocked_count: 0,
    online: isOnline(person),
    last_seen_at: lastSeenText(person),
  };
};

export const personOfProfile = (profileId: unknown) =>
  allPeople().find((person) => String(traderOf(person).profileId) === String(profileId));

export const allReviews = (): P2PReview[] => allPeople().flatMap((person) => traderOf(person).votes);
