import { useEffect } from 'react';
import { eachOnce } from '@/core/data/lists';
import { calculateReferralStats } from '../rules/referralStats';
import { rewardFigures } from '../rules/rewards';
import { retryFailed, useReferrals } from './useReferrals';

/** As many are shown; they are read page by page until there are. */
const ENOUGH = 50;

/** Whom the user has referred, and what that has brought. */
export const useCardReferrals = () => {
  const {
    referralActivitiesQuery: activities,
    referralsDueQuery: due,
    referralsEarnedQuery: earned,
  } = useReferrals();
  const { data, hasNextPage, isFetching, isFetchNextPageError, fetchNextPage } = activities;
  const rows = data?.pages.flatMap((page) => page.referrals) ?? [];
  const isIncomplete = hasNextPage && rows.length < ENOUGH;
  // A page that has failed for good is not asked for again until the others are read anew.
  const wantsMore = isIncomplete && !isFetching && !isFetchNextPageError;

  // What is counted over some of them only is not the whole.
  const isCutShort = isIncomplete && isFetchNextPageError;
  const isLoadingPeople = activities.isLoading || (isIncomplete && (isFetching || !isFetchNextPageError));
  const pageCount = data?.pages.length;

  // A page may arrive before anybody has seen that it was asked for, and only their number tells.
  useEffect(() => {
    if (wantsMore) void fetchNextPage();
  }, [wantsMore, pageCount, fetchNextPage]);

  const network = data && calculateReferralStats(rows);
  const figures = rewardFigures({ network, earned: earned.data, due: due.data, isCutShort });
  return {
    referrals: eachOnce(rows),
    isLoading: activities.isLoading,
    hasFailed: !data,
    /** Missing as long as only some of them are read. */
    stats: isIncomplete ? undefined : network?.stats,
    /** What is still being read has no figure yet. */
    figures: {
      earned: earned.isLoading || (isLoadingPeople && !earned.data) ? undefined : figures.earned,
      due: due.isLoading ? undefined : figures.due,
      total: isLoadingPeople || due.isLoading ? undefined : figures.total,
    },
    retry: () => {
      if (isCutShort) void fetchNextPage();
      retryFailed(activities, due, earned);
    },
  };
};
