/*
 * Sends the card calls through the legacy client and unwraps the response to its body. Bodies come
 * back as `unknown`, so checking and converting them is left to the caller. `cardReqStatus` is the
 * exception in transport: it uses `fetch` with an authorization passed in by its caller.
 */
import { API_URL } from '@/core/config/appConfig';
import type { Id } from '@/core/data/read';
import { legacyApiClient } from '@/core/http/legacyApiClient';
import { path } from '@/core/http/path';
import type { CardCouponRequest, CardLoadRequest } from './cardRecords';
import { CardRoutes } from './cardRoutes';

/** The body of a card request where the applicant is known already. */
export interface NewCardApplication {
  card_request: {
    name_on_card: string;
    country: string;
    state: string;
    address: string;
    city: string;
    postal_code: string;
    card_type?: string;
  };
  /**
   * Stands beside `card_request` in the body, not inside it.
   */
  coupon_code?: string;
}

const get = async (url: string, params?: Record<string, unknown>) =>
  (await legacyApiClient.get<unknown>(url, { params })).data;

const post = async (url: string, body: unknown) => (await legacyApiClient.post<unknown>(url, body)).data;

/** The older calls about cards. Each answers the body as the server sent it, and fails as the client did. */
export const Cards = {
  cardApplication: (application: FormData) => post(CardRoutes.cardApplication, application),
  getCoupon: (coupon: FormData | CardCouponRequest) => post(CardRoutes.getCoupon, coupon),
  cardRequests: () => get(CardRoutes.cardRequests),
  // Being async, the calls that build a path from an id turn an error thrown while building it
  // into a rejection, so callers handle one kind of failure.
  getVirtualCardBalance: async (cardId: Id) => get(CardRoutes.virtualCardBalance(cardId)),
  activateCard: async (activation: FormData, requestId: Id) =>
    post(CardRoutes.activateCard(requestId), activation),
  ActiveCardDetails: async (cardId: Id) => get(path`/v1/cards/details/${cardId}`),
  ActiveCardActivities: async (cardId: Id, start_date: string, end_date: string) =>
    get(CardRoutes.activeCardActivities(cardId), { start_date, end_date }),
  DeleteActiveCardDetails: async (cardId: Id) =>
    (await legacyApiClient.delete<unknown>(CardRoutes.deleteActiveCardDetails(cardId))).data,
  previewAmount: async (load: CardLoadRequest, cardId: Id) => post(CardRoutes.previewAmount(cardId), load),
  loadCard: async (load: CardLoadRequest, cardId: Id) => post(CardRoutes.loadCard(cardId), load),
  allCardLoads: async (cardId: Id) => get(CardRoutes.allCardLoads(cardId)),
  cardLoadWithId: async (cardId: Id, loadId: Id) => get(CardRoutes.cardLoadWithId(cardId, loadId)),
  // Posts to the same path that `cardRequests` reads.
  newCardApplication: (application: NewCardApplication) => post(CardRoutes.cardRequests, application),
  /** Sent without the session, under the given authorization. */
  cardReqStatus: async (authorization: string): Promise<unknown> => {
    const answer = await fetch(`${API_URL}/v1/cards/requests/check_request_exist`, {
      headers: { Authorization: authorization },
    });
    // `fetch` resolves for error statuses too; without this check the body of a 404 would be
    // returned as if it were the answer.
    if (!answer.ok) throw new Error(`The card request check answered ${answer.status}`);
    // Rejects when the body is not JSON, so a web page does not pass for an answer.
    return answer.json();
  },
  createRainAccount: (application: FormData) => post('/v1/cards/users/create_rain_account', application),
};
