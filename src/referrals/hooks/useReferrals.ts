import { useInfiniteQuery, useMutation, useQuery } from '@tanstack/react-query';
import { readAgain, retryUpTo } from '@/core/data/queryClient';
import { nextReferralPage } from '@/core/data/referralPages';
import { readUntilArrived } from '@/core/flow/lateArrival';
import { logger } from '@/core/logging/logger';
import { referralQueryKeys } from '../data/referralQueryKeys';
import type { CardReferralPage, NewInvite } from '../data/referralRecords';
import { referralRepository, type ReferralRepository } from '../data/ReferralRepository';
import { sendInvite } from '../data/sendInvite';

const ACTIVITIES_FRESH_MS = 600_000;
const ACTIVITIES_RETRIES = 2;

const readPage = async (repo: ReferralRepository, page: number): Promise<CardReferralPage> => {
  try {
    return await repo.getReferralActivities(page);
  } catch (failure) {
    logger.error('Failed to fetch referral activities', { page, failure });
    throw failure;
  }
};

const readAfterInvite = () => readAgain(referralQueryKeys.all);

interface FailedRead {
  data: unknown;
  isError: boolean;
  refetch: () => Promise<unknown>;
}

/** Reads again what has failed and left nothing to show. */
export const retryFailed = (...reads: FailedRead[]) => {
  for (const { data, isError, refetch } of reads) {
    if (isError && data === undefined) void refetch();
  }
};

interface Options {
  repo?: ReferralRepository;
}

/** The invites and both referral programmes: whoever opens one of their screens has read them all. */
export const useReferrals = ({ repo = referralRepository }: Options = {}) => ({
  userInvitesQuery: useQuery({ queryKey: referralQueryKeys.all, queryFn: () => repo.getInvites() }),
  createInvite: useMutation({
    mutationFn: (invite: NewInvite) => sendInvite(repo, invite),
    // The reads after it are not awaited: the invite is sent, however long they take.
    onSuccess: (outcome) => (outcome === 'sent' ? readAfterInvite() : readUntilArrived(readAfterInvite)),
  }),
  referralActivitiesQuery: useInfiniteQuery({
    queryKey: referralQueryKeys.activities(),
    queryFn: ({ pageParam }) => readPage(repo, pageParam),
    initialPageParam: 1,
    getNextPageParam: (_last, pages) => nextReferralPage(pages),
    staleTime: ACTIVITIES_FRESH_MS,
    retry: retryUpTo(ACTIVITIES_RETRIES),
  }),
  referralsDueQuery: useQuery({
    queryKey: referralQueryKeys.due(),
    queryFn: () => repo.getReferralsDue(),
  }),
  recentReferralsQuery: useQuery({
    queryKey: referralQueryKeys.recent(),
    queryFn: () => repo.getRecentReferrals(),
  }),
  referralsEarnedQuery: useQuery({
    queryKey: referralQueryKeys.earned(),
    queryFn: () => repo.getReferralsEarned(),
  }),
  storeRefActivitiesQuery: useQuery({
    queryKey: referralQueryKeys.storeActivities(),
    queryFn: () => repo.getStoreRefActivities(),
  }),
  storeRecentRefQuery: useQuery({
    queryKey: referralQueryKeys.storeRecent(),
    queryFn: () => repo.getStoreRecRef(),
  }),
  storeRefDueQuery: useQuery({
    queryKey: referralQueryKeys.storeDue(),
    queryFn: () => repo.getStoreRefDue(),
  }),
});
