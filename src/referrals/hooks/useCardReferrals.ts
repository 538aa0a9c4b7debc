import { useEffect } from 'react';
import { eachOnce } from '@/core/data/lists';
import { calculateReferralStats } from '../rules/referralStats';
import { rewardFigures } from '../rules/rewards';
import { retryFailed, useReferrals } from './useReferrals';

/** The people that the screen shows at most; pages are read until there are as many. */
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
  // A page that has failed for good is asked for again only once the others are read anew.
  const wantsMore = isIncomplete && !isFetching && !isFetchNextPageError;

  // Sums over the pages that were read are not the whole while another page is missing.
  const isCutShort = isIncomplete && isFetchNextPageError;
  const isLoadingPeople = activities.isLoading || (isIncomplete && (isFetching || !isFetchNextPageError));
  const pageCount = data?.pages.length;

  // A page may arrive between two renders, so that `wantsMore` never changes: only the number of pages tells.
  useEffect(() => {
    if (wantsMore) void fetchNextPage();
  }, [wantsMore, pageCount, fetchNextPage]);

  const network = data && calculateReferralStats(rows);
  const figures = rewardFigures({ network, earned: earned.data, due: due.data, isCutShort });
  return {
    referrals: eachOnce(rows),
    isLoading: activities.isLoading,
    hasFailed: !data,
    /** Missing as long as only some of the people are read. */
    stats: isIncomplete ? undefined : network?.stats,
    /** A figure is missing while it is still being read. */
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
