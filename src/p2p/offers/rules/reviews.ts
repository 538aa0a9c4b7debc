import type { P2PReview } from '@/p2p/data/profileRecords';

export interface ReviewTally {
  upvotes: number;
  downvotes: number;
  totalVotes: number;
}

/** The reviews of each profile, by its id. */
export type ReviewCounts = Record<string, ReviewTally | undefined>;

export const tallyReviews = (reviews: P2PReview[]): ReviewCounts => {
  // Without a prototype: an id that the server sends could be the name of a member that every object has.
  const counts = Object.create(null) as ReviewCounts;
  for (const { reviewedProfileId, vote } of reviews) {
    if (reviewedProfileId === undefined) continue;
    const tally = (counts[reviewedProfileId] ??= { upvotes: 0, downvotes: 0, totalVotes: 0 });
    if (vote === 'upvote') tally.upvotes += 1;
    if (vote === 'downvote') tally.downvotes += 1;
    // The total also counts votes of an unknown kind, which lowers the share of good ones.
    tally.totalVotes += 1;
  }
  return counts;
};

/** The share of good reviews in percent; nothing without any vote. */
export const ratingOf = (tally: ReviewTally | undefined): number | undefined =>
  tally && tally.totalVotes > 0 ? Math.round((tally.upvotes / tally.totalVotes) * 100) : undefined;
