import { useMutationState, useQuery } from '@tanstack/react-query';
import type { Id } from '@/core/data/read';
import { reviewKey, tradeQueries } from '../data/tradeQueries';
import { NO_BANK_ACCOUNT } from '../rules/paymentDetails';

/**
 * Whether a read has failed and none has ever succeeded. This stays so during another try, so that its retry
 * button does not vanish.
 */
const hasNothingToShow = (query: { data: unknown; errorUpdateCount: number }) =>
  query.data === undefined && query.errorUpdateCount > 0;

/** A trade with its offer and its dispute, read again every minute for as long as the screen is open. */
export const useTrade = (tradeId: Id) => {
  const tradeQuery = useQuery(tradeQueries.trade(tradeId));
  const trade = tradeQuery.data;
  const isDisputed = trade?.disputed === true;
  const offerQuery = useQuery(tradeQueries.offer(tradeId, trade?.offer_id));
  const disputesQuery = useQuery({ ...tradeQueries.disputes(tradeId), enabled: isDisputed });
  const reviewedQuery = useQuery(tradeQueries.isReviewed(trade?.external_id));
  /** The reviews that were sent here or on an earlier visit, which the server's list may not have yet. */
  const sent = useMutationState({ filters: { mutationKey: reviewKey(tradeId), status: 'success' } });

  return {
    trade,
    hasFailed: hasNothingToShow(tradeQuery),
    reading: {
      isOutdated: tradeQuery.isRefetchError,
      isRefetching: tradeQuery.isRefetching,
      refetch: tradeQuery.refetch,
    },
    isBuyer: trade?.is_buyer ?? true,
    isDisputed,
    offer: offerQuery.data?.offer,
    bankAccount: offerQuery.data?.bankAccount ?? NO_BANK_ACCOUNT,
    /** Whether the offer could not be read, so that it is unknown where to pay. */
    hasOfferFailed: hasNothingToShow(offerQuery),
    dispute: disputesQuery.data?.[0],
    isReviewed: sent.length > 0 || reviewedQuery.data === true,
    /** Reads the trade anew. A read that is under way is dropped: it may bring the old state. */
    load: tradeQuery.refetch,
  };
};

export type TradeOnScreen = ReturnType<typeof useTrade>;
