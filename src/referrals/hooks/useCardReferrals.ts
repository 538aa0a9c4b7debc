import { useEffect } from 'react';
import { calculateReferralStats } from '../rules/referralStats';
import { rewardFigures } from '../rules/rewards';
import { retryFailed, useReferrals } from './useReferrals';

/** As many are shown; they are read page by page until there are. */
const ENOUGH = 50;

const NOBODY = calculateReferralStats([]);

/** Whom the user has referred, and what that has brought. */
export const useCardReferrals = () => {
  const { referralActivitiesQuery: activities, referralsDueQuery, referralsEarnedQuery } = useReferrals();
  const { data, hasNextPage, isFetching, isFetchNextPageError, fetchNextPage } = activities;
  const referrals = data?.pages.flatMap((page) => page.referrals) ?? [];
  const isIncomplete = hasNextPage && referrals.length < ENOUGH;
  // A page that has failed for good is not asked for again until the others are read anew.
  const wantsMore = isIncomplete && !isFetching && !isFetchNextPageError;

  // What is counted over some of them only is not the whole.
  const isCutShort = isIncomplete && isFetchNextPageError;
  const pageCount = data?.pages.length;

  // A page may arrive before anybody has seen that it was asked for, and only their number tells.
  useEffect(() => {
    if (wantsMore) void fetchNextPage();
  }, [wantsMore, pageCount, fetchNextPage]);

  const network = data && calculateReferralStats(referrals);
  return {
    referrals,
    isLoading: activities.isLoading,
    isLoadingMore: isIncomplete && isFetching,
    hasFailed: !data,
    stats: (network ?? NOBODY).stats,
    figures: rewardFigures({
      network,
      earned: referralsEarnedQuery.data,
      due: referralsDueQuery.data,
      isCutShort,
      isDueUnknown: referralsDueQuery.isError && !referralsDueQuery.data,
    }),
    retry: () => {
      if (isCutShort) void fetchNextPage();
      retryFailed(activities, referralsDueQuery, referralsEarnedQuery);
    },
  };
};
