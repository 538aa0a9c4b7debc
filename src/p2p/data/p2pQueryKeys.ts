import type { Id } from '@/core/data/read';
import type { OfferSearch, OlderOfferSearch } from './p2pRoutes';

const offers = ['p2p', 'offers'] as const;
const trades = ['p2p', 'trades'] as const;
const metadata = ['p2p', 'metadata'] as const;
const bankAccounts = ['p2p', 'bank-accounts'] as const;

/** The cache keys of the market. */
export const p2pQueryKeys = {
  all: ['p2p'] as const,
  brokerStatus: () => ['p2p', 'broker-status'] as const,
  offers: () => offers,
  offerList: (search: OlderOfferSearch) => [...offers, 'list', search] as const,
  /** The key of one search. A search with only a type and a page stands for those with further filters too. */
  myOffers: (search: OfferSearch) => [...offers, 'my-offers', search] as const,
  angoliaOffers: (search: OfferSearch) => [...offers, 'angolia', search] as const,
  /** Lists name an offer by a text, its own record by a number: both are the same offer. */
  offerDetail: (id: Id) => [...offers, 'detail', String(id)] as const,
  trades: () => trades,
  tradeLists: () => [...trades, 'list'] as const,
  tradeList: (page: number) => [...trades, 'list', page] as const,
  tradeDetail: (id: Id) => [...trades, 'detail', id] as const,
  chatMessages: (id: Id) => [...trades, 'chat', id] as const,
  metadata: () => metadata,
  paymentMethods: () => [...metadata, 'payment-methods'] as const,
  countries: () => [...metadata, 'countries'] as const,
  currencies: () => [...metadata, 'currencies'] as const,
  tags: () => [...metadata, 'tags'] as const,
  bankAccounts: () => bankAccounts,
  bankAccountDetail: (id: Id) => [...bankAccounts, 'detail', id] as const,
  countryBanks: (code: string) => [...bankAccounts, 'country-banks', code] as const,
  profile: (username: string) => ['p2p', 'profile', username] as const,
  reviews: () => ['p2p', 'reviews'] as const,
  onlineWallets: () => ['p2p', 'online-wallets'] as const,
};
