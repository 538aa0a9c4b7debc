import type { Id } from '@/core/data/read';
import * as read from '@/core/data/read';
import { optionalId } from './readers';

/** The public profile of a user of the market. */
export interface P2PProfile {
  name?: string;
  /** The profile's rating; 0 without any review. */
  rating?: number;
  is_verified_id?: boolean;
  is_verified_phone?: boolean;
  is_verified_email?: boolean;
  country?: string;
  trusted_by_count?: number;
  blocked_by_count?: number;
  has_blocked_count?: number;
  online?: boolean;
  last_seen_at?: string;
}

export interface P2PReview {
  reviewedProfileId?: Id;
  /** The id of the reviewer's profile. */
  profileId?: Id;
  /** The `external_id` of the reviewed trade. */
  resourceId?: string;
  /** "upvote" or "downvote". */
  vote?: string;
}

export interface P2PReviewForm {
  reviewed_profile_id: Id | undefined;
  profile_id: Id | undefined;
  trade_external_id: string | undefined;
  resourceType: 'Trade';
  vote: 'upvote' | 'downvote';
  comment: string;
}

/**
 * The state of a user who wants to publish offers. Any other status than "not_a_broker", "pending", "rejected"
 * and "deactivated" is that of a broker.
 */
export interface BrokerStatus {
  status?: string;
}

/** A `message` with "not_yet" in it means that the user still wants to see the notice. */
export interface ScamAlertStatus {
  message?: string;
}

export const readProfile = read.record<P2PProfile>({
  name: read.text,
  rating: read.number,
  is_verified_id: read.flag,
  is_verified_phone: read.flag,
  is_verified_email: read.flag,
  country: read.text,
  trusted_by_count: read.number,
  blocked_by_count: read.number,
  has_blocked_count: read.number,
  online: read.flag,
  last_seen_at: read.time,
});

export const readReview = read.record<P2PReview>({
  reviewedProfileId: optionalId,
  profileId: optionalId,
  resourceId: read.text,
  vote: read.text,
});

export const readBrokerStatus = read.record<BrokerStatus>({ status: read.text });

export const readScamAlertStatus = read.record<ScamAlertStatus>({ message: read.text });
