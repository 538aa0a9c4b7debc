import type { AuthTokens } from '@/core/auth/session';
import type { Id } from '@/core/data/read';
import { report } from '@/core/errors/reported';
import { formatCurrency } from '@/ui/format';
import { p2pApi } from '../../data/p2pApi';
import { isSameId } from '../../data/readers';

/** The text with its first letter in upper case. */
export const capitalizeFirstLetter = (text?: string | null): string =>
  text ? text.charAt(0).toUpperCase() + text.slice(1) : '';

export const formatNumber = (value: number): string => formatCurrency(value);

/** The share of good reviews among those that a profile wrote; nothing when the reviews cannot be read. */
export const getProfileReviewPercentage = async (_tokens: AuthTokens | null, profileId: Id) => {
  try {
    const { data } = await p2pApi.getReviews();
    const votes = data.data.filter((review) => isSameId(review.profileId, profileId));
    const upvotes = votes.filter(({ vote }) => vote === 'upvote').length;
    const percentage = votes.length > 0 ? (upvotes * 100) / votes.length : 0;
    return { profileId, totalVotes: votes.length, upvotes, percentage: percentage.toFixed(2) };
  } catch (failure) {
    report('Failed to fetch reviews', failure);
    return null;
  }
};
