/*
 * Turns calls for the peer-to-peer market into HTTP requests and their raw answers into typed
 * records. Nearly all methods go through one of two private helpers: `read` fetches a path and
 * passes the answer to a reader from `answers`, `write` sends a change and checks that it was
 * carried out before it reads anything. Both end in `run`, which names the call for error
 * reporting. The repository keeps no data between calls; it holds just its client and the routes.
 */
import { ifAny } from '@/core/data/ifAny';
import type { Id } from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { assertCarriedOut } from '@/core/http/carriedOut';
import type { P2PBankAccountForm, P2POnlineWalletForm } from './accountRecords';
import * as answers from './answers';
import type { ChangeOfferStatusRequest, CreateOfferRequest, EditOfferRequest } from './offerRecords';
import {
  ALL_CURRENCIES,
  ALL_PAYMENT_METHODS,
  MY_OFFERS,
  offerSearchQuery,
  olderSearchQuery,
  P2PRoutes,
  queryText,
  type OfferSearch,
  type OlderOfferSearch,
} from './p2pRoutes';
import type { CreateTradeRequest, P2PTradeAction } from './tradeRecords';

const buildQuery = (values: Parameters<typeof queryText>[0]) => queryText(values, { leavesOutEmpty: true });

/**
 * Turns the choice that stands for "all" into undefined, so that it is not sent as if it were a
 * real currency or payment method.
 */
const unlessAll = (choice: string | undefined, all: string) => (choice === all ? undefined : choice);

/** The peer-to-peer market. */
export class P2PRepository {
  readonly routes = P2PRoutes;

  /**
   * Uses the shared client unless another is passed in.
   */
  constructor(private readonly client: ApiClient = apiClientV2) {}

  /**
   * `filters` is appended as it stands, so it has to bring its own leading "&" and encoding. The
   * answer is handed on unread, which is why this calls `run` directly.
   */
  getOffers({ filters = '', ...search }: OlderOfferSearch): Promise<unknown> {
    const query = buildQuery(olderSearchQuery(search)) + filters;
    return this.run('getOffers', () => this.client.get(`${this.routes.offers}?${query}`));
  }

  getAngoliaOffers(search: OfferSearch) {
    const query = buildQuery(offerSearchQuery(search));
    return this.read('getAngoliaOffers', answers.offerPageIn, () => `${this.routes.angoliaOffers}?${query}`);
  }

  /**
   * Unlike getAngoliaOffers, which passes its search on unchanged, this takes out the two "all"
   * choices first. Both read the same kind of offer page.
   */
  getMyOffers({ currency, paymentMethod, ...search }: OfferSearch) {
    const query = buildQuery(
      offerSearchQuery({
        ...search,
        currency: unlessAll(currency, ALL_CURRENCIES),
        paymentMethod: unlessAll(paymentMethod, ALL_PAYMENT_METHODS),
      }),
    );
    return this.read('getMyOffers', answers.offerPageIn, () => `${MY_OFFERS}?${query}`);
  }

  getOfferById(id: Id) {
    return this.read('getOfferById', answers.offerIn, () => this.routes.offerById(id));
  }

  createOffer(offer: CreateOfferRequest) {
    return this.write('createOffer', () => this.client.post(this.routes.createOffer, offer));
  }

  createOnlineWallet(wallet: P2POnlineWalletForm) {
    return this.write('createOnlineWallet', () => this.client.post(this.routes.onlineWallets, wallet));
  }

  becomeBroker(application: FormData) {
    return this.write('becomeBroker', () => this.client.post(this.routes.broker, application));
  }

  /**
   * The path is built inside the callback, as in the other writes that take an id, so an id that
   * makes no path fails within `run` and is reported.
   */
  editOffer(id: Id, changes: EditOfferRequest) {
    return this.write('editOffer', () => this.client.put(this.routes.editOffer(id), changes));
  }

  changeOfferStatus(id: Id, status: ChangeOfferStatusRequest) {
    return this.write('changeOfferStatus', () =>
      this.client.patch(this.routes.changeOfferStatus(id), status),
    );
  }

  /**
   * One of the few writes whose answer is read: the caller gets what newTradeIn makes of it.
   */
  createTrade(trade: CreateTradeRequest) {
    return this.write(
      'createTrade',
      () => this.client.post(this.routes.createTrade, trade),
      answers.newTradeIn,
    );
  }

  /**
   * Gives the server's p2p_trades the shorter name `trades` and drops whatever else the page
   * carries besides `meta`.
   */
  async getTradeList(page: number) {
    const { p2p_trades: trades, meta } = await this.read(
      'getTradeList',
      answers.tradePageIn,
      () => `${this.routes.tradeList}?${buildQuery({ page })}`,
    );
    return { trades, meta };
  }

  getReviews() {
    return this.read('getReviews', answers.reviewsIn, () => this.routes.allReviews);
  }

  getTradeById(id: Id) {
    return this.read('getTradeById', answers.tradeIn, () => this.routes.tradeById(id));
  }

  /**
   * The action picks both the path and the reported name: `paid` uses paidTrade and fails as "P2P
   * paidTrade failed". The route functions are taken off `routes` here, so they must not rely on
   * it as their `this`. The body is an empty object, as the path alone tells the change.
   */
  updateTradeStatus(id: Id, action: P2PTradeAction) {
    const { paidTrade, acceptTrade, cancelTrade, reopenTrade } = this.routes;
    const paths = { paid: paidTrade, accept: acceptTrade, cancel: cancelTrade, reopen: reopenTrade };
    return this.write(`${action}Trade`, () => this.client.patch(paths[action](id), {}));
  }

  getChatMessages(id: Id) {
    return this.read('getChatMessages', answers.messagesIn, () => this.routes.tradeChats(id));
  }

  /**
   * Posts to the same path that getChatMessages reads.
   */
  sendMessage(id: Id, message: { message: string }) {
    return this.write(
      'sendMessage',
      () => this.client.post(this.routes.tradeChats(id), message),
      answers.messageIn,
    );
  }

  /**
   * Read with messageIn like a sent text, so callers can treat both results alike.
   */
  uploadChatAttachment(id: Id, form: FormData) {
    return this.write(
      'uploadChatAttachment',
      () => this.client.post(this.routes.uploadChatAttachment(id), form),
      answers.messageIn,
    );
  }

  readChatMessages(id: Id, marks: object) {
    return this.write('readChatMessages', () => this.client.patch(this.routes.readChatMessages(id), marks));
  }

  getPaymentMethods() {
    return this.read('getPaymentMethods', answers.paymentMethodsIn, () => this.routes.paymentMethods);
  }

  getCountries() {
    return this.read('getCountries', answers.countriesIn, () => this.routes.countries);
  }

  getCurrencies() {
    return this.read('getCurrencies', answers.currenciesIn, () => this.routes.currencies);
  }

  getTags() {
    return this.read('getTags', answers.tagsIn, () => this.routes.tags);
  }

  /** Who had any has none any more only where a list says so, not after an empty answer. */
  getBankAccounts({ hadAny = false } = {}) {
    // With undefined, `read` awaits the plain request and a 404 stays a failure. With [], a
    // missing answer becomes an empty list, which still goes through bankAccountsIn.
    const none = hadAny ? undefined : [];
    return this.read('getBankAccounts', answers.bankAccountsIn, () => this.routes.bankAccounts, none);
  }

  /**
   * Follows the same rule as getBankAccounts: pass hadAny once wallets were seen, or a 404 may
   * pass for an empty list.
   */
  getBankOnlineWallets({ hadAny = false } = {}) {
    const none = hadAny ? undefined : [];
    return this.read('getOnlineWallets', answers.onlineWalletsIn, () => this.routes.onlineWallets, none);
  }

  getBankAccountById(id: Id) {
    return this.read('getBankAccountById', answers.bankAccountIn, () => this.routes.bankAccountById(id));
  }

  createBankAccount(account: P2PBankAccountForm) {
    return this.write('createBankAccount', () => this.client.post(this.routes.bankAccounts, account));
  }

  deleteBankAccount(id: Id) {
    return this.write('deleteBankAccount', () => this.client.delete(this.routes.bankAccountById(id)));
  }

  deleteOnlineWallet(id: Id) {
    return this.write('deleteOnlineWallet', () => this.client.delete(this.routes.onlineWalletById(id)));
  }

  /**
   * " NG " is sent as "NG"; a missing or blank code sends no request. Being async, the method
   * rejects in that case and does not throw at the caller, but the error arises outside `run` and
   * is not reported by it.
   */
  async countryBanks(code: string | undefined) {
    const country = code?.trim();
    if (!country) throw new Error('Invalid country code');
    return this.read('countryBanks', answers.banksIn, () => this.routes.countryBanks(country));
  }

  /**
   * Read without a `none`, so a 404 rejects here and does not count as an answer.
   */
  checkBrokerStatus() {
    return this.read('checkBrokerStatus', answers.brokerStatusIn, () => this.routes.checkBrokerStatus);
  }

  getProfileByUsername(username: string) {
    return this.read('getProfileByUsername', answers.profileIn, () =>
      this.routes.profileByUsername(username),
    );
  }

  /**
   * Takes a function and not a promise, so that the request starts inside `reported`. The name
   * getOffers gives "P2P getOffers failed".
   */
  private run<Result>(name: string, request: () => Promise<Result>): Promise<Result> {
    return reported(`P2P ${name} failed`, request);
  }

  /**
   * The path is built inside the call: an id that makes no path fails like any other request. What a person may not
   * have yet is read with the answer that stands for `none`.
   */
  private read<Result>(
    name: string,
    read: (answer: unknown) => Result,
    path: () => string,
    none?: unknown,
  ): Promise<Result> {
    // The async callback turns an error thrown by path() into a rejection.
    return this.run(name, async () => {
      const request = this.client.get(path());
      // `none` is compared with undefined, so an empty list counts as given. It replaces a null or
      // undefined result of ifAny and then passes through the same reader as a real answer.
      return read(none === undefined ? await request : ((await ifAny(request, 404)) ?? none));
    });
  }

  /** Sends a change. Most answers tell only that it was carried out, others are read. */
  private write<Result = void>(
    name: string,
    request: () => Promise<unknown>,
    read: (answer: unknown) => Result = () => undefined as Result,
  ): Promise<Result> {
    return this.run(name, async () => {
      const answer = await request();
      // Comes before the reader: if the check throws, the write rejects and nothing is read from
      // the answer.
      assertCarriedOut(answer);
      return read(answer);
    });
  }
}

/**
 * The instance shared by all that import the default; it uses apiClientV2.
 */
export default new P2PRepository();
