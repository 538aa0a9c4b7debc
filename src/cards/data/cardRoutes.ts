/*
 * Holds the paths of card calls, as constants or as functions that set ids into a `path` template;
 * nothing is sent from here.
 */
import type { Id } from '@/core/data/read';
import { path } from '@/core/http/path';

/** `requestId` names an application, `cardId` the card that was issued for it. */
export const CardRoutes = {
  cardApplication: '/v1/cards/users',
  getCoupon: '/v1/cards/coupon_claimabilities',
  cardRequests: '/v1/cards/requests',
  // Application 42 gives `/v1/cards/requests/42/activations`; the id of the issued card would name
  // another application or none.
  activateCard: (requestId: Id) => path`/v1/cards/requests/${requestId}/activations`,
  activeCardActivities: (cardId: Id) => path`/v1/cards/${cardId}/transactions`,
  deleteActiveCardDetails: (cardId: Id) => path`/v1/cards/details/${cardId}`,
  previewAmount: (cardId: Id) => path`/v1/cards/${cardId}/loads/preview.json`,
  loadCard: (cardId: Id) => path`/v1/cards/${cardId}/loads.json`,
  allCardLoads: (cardId: Id) => path`/v1/cards/${cardId}/loads`,
  cardLoadWithId: (cardId: Id, loadId: Id) => path`/v1/cards/${cardId}/loads/${loadId}`,
  virtualCardBalance: (cardId: Id) => path`/v1/cards/details/${cardId}/get_rain_card_balance`,
} as const;
