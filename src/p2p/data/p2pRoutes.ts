/*
 * Holds the paths of the market on the back end and builds the query texts that go behind them.
 * Fixed paths are plain strings, and those with an id or a name are functions that use the `path`
 * tag. A search passes through two steps: `offerSearchQuery` or `olderSearchQuery` renames its
 * fields to the parameters of the server, and `queryText` joins them.
 */
import type { Id } from '@/core/data/read';
import { path } from '@/core/http/path';

/**
 * Listing and opening trades share this path and differ only in the HTTP method.
 */
const TRADES = '/v1/p2p_trades/trades';

export const P2PRoutes = {
  offers: '/v1/p2p_trades/offers',
  createOffer: '/v1/p2p_trades/offers',
  angoliaOffers: '/v2/p2p_trades/offers',
  // As a template tag, `path` receives the id apart from the fixed text around it, so it can treat
  // the two differently.
  offerById: (id: Id) => path`/v1/p2p_trades/offers/${id}`,
  editOffer: (id: Id) => path`/v1/p2p_trades/offers/${id}`,
  changeOfferStatus: (id: Id) => path`/v1/p2p_trades/offers/${id}/change_status`,
  trades: TRADES,
  tradeList: TRADES,
  createTrade: TRADES,
  tradeById: (id: Id) => path`/v1/p2p_trades/trades/${id}`,
  paidTrade: (id: Id) => path`/v1/p2p_trades/trades/${id}/paid`,
  acceptTrade: (id: Id) => path`/v1/p2p_trades/trades/${id}/accept`,
  cancelTrade: (id: Id) => path`/v1/p2p_trades/trades/${id}/cancel`,
  reopenTrade: (id: Id) => path`/v1/p2p_trades/trades/${id}/reopen`,
  tradeDisputes: (id: Id) => path`/v1/p2p_trades/trades/${id}/trade_disputes`,
  tradeChats: (id: Id) => path`/v1/p2p_trades/trades/${id}/chats`,
  uploadChatAttachment: (id: Id) => path`/v1/p2p_trades/trades/${id}/chats/upload_attachment`,
  readChatMessages: (id: Id) => path`/v1/p2p_trades/trades/${id}/chats/update_read_messages`,
  reviews: '/v1/p2p_trades/reviews',
  allReviews: '/v1/p2p_trades/reviews/all_profiles_reviews.json',
  reviewById: (id: Id) => path`/v1/p2p_trades/reviews/${id}`,
  paymentMethods: '/v1/p2p_trades/payment_methods',
  // Already contains its `?`, so a further parameter would have to follow with `&`.
  countryBanks: (code: string) => path`/v1/p2p_trades/payment_methods/country_banks?country=${code}`,
  countries: '/v1/p2p_trades/countries',
  currencies: '/v1/p2p_trades/currencies',
  tags: '/v1/p2p_trades/tags',
  bankAccounts: '/v1/p2p_trades/bank_accounts',
  bankAccountById: (id: Id) => path`/v1/p2p_trades/bank_accounts/${id}`,
  onlineWallets: '/v1/p2p_trades/online_wallets',
  onlineWalletById: (id: Id) => path`/v1/p2p_trades/online_wallets/${id}`,
  setUserOnlineStatus: '/v1/p2p_trades/set_online_status',
  profileByUsername: (username: string) => path`/v1/profile/${username}`,
  checkBrokerStatus: '/v1/brokers/check_broker',
  broker: '/v1/brokers',
  scamAlert: '/v1/scam_alert',
} as const;

export const MY_OFFERS = '/v2/p2p_trades/my_offers';

/** The texts of the offer filters while nothing is chosen. */
export const ALL_CURRENCIES = 'All Currencies';
/**
 * The repository leaves out a filter that holds this text, whereas `p2pApi` would send it like any
 * other value.
 */
export const ALL_PAYMENT_METHODS = 'All Payment Methods';

/** The parameters of the search for offers. */
export interface OfferSearch {
  /** "buy" or "sell", as the person who searches wants to do. */
  type?: string;
  currency?: string;
  country?: string;
  paymentMethod?: string;
  page?: number;
}

/**
 * The order of these keys is the order in the address. A field that is not set keeps its key with
 * the value undefined, and `queryText` decides whether it is written.
 */
export const offerSearchQuery = ({ type, currency, country, paymentMethod, page }: OfferSearch) => ({
  is_active_tab: type,
  currency,
  country,
  payment_method: paymentMethod,
  page,
});

/** The parameters of the older search. */
export interface OlderOfferSearch {
  page?: number;
  limit?: number;
  /**
   * Goes out as `offer_type`, while the newer search sends its type as `is_active_tab`.
   */
  type?: string;
  sortBy?: string;
  sortOrder?: string;
  /** Further parameters as a text, which is appended to the query. */
  filters?: string;
}

/**
 * The page is sent under the name `query`. `filters` is not taken over, so the caller has to
 * append it.
 */
export const olderSearchQuery = ({ page, limit, type, sortBy, sortOrder }: OlderOfferSearch) => ({
  query: page,
  limit,
  offer_type: type,
  sort_by: sortBy,
  sort_order: sortOrder,
});

/**
 * Null and undefined both turn into an empty text, but 0 is kept. `{ page: 0, type: undefined }`
 * gives `page=0&type=`, or just `page=0` with `leavesOutEmpty`. Values are encoded and keys are
 * not, so keys must be plain names.
 */
type QueryValues = Record<string, string | number | null | undefined>;

/** Parameters as the text of a query, with all keys or only with those that have a value. */
export const queryText = (values: QueryValues, { leavesOutEmpty = false } = {}) =>
  Object.entries(values)
    .map(([key, value]) => [key, String(value ?? '')] as const)
    .filter(([, value]) => !leavesOutEmpty || value !== '')
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&');
