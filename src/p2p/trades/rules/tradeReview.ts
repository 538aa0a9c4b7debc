/*
 * Prepares the review of a trade in two steps: `reviewedTrade` picks the ids by the side the user
 * is on, and `reviewForm` joins them with the rating and the comment. Ids that are missing are
 * passed on as `undefined`.
 */
import type { Id } from '@/core/data/read';
import type { P2PReviewForm } from '../../data/profileRecords';
import type { P2PTrade } from '../../data/tradeRecords';

export const STARS = [1, 2, 3, 4, 5];
/**
 * The limit itself counts as good: 3 stars give an upvote, 2 a downvote.
 */
const FEWEST_FOR_UPVOTE = 3;

/** The reviewer, the reviewed profile, and the trade. */
export interface ReviewedTrade {
  profileId: Id | undefined;
  reviewedProfileId: Id | undefined;
  tradeExternalId: string | undefined;
}

export const reviewedTrade = (trade: P2PTrade, isBuyer: boolean): ReviewedTrade => ({
  profileId: isBuyer ? trade.buyer_profile_id : trade.seller_profile_id,
  reviewedProfileId: isBuyer ? trade.seller_external_profile_id : trade.buyer_profile_id,
  tradeExternalId: trade.external_id,
});

/** Only the vote is sent, not the number of stars. */
export const reviewForm = (
  { profileId, reviewedProfileId, tradeExternalId }: ReviewedTrade,
  rating: number,
  comment: string,
): P2PReviewForm => ({
  reviewed_profile_id: reviewedProfileId,
  profile_id: profileId,
  trade_external_id: tradeExternalId,
  resourceType: 'Trade',
  vote: rating >= FEWEST_FOR_UPVOTE ? 'upvote' : 'downvote',
  comment,
});
