/*
 * Reads and changes card requests, cards, loads and coupons through one API client and turns raw
 * answers into typed records. Each method hands its work to reported as an async function, so a
 * failure in the request or in reading the answer rejects in the same place. Lists pass through
 * possessionsIn and a reader. Posts and deletes pass through carriedOut, except the coupon check,
 * and those with no record to return end in done.
 */
import { ifAny } from '@/core/data/ifAny';
import { possessionsIn, usable } from '@/core/data/lists';
import {
  amount,
  answered,
  asTold,
  isGiven,
  isRefusal,
  noAnswer,
  type Amount,
  type Id,
} from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { carriedOut } from '@/core/http/carriedOut';
import { path } from '@/core/http/path';
import {
  readApplicationReceipt,
  readCardCoupon,
  readCardLoad,
  readCardLoadPreview,
  readCardRequest,
  readCardTransaction,
  readEncryptedDetails,
  type CardApplicationReceipt,
  type CardCoupon,
  type CardCouponRequest,
  type CardLoad,
  type CardLoadPreview,
  type CardLoadRequest,
  type CardRequest,
  type CardTransaction,
  type EncryptedCardDetails,
} from './cardRecords';
import { CardRoutes } from './cardRoutes';

/**
 * Drops the content of the answer, so callers learn only that the change went through; a rejection
 * passes on to them.
 */
const done = async (request: Promise<unknown>): Promise<void> => void (await carriedOut(request));

/** The user's payment cards on the main back end. */
export class CardRepository {
  readonly routes = CardRoutes;

  constructor(private readonly client: ApiClient = apiClientV2) {}

  /** `none` is what a missing list stands for; without it, that is no answer. */
  cardRequests(none?: never[]): Promise<CardRequest[]> {
    return reported('Card requests fetch failed', async () => {
      const request = this.client.get(this.routes.cardRequests);
      // An empty array is truthy, so passing [] is enough to take the first way, where a missing
      // answer becomes that list. Either way uses the one request started above.
      const answer = none ? ((await ifAny(request)) ?? none) : await request;
      // The test is on the record after reading, and an id of 0 or an empty one fails it just as a
      // missing one does.
      return usable(possessionsIn(answer).map(readCardRequest), ({ id }) => Boolean(id));
    });
  }

  /**
   * The dates are sent under the names of these parameters, so renaming one would change the
   * query.
   */
  activeCardActivities(cardId: Id, start_date: string, end_date: string): Promise<CardTransaction[]> {
    return reported('Card activities fetch failed', async () =>
      possessionsIn(
        await this.client.get(this.routes.activeCardActivities(cardId), { params: { start_date, end_date } }),
      ).map(readCardTransaction),
    );
  }

  allCardLoads(cardId: Id): Promise<CardLoad[]> {
    return reported('Card loads fetch failed', async () =>
      possessionsIn(await this.client.get(this.routes.allCardLoads(cardId))).map(readCardLoad),
    );
  }

  /**
   * carriedOut gets the answer before the reader does, so one that it rejects is not read as a
   * receipt.
   */
  cardApplication(application: FormData): Promise<CardApplicationReceipt> {
    return reported('Card application failed', async () =>
      answered(
        await carriedOut(this.client.post(this.routes.cardApplication, application)),
        readApplicationReceipt,
        'application_id',
      ),
    );
  }

  /**
   * Whatever comes with a 200 tells of the coupon: one that is over may say so in its own `status`. A 404 has words for
   * it, which are told.
   */
  getCoupon(coupon: CardCouponRequest): Promise<CardCoupon> {
    return reported('Card coupon check failed', async () => {
      const answer = await ifAny(this.client.post(this.routes.getCoupon, coupon));
      // A refusal and a missing answer are both replaced by an empty object, so asTold has an
      // object to read in either case.
      return asTold(isRefusal(answer) ? {} : (answer ?? {}), readCardCoupon);
    });
  }

  activateCard(activation: FormData, requestId: Id): Promise<void> {
    return reported('Card activation request failed', async () =>
      done(this.client.post(this.routes.activateCard(requestId), activation)),
    );
  }

  deleteActiveCardDetails(cardId: Id): Promise<void> {
    return reported('Card deactivation failed', async () =>
      done(this.client.delete(this.routes.deleteActiveCardDetails(cardId))),
    );
  }

  previewAmount(load: CardLoadRequest, cardId: Id): Promise<CardLoadPreview> {
    return reported('Card load preview failed', async () =>
      answered(
        await carriedOut(this.client.post(this.routes.previewAmount(cardId), load)),
        readCardLoadPreview,
      ),
    );
  }

  /**
   * Takes the same request as previewAmount but returns nothing; the load itself has to be fetched
   * through allCardLoads or cardLoadWithId.
   */
  loadCard(load: CardLoadRequest, cardId: Id): Promise<void> {
    return reported('Card load request failed', async () =>
      done(this.client.post(this.routes.loadCard(cardId), load)),
    );
  }

  cardLoadWithId(cardId: Id, loadId: Id): Promise<CardLoad> {
    return reported('Card load fetch failed', async () =>
      answered(await this.client.get(this.routes.cardLoadWithId(cardId, loadId)), readCardLoad, 'id'),
    );
  }

  /** The balance that the issuer tells; null when there is none. */
  getVirtualCardBalance(cardId: Id): Promise<Amount | null> {
    return reported('Virtual card balance fetch failed', async () => {
      const answer = await this.client.get<unknown>(this.routes.virtualCardBalance(cardId));
      const balance = amount(answer);
      // Keeps an unreadable balance apart from a missing one: an answer that is given but yields
      // no amount throws, except the empty string, which counts as no balance. A balance read as 0
      // stays 0, since ?? replaces only null and undefined.
      if (balance === undefined && isGiven(answer) && answer !== '') throw noAnswer();
      return balance ?? null;
    });
  }

  /**
   * Its path is written here and not taken from routes, so a change in CardRoutes does not reach
   * it.
   */
  getEncryptedDetails(cardId: Id): Promise<EncryptedCardDetails> {
    return reported('Card details fetch failed', async () =>
      answered(
        await this.client.get(path`/v1/cards/details/${cardId}/get_encrypted_details`),
        readEncryptedDetails,
      ),
    );
  }
}

/**
 * VirtualCardRepository searches this instance's cardRequests() for the virtual card, and calls it
 * without none, so that a missing list is not mistaken for having no application.
 */
const cardRepository = new CardRepository();
export default cardRepository;
