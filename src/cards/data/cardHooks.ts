import { useQuery } from '@tanstack/react-query';
import type { Amount, Id } from '@/core/data/read';
import { cardQueries } from './cardQueries';
import type { CardRequest } from './cardRecords';
import cardRepository from './CardRepository';

type MaybeId = Id | null | undefined;

export const useCardRequests = () => useQuery(cardQueries.requests());

export const useCardActivities = (cardId: MaybeId, start: string, end: string) =>
  useQuery(cardQueries.activities(cardId, start, end));

export const useCardLoads = (cardId: MaybeId) => useQuery(cardQueries.loads(cardId));

export const useCardDetailsWithId = (cardId: MaybeId, loadId: MaybeId) =>
  useQuery(cardQueries.loadsWithId(cardId, loadId));

export const useVirtualCardBalance = (cardId: MaybeId) => useQuery(cardQueries.virtualBalance(cardId));

/**
 * The balance of a card. That of a physical card is part of its request, that of a virtual one is asked for.
 */
export const useCardBalance = (request: CardRequest | null | undefined) => {
  const card = request?.card_detail;
  const isVirtual = request?.card_type === 'virtual';
  const held = card?.balance ?? 0;
  return useQuery({
    queryKey: ['card', 'balance', card?.id],
    queryFn: async (): Promise<Amount> =>
      isVirtual && card ? ((await cardRepository.getVirtualCardBalance(card.id)) ?? 0) : held,
    // The cache holds an older balance of a physical card when its request has been read again.
    select: (balance) => (isVirtual ? balance : held),
    enabled: Boolean(request),
  });
};
