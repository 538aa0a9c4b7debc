/*
 * Sends the older calls of the market through `legacyApiClient` and turns the bodies into records
 * with the functions of `answers`. Reads that keep the response around its parsed body go through
 * `responseOf`. Calls that answer just the body go through `bodyOf`, which has `assertCarriedOut`
 * look at it before it is handed on. Paths and query texts come from `p2pRoutes`, and the object
 * keeps no state between calls.
 */
import type { Id } from '@/core/data/read';
import { assertCarriedOut } from '@/core/http/carriedOut';
import type { HttpResponse } from '@/core/http/HttpFailure';
import { legacyApiClient } from '@/core/http/legacyApiClient';
import { logger } from '@/core/logging/logger';
import type { P2PBankAccountForm, P2POnlineWalletForm } from './accountRecords';
import * as answers from './answers';
import type { ChangeOfferStatusRequest, CreateOfferRequest, EditOfferRequest } from './offerRecords';
import {
  offerSearchQuery,
  olderSearchQuery,
  P2PRoutes,
  queryText,
  type OfferSearch,
  type OlderOfferSearch,
} from './p2pRoutes';
import type { P2PReview, P2PReviewForm } from './profileRecords';
import type { CreateTradeRequest } from './tradeRecords';

const OK = 200;

/**
 * Puts the parsed list back under `data`, because callers of this client find the reviews at
 * `response.data.data`.
 */
const reviewBodyIn = (body: unknown): { data: P2PReview[] } => ({ data: answers.reviewsIn(body) });

/** Answers the whole response, because callers look at its status first. Only the body of a 200 is read. */
const responseOf = async <Body>(request: Promise<HttpResponse>, read: (body: unknown) => Body) => {
  // A rejected request leaves here as it is, and `read` is not run.
  const response = await request;
  // The copy keeps the status and the other fields and replaces `data` alone. For a status such as
  // 204 the body is merely cast to `Body`, so its shape holds only once a caller has seen a 200.
  return { ...response, data: response.status === OK ? read(response.data) : (response.data as Body) };
};

/**
 * Gives up the status and answers the body. The check comes before the return, so when it throws,
 * the promise of the caller rejects and no reader sees the body.
 */
const bodyOf = async (request: Promise<HttpResponse>): Promise<unknown> => {
  const { data } = await request;
  assertCarriedOut(data);
  return data;
};

/**
 * The older calls of the market. Failures are thrown as they come. Reads answer the whole response and changes
 * its body, except where callers count on something else.
 */
export const p2pApi = {
  // `filters` is taken out of the search and appended as it is, without encoding, so it must bring
  // its own leading `&`. Page 2 of type "buy" with the filters "&tag=3" ends in
  // `query=2&limit=&offer_type=buy&sort_by=&sort_order=&tag=3`. The response comes back unread.
  getOffers: async ({ filters = '', ...search }: OlderOfferSearch) =>
    legacyApiClient.get(`${P2PRoutes.offers}?${queryText(olderSearchQuery(search))}${filters}`),
  // `queryText` is called without `leavesOutEmpty`, so a filter that is not set still sends its
  // key with nothing behind the equals sign.
  getAngoliaOffers: async (search: OfferSearch) =>
    responseOf(
      legacyApiClient.get(`${P2PRoutes.angoliaOffers}?${queryText(offerSearchQuery(search))}`),
      answers.offerPageIn,
    ),
  getPaymentMethods: async () =>
    responseOf(legacyApiClient.get(P2PRoutes.paymentMethods), answers.paymentMethodsIn),
  getCountries: async () => responseOf(legacyApiClient.get(P2PRoutes.countries), answers.countriesIn),
  getCurrencies: async () => responseOf(legacyApiClient.get(P2PRoutes.currencies), answers.currenciesIn),
  getTags: async () => responseOf(legacyApiClient.get(P2PRoutes.tags), answers.tagsIn),
  createOffer: async (offer: CreateOfferRequest) =>
    bodyOf(legacyApiClient.post(P2PRoutes.createOffer, offer)),
  getBankAccounts: async () =>
    responseOf(legacyApiClient.get(P2PRoutes.bankAccounts), answers.bankAccountsIn),
  getTradeBankAccount: async (id: Id) =>
    responseOf(legacyApiClient.get(P2PRoutes.bankAccountById(id)), answers.bankAccountIn),
  // The caller supplies the whole path, and the response is returned without being parsed.
  getDynamicBankAccounts: async (path: string) => legacyApiClient.get(path),
  createBankAccount: async (account: P2PBankAccountForm) =>
    bodyOf(legacyApiClient.post(P2PRoutes.bankAccounts, account)),
  // Answers the response as it came, unlike the creation above, so a caller has the status to
  // judge by.
  deleteBankAccountById: async (id: Id) => legacyApiClient.delete(P2PRoutes.bankAccountById(id)),
  getOnlineWallets: async () =>
    responseOf(legacyApiClient.get(P2PRoutes.onlineWallets), answers.onlineWalletsIn),
  createOnlineWallet: async (wallet: P2POnlineWalletForm) =>
    bodyOf(legacyApiClient.post(P2PRoutes.onlineWallets, wallet)),
  deleteOnlineWalletById: async (id: Id) => legacyApiClient.delete(P2PRoutes.onlineWalletById(id)),
  getOfferById: async (id: Id) => responseOf(legacyApiClient.get(P2PRoutes.offerById(id)), answers.offerIn),
  // The body is checked first and then read as a trade, so a refusal surfaces as such and not as a
  // trade that lacks its fields.
  createTrade: async (trade: CreateTradeRequest) =>
    answers.newTradeIn(await bodyOf(legacyApiClient.post(P2PRoutes.createTrade, trade))),
  getTradeList: async (page: number) =>
    responseOf(legacyApiClient.get(`${P2PRoutes.tradeList}?${queryText({ page })}`), answers.tradePageIn),
  getReviews: async () => responseOf(legacyApiClient.get(P2PRoutes.allReviews), reviewBodyIn),
  // Sent as a PATCH without a body, not as a GET, and the response comes back unread.
  getInitialReview: async (id: Id) => legacyApiClient.patch(P2PRoutes.reviewById(id)),
  tradeReview: async (review: P2PReviewForm) => bodyOf(legacyApiClient.post(P2PRoutes.reviews, review)),
  getTradeById: async (id: Id) => responseOf(legacyApiClient.get(P2PRoutes.tradeById(id)), answers.tradeIn),
  getDisputeByTradeId: async (id: Id) =>
    responseOf(legacyApiClient.get(P2PRoutes.tradeDisputes(id)), answers.disputesIn),
  // The path alone names the trade, and the body is an empty object. What comes back is the
  // dispute, not the response.
  createDispute: async (id: Id) =>
    answers.disputeIn(await bodyOf(legacyApiClient.post(P2PRoutes.tradeDisputes(id), {}))),
  paidTrade: async (id: Id) => bodyOf(legacyApiClient.patch(P2PRoutes.paidTrade(id), {})),
  acceptTrade: async (id: Id) => bodyOf(legacyApiClient.patch(P2PRoutes.acceptTrade(id), {})),
  cancelTrade: async (id: Id) => bodyOf(legacyApiClient.patch(P2PRoutes.cancelTrade(id), {})),
  reopenTrade: async (id: Id) => bodyOf(legacyApiClient.patch(P2PRoutes.reopenTrade(id), {})),
  getChatMessages: async (id: Id) =>
    responseOf(legacyApiClient.get(P2PRoutes.tradeChats(id)), answers.messagesIn),
  sendMessage: async (id: Id, message: { message: string }) =>
    bodyOf(legacyApiClient.post(P2PRoutes.tradeChats(id), message)),
  uploadChatAttachment: async (id: Id, form: FormData) =>
    answers.messageIn(await bodyOf(legacyApiClient.post(P2PRoutes.uploadChatAttachment(id), form))),
  setUserOnlineStatus: async (user_ids: Id[]) =>
    bodyOf(legacyApiClient.post(P2PRoutes.setUserOnlineStatus, { user_ids })),
  getProfileByUsername: async (username: string) =>
    responseOf(legacyApiClient.get(P2PRoutes.profileByUsername(username)), answers.profileIn),
  readChatMessages: async (id: Id, marks: object) =>
    bodyOf(legacyApiClient.patch(P2PRoutes.readChatMessages(id), marks)),
  // The changes come first and the id second, the reverse of `changeOfferStatus` and of
  // `editOffer` in the repository.
  editOffer: async (changes: EditOfferRequest, id: Id) =>
    bodyOf(legacyApiClient.put(P2PRoutes.editOffer(id), changes)),
  changeOfferStatus: async (id: Id, status: ChangeOfferStatusRequest) =>
    bodyOf(legacyApiClient.patch(P2PRoutes.changeOfferStatus(id), status)),
  // A read that answers the record itself: it goes through `bodyOf`, so callers get no status to
  // look at.
  checkBrokerStatus: async () =>
    answers.brokerStatusIn(await bodyOf(legacyApiClient.get(P2PRoutes.checkBrokerStatus))),
  checkScamAlertStatus: async () =>
    answers.scamAlertIn(await bodyOf(legacyApiClient.get(P2PRoutes.scamAlert))),
  updateScamAlertStatus: async (status: { scam_alert: 'closed' }) =>
    answers.scamAlertIn(await bodyOf(legacyApiClient.patch(P2PRoutes.scamAlert, status))),
  countryBanks: async (code: string) => {
    // The test of the type guards against values that get past TypeScript at run time. Spaces
    // around a code are removed, so " GH " asks for "GH".
    const country = typeof code === 'string' ? code.trim() : '';
    // Thrown before the `try`, so a missing code is not logged and no request is made. As the
    // function is async, the caller sees a rejected promise.
    if (!country) throw new Error('Country code is required and must be a non-empty string');
    try {
      return answers.banksIn(await bodyOf(legacyApiClient.get(P2PRoutes.countryBanks(country))));
    } catch (failure) {
      logger.error('The banks of a country could not be read', failure);
      // The same failure goes on after it is logged, so callers still find its status and details.
      throw failure;
    }
  },
};
