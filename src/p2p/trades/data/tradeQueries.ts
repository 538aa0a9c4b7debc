import { queryOptions, skipToken, type FetchQueryOptions, type QueryKey } from '@tanstack/react-query';
import { eachOnce } from '@/core/data/lists';
import { queryClient, readAgain } from '@/core/data/queryClient';
import type { Id } from '@/core/data/read';
import { readDashboardAgain } from '@/core/data/useDashboardData';
import { reported } from '@/core/errors/reported';
import { answerOf } from '../../data/answerOf';
import type { OfferDetail } from '../../data/offerRecords';
import { p2pApi } from '../../data/p2pApi';
import { p2pQueryKeys } from '../../data/p2pQueryKeys';
import { isSameId } from '../../data/readers';
import type { P2PTrade } from '../../data/tradeRecords';
import { NO_BANK_ACCOUNT, offerBankAccount, type OfferBankAccount } from '../rules/paymentDetails';
import { withSettledFacts } from '../rules/settledFacts';
import { withExpiry } from '../rules/tradeTimes';

const OK = 200;
const POLL_MS = 60_000;
const NEWEST_PAGES = [1, 2, 3];

/**
 * These records go with their screen: whoever opens a trade again must not take its old state for the present
 * one. A failed read is told at once.
 */
const FOR_ONE_VISIT = { gcTime: 0, retry: false } as const;

const offerKey = (tradeId: Id) => [...p2pQueryKeys.tradeDetail(tradeId), 'offer'] as const;
const disputesKey = (tradeId: Id) => [...p2pQueryKeys.tradeDetail(tradeId), 'disputes'] as const;

/** The key under which a review of a trade is sent. */
export const reviewKey = (tradeId: Id) => [...p2pQueryKeys.tradeDetail(String(tradeId)), 'review'] as const;

/** The offer of a trade, and the bank account of its owner as far as it could be read. */
interface OfferOfTrade {
  offer: OfferDetail;
  bankAccount: OfferBankAccount;
}

/** The reads of the trade screens. One that needs an id rests until the id is known. */
export const tradeQueries = {
  trade: (tradeId: Id) => {
    // A key of its own: the screen of a trade adds what it knew, which other readers must not take for an answer.
    const queryKey = [...p2pQueryKeys.tradeDetail(tradeId), 'screen'] as const;
    return queryOptions({
      queryKey,
      queryFn: async (): Promise<P2PTrade> => {
        const answer = await answerOf('The trade could not be read:', () => p2pApi.getTradeById(tradeId));
        const known = queryClient.getQueryData<P2PTrade>(queryKey);
        const trade = withExpiry(withSettledFacts(answer, known));
        readAgain(offerKey(tradeId), disputesKey(tradeId));
        if (known && known.external_status !== trade.external_status) {
          readAgain(p2pQueryKeys.tradeLists());
          readDashboardAgain();
        }
        return trade;
      },
      // The screen is drawn anew after each read: the same trade may have run out of time since.
      structuralSharing: false,
      refetchInterval: POLL_MS,
      ...FOR_ONE_VISIT,
    });
  },
  offer: (tradeId: Id, offerId: Id | undefined) => {
    // The same id may come as a number once and as a text the next time.
    const queryKey = [...offerKey(tradeId), String(offerId)] as const;
    const read = async (id: Id): Promise<OfferOfTrade> => {
      const offer = await answerOf('The offer of a trade could not be read:', () => p2pApi.getOfferById(id));
      const known = queryClient.getQueryData<OfferOfTrade>(queryKey);
      return { offer, bankAccount: offerBankAccount(offer, known?.bankAccount) };
    };
    return queryOptions({
      queryKey,
      queryFn: offerId === undefined ? skipToken : () => read(offerId),
      ...FOR_ONE_VISIT,
    });
  },
  disputes: (tradeId: Id) =>
    queryOptions({
      queryKey: disputesKey(tradeId),
      queryFn: () =>
        answerOf('The dispute of a trade could not be read:', () => p2pApi.getDisputeByTradeId(tradeId)),
      ...FOR_ONE_VISIT,
    }),
  /** Whether a trade has been reviewed, by either side. */
  isReviewed: (externalId: string | undefined) =>
    queryOptions({
      queryKey: [...p2pQueryKeys.reviews(), 'of-trade', externalId],
      queryFn: async () => {
        const { data: reviews } = await answerOf('The reviews could not be read:', p2pApi.getReviews);
        return reviews.some(({ resourceId }) => isSameId(resourceId, externalId));
      },
      enabled: Boolean(externalId),
      ...FOR_ONE_VISIT,
    }),
  /** The user's newest trades; a page that is refused adds none. */
  newest: () =>
    queryOptions({
      queryKey: [...p2pQueryKeys.tradeLists(), 'newest'],
      queryFn: () =>
        reported('Failed to fetch trades', async () => {
          const pages = await Promise.all(NEWEST_PAGES.map(p2pApi.getTradeList));
          return eachOnce(pages.flatMap(({ status, data }) => (status === OK ? data.p2p_trades : [])));
        }),
      ...FOR_ONE_VISIT,
    }),
};

/** What was read last of a trade and its offer, for a step that goes on while the screen is drawn anew. */
export const knownOf = (tradeId: Id) => {
  const trade = queryClient.getQueryData(tradeQueries.trade(tradeId).queryKey);
  const offered = queryClient.getQueryData(tradeQueries.offer(tradeId, trade?.offer_id).queryKey);
  return { trade, offer: offered?.offer, bankAccount: offered?.bankAccount ?? NO_BANK_ACCOUNT };
};

/** Reads anew what a change was to bring about. A read from before the change would be joined: it is dropped. */
const readAfterChange = async <Data, Key extends QueryKey>(
  query: FetchQueryOptions<Data, Error, Data, Key>,
): Promise<Data> => {
  await queryClient.cancelQueries({ queryKey: query.queryKey });
  return queryClient.fetchQuery(query);
};

export const readTradeAnew = (tradeId: Id) => readAfterChange(tradeQueries.trade(tradeId));
export const readReviewed = (externalId: string | undefined) =>
  readAfterChange(tradeQueries.isReviewed(externalId));
