/*
 * Binds the repository to TanStack Query, so that the referral screens share one cache. Reads are
 * stored under `referralQueryKeys`; once an invite has settled, well or badly, the entries under
 * the `referrals` prefix are read again, and the store entries are left as they are.
 * `useCardReferrals` and `useBusinessReferrals` pick their queries from the result and pass them
 * to `retryFailed`.
 */
import { useInfiniteQuery, useIsMutating, useMutation, useQuery } from '@tanstack/react-query';
import { readAgain, retryUpTo } from '@/core/data/queryClient';
import { nextReferralPage } from '@/core/data/referralPages';
import { logger } from '@/core/logging/logger';
import { referralQueryKeys } from '../data/referralQueryKeys';
import type { CardReferralPage, NewInvite } from '../data/referralRecords';
import { referralRepository, type ReferralRepository } from '../data/ReferralRepository';
import { INVITING, sendInvite } from '../data/sendInvite';

/**
 * For ten minutes a screen that opens again takes the pages from the cache without a new request.
 */
const ACTIVITIES_FRESH_MS = 600_000;
/**
 * Retries come on top of the first try, so a failing page is asked for three times.
 */
const ACTIVITIES_RETRIES = 2;

const readPage = async (repo: ReferralRepository, page: number): Promise<CardReferralPage> => {
  try {
    return await repo.getReferralActivities(page);
  } catch (failure) {
    logger.error('Failed to fetch referral activities', { page, failure });
    // Thrown on after logging, because the query needs the rejection to retry and to set
    // `isError`.
    throw failure;
  }
};

/**
 * The part of a query result that a retry needs; plain and paged queries both fit.
 */
interface FailedRead {
  data: unknown;
  isError: boolean;
  refetch: () => Promise<unknown>;
}

/** Reads again what has failed and left nothing to show. */
export const retryFailed = (...reads: FailedRead[]) => {
  for (const { data, isError, refetch } of reads) {
    // A query whose refetch failed still has its earlier data and is skipped. A missing further
    // page is such a case, which is why `useCardReferrals` asks for that one itself.
    if (isError && data === undefined) void refetch();
  }
};

interface Options {
  repo?: ReferralRepository;
}

/** The invites and both referral programmes: whoever opens one of their screens has read them all. */
export const useReferrals = ({ repo = referralRepository }: Options = {}) => {
  return {
    userInvitesQuery: useQuery({ queryKey: referralQueryKeys.all, queryFn: () => repo.getInvites() }),
    createInvite: useMutation({
      mutationKey: INVITING,
      // Goes through `sendInvite`, not straight to the repository, to keep an invite from going
      // out twice. The invite must stay the mutation's variable, as `lostInvite` reads it back
      // from the mutation cache.
      mutationFn: (invite: NewInvite) => sendInvite(repo, invite),
      // The read after it is not awaited: the invite is sent, however long that takes.
      onSettled: () => readAgain(referralQueryKeys.all),
    }),
    /** Whether an invite is being sent, also from an earlier visit of the screen. */
    isInviting: useIsMutating({ mutationKey: INVITING }) > 0,
    referralActivitiesQuery: useInfiniteQuery({
      queryKey: referralQueryKeys.activities(),
      queryFn: ({ pageParam }) => readPage(repo, pageParam),
      initialPageParam: 1,
      // The decision rests on all pages read so far, not just the last; undefined ends the paging.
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
  };
};
