import { skipToken, useInfiniteQuery, useQuery, type InfiniteData } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf, useAgentUserId } from '@/agent/core/data/hooks';
import { queryClient } from '@/core/data/queryClient';
import { nextReferralPage } from '@/core/data/referralPages';
import { messageOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { readAfter } from '@/core/flow/readAfter';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { referKeys } from '../data/referralKeys';
import type { AgentReferralPage, ReferralPayoutPreference } from '../data/referralRecords';
import referralsRepository from '../data/ReferralsRepository';

const FRESH_MS = 60_000;

/** The currency in which rewards are paid, and the way to change it. */
const usePayoutPreference = (userId: string | null | undefined) => {
  const queryKey = referKeys.payout(userId);
  const query = useQuery({
    queryKey,
    queryFn: userId ? () => referralsRepository.getPayoutPreference(userId) : skipToken,
    staleTime: 5 * FRESH_MS,
  });
  const [saving, setSaving] = useState(false);
  const [failed, setFailed] = useState<{ preference: ReferralPayoutPreference; text: string }>();
  const runOnce = useOneAtATime();
  const tellAfterLeaving = useTellAfterLeaving();

  const setPayout = (preference: ReferralPayoutPreference) =>
    runOnce(async () => {
      if (!userId || preference === query.data) return;
      setSaving(true);
      setFailed(undefined);
      try {
        const saved = await referralsRepository.setPayoutPreference(userId, preference);
        // A read that began before the change would bring the old choice back.
        await queryClient.cancelQueries({ queryKey });
        queryClient.setQueryData(queryKey, saved);
      } catch (failure) {
        const text = messageOf(failure) || "Couldn't save your choice. Try again.";
        setFailed({ preference, text });
        tellAfterLeaving('Currency of your rewards', text);
        readAfter(failure, queryKey);
      } finally {
        setSaving(false);
      }
    });

  // The choice may have been saved all the same.
  const payoutError = failed?.preference === query.data ? undefined : failed?.text;
  return { query, saving, payoutError, setPayout };
};

const useReferrals = (userId: string | null | undefined, status?: string) =>
  useInfiniteQuery({
    queryKey: referKeys.activities(userId, status),
    queryFn: userId
      ? ({ pageParam, client, queryKey }) => {
          const known = client.getQueryData<InfiniteData<AgentReferralPage>>(queryKey)?.pages[0];
          // Referrals leave a filter.
          const count = status ? undefined : known?.referrals.length;
          return referralsRepository.getActivities(userId, pageParam, status, count);
        }
      : skipToken,
    initialPageParam: 1,
    getNextPageParam: (_last, pages) => nextReferralPage(pages),
    staleTime: FRESH_MS,
  });

/** The user's referrals under one filter, and the rewards for all of them. */
export const useReferEarn = () => {
  const { data: userId } = useAgentUserId();
  const [status, setStatus] = useState<string>();
  const list = useReferrals(userId, status);
  // The rewards are those of all referrals, whatever the filter. Without one, this is the same read as the list.
  const all = useReferrals(userId);
  const { query: preference, ...payout } = usePayoutPreference(userId);

  const refresh = async () => {
    // `refetch` also runs a read that waits for the user's id, and would ask without one.
    if (!userId) return;
    const totals = status ? [all.refetch()] : [];
    await Promise.all([list.refetch(), preference.refetch(), ...totals]);
  };

  const pages = list.data?.pages ?? [];
  const summary = all.data?.pages[0];
  return {
    summary,
    summaryLoading: !userId || all.isLoading,
    summaryError: failureOf(all) ?? undefined,
    referrals: pages.flatMap(({ referrals }) => referrals),
    total: pages[0]?.total_count ?? 0,
    listLoading: !userId || list.isLoading,
    listError: failureOf(list) ?? undefined,
    hasMore: list.hasNextPage,
    loadingMore: list.isFetchingNextPage,
    hasMoreFailed: list.isFetchNextPageError,
    loadMore: () => void list.fetchNextPage(),
    status,
    setStatus,
    payout: preference.data ?? 'usd',
    payoutLoading: preference.isLoading,
    ...payout,
    refresh,
    /** What is shown stays after a failed refresh. */
    reading: {
      isOutdated: list.isRefetchError || all.isRefetchError,
      isRefetching: list.isRefetching || all.isRefetching,
      refetch: refresh,
    },
  };
};
