import { mutationOptions, queryOptions } from '@tanstack/react-query';
import { queryClient, readAgain } from '@/core/data/queryClient';
import { noAnswer, type Id } from '@/core/data/read';
import { DASHBOARD_KEY, readDashboardAgain } from '@/core/data/useDashboardData';
import { addOnce } from '@/core/flow/addOnce';
import { readUntilArrived } from '@/core/flow/lateArrival';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { logFailure, logger } from '@/core/logging/logger';
import type {
  CardApplicationReceipt,
  CardCouponRequest,
  CardLoad,
  CardLoadRequest,
  CardRequest,
} from './cardRecords';
import cardRepository from './CardRepository';
import { lostVirtualCard } from './lostAnswer';
import { isVirtual } from './VirtualCardRepository';

type MaybeId = Id | null | undefined;

export const cardQueryKeys = {
  all: ['cards'] as const,
  requests: ['cards', 'requests'] as const,
  virtualRequests: ['cards', 'virtual-requests'] as const,
  activities: (cardId: MaybeId, start: string, end: string) =>
    ['cards', 'activities', cardId, start, end] as const,
  loads: (cardId: MaybeId) => ['cards', 'loads', cardId] as const,
  loadById: (cardId: MaybeId, loadId: MaybeId) => ['cards', 'load', cardId, loadId] as const,
  virtualBalances: ['cards', 'virtual-balance'] as const,
  virtualBalance: (cardId: MaybeId) => ['cards', 'virtual-balance', cardId] as const,
};

/** The reads about cards. Each rests until its ids are known, so it may count on them. */
export const cardQueries = {
  requests: () =>
    queryOptions({ queryKey: cardQueryKeys.requests, queryFn: () => cardRepository.cardRequests() }),
  /** For who may apply for a virtual card. Who has applied stays known: another application would take another fee. */
  virtualRequests: () =>
    queryOptions({
      queryKey: cardQueryKeys.virtualRequests,
      queryFn: async () => {
        const sent = lostVirtualCard.last();
        const known = queryClient.getQueryData<CardRequest[]>(cardQueryKeys.virtualRequests);
        const listed = queryClient.getQueryData<CardRequest[]>(cardQueryKeys.requests);
        // Where the server has sent a list before, a missing one says nothing.
        const requests = await cardRepository.cardRequests((sent ?? listed) ? undefined : []);
        const found = [requests, known, listed].find((list) => list?.some(isVirtual));
        if (!found && sent?.isAccepted) throw noAnswer();
        return found ?? requests;
      },
      gcTime: Infinity,
    }),
  activities: (cardId: MaybeId, start: string, end: string) =>
    queryOptions({
      queryKey: cardQueryKeys.activities(cardId, start, end),
      queryFn: () => cardRepository.activeCardActivities(cardId!, start, end),
      enabled: Boolean(cardId),
    }),
  loads: (cardId: MaybeId) =>
    queryOptions({
      queryKey: cardQueryKeys.loads(cardId),
      queryFn: () => cardRepository.allCardLoads(cardId!),
      enabled: Boolean(cardId),
    }),
  loadsWithId: (cardId: MaybeId, loadId: MaybeId) =>
    queryOptions({
      queryKey: cardQueryKeys.loadById(cardId, loadId),
      queryFn: () => cardRepository.cardLoadWithId(cardId!, loadId!),
      enabled: Boolean(cardId && loadId),
    }),
  virtualBalance: (cardId: MaybeId) =>
    queryOptions({
      queryKey: cardQueryKeys.virtualBalance(cardId),
      queryFn: () => cardRepository.getVirtualCardBalance(cardId!),
      enabled: Boolean(cardId),
    }),
};

export const readRequestsAgain = () => readAgain(cardQueryKeys.requests);

/** An application takes its fee from the wallet. */
export const readAfterApplication = () => {
  readRequestsAgain();
  readDashboardAgain();
};

/** After an application or activation whose answer was lost. */
export const followRequests = () => readUntilArrived(cardQueryKeys.requests, DASHBOARD_KEY);

interface Activation {
  params: FormData;
  /** The id of the request that the card came of. */
  cardId: Id;
  cardNumber: string;
}

/** Whether this very card is active: a request may bring a second card, while the first is in use. */
const isActivated = async ({ cardId, cardNumber }: Activation): Promise<boolean> => {
  const requests = await cardRepository.cardRequests().catch(() => []);
  return requests.some(
    ({ id, card_detail: card }) =>
      String(id) === String(cardId) &&
      card?.status === 'active' &&
      card.card_number?.replace(/\s/g, '') === cardNumber,
  );
};

/** `amount` is the whole body of the request. */
interface Load {
  amount: CardLoadRequest;
  cardId: Id;
}

interface LoadOrder extends Load {
  /** Called when the load got no answer and has to be looked for. */
  onSearch: (failure: unknown) => unknown;
}

/** Orders a load, once: each has an e-mail of its own, with which it can be approved. */
const loadOnce = ({ amount, cardId, onSearch }: LoadOrder) =>
  addOnce<CardLoad, void>({
    list: cardQueries.loads(cardId),
    asked: amount,
    isAskedFor: (load) => Number(load.amount) === Number(amount.amount),
    send: () => cardRepository.loadCard(amount, cardId),
    onSearch,
  });

/** Marks applications for a physical card that are under way, so that every screen knows of them. */
export const APPLYING = ['cards', 'application'] as const;

interface Application {
  /** Tells the application from others, however its person is described the next time. */
  cardType: CardRequest['card_type'];
  send: () => Promise<CardApplicationReceipt>;
}

export const cardMutations = {
  cardApplication: () =>
    mutationOptions({
      mutationKey: APPLYING,
      mutationFn: ({ cardType, send }: Application) =>
        addOnce<CardRequest, CardApplicationReceipt>({
          list: cardQueries.requests(),
          asked: { card_type: cardType },
          send,
        }),
      onSettled: readAfterApplication,
      onError: logFailure('Card application failed'),
    }),
  activateCard: () =>
    mutationOptions({
      mutationFn: async (activation: Activation) => {
        try {
          await cardRepository.activateCard(activation.params, activation.cardId);
        } catch (failure) {
          // The card may be active although the request failed: only an answer was lost, now or earlier.
          if (!(await isActivated(activation))) throw failure;
        }
      },
      onSettled: readRequestsAgain,
      onError: (failure) => {
        logger.error('Card activation failed', failure);
        if (mayBeCarriedOut(failure)) followRequests();
      },
    }),
  deleteCard: () =>
    mutationOptions({
      mutationFn: (cardId: Id) => cardRepository.deleteActiveCardDetails(cardId),
      // Nobody loads the card while the list is read again.
      onSuccess: (_answer, cardId) =>
        queryClient.setQueryData(cardQueries.requests().queryKey, (requests) =>
          requests?.map((request) => {
            const card = request.card_detail;
            return card?.id === cardId
              ? { ...request, card_detail: { ...card, status: 'deactivated' } }
              : request;
          }),
        ),
      onSettled: readRequestsAgain,
      onError: logFailure('Card deletion failed'),
    }),
  loadCard: () =>
    mutationOptions({
      mutationFn: loadOnce,
      onSettled: (_answer, _failure, { cardId }) =>
        // The balance of a physical card comes with the requests.
        readAgain(cardQueryKeys.loads(cardId), cardQueryKeys.virtualBalance(cardId), cardQueryKeys.requests),
      onError: logFailure('Card load failed'),
    }),
  previewAmount: () =>
    mutationOptions({
      mutationFn: ({ amount, cardId }: Load) => cardRepository.previewAmount(amount, cardId),
      onError: logFailure('Preview amount failed'),
    }),
  getCoupon: () =>
    mutationOptions({
      mutationFn: (coupon: CardCouponRequest) => cardRepository.getCoupon(coupon),
      onError: logFailure('Get coupon failed'),
    }),
};
