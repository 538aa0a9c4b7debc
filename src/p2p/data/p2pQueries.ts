/*
 * Pairs the reads of the market with their cache keys, as options that hooks can spread and
 * adjust. The keys come from `p2pQueryKeys` and the data from `p2pRepository`. Reads that depend
 * on a value go through `whenGiven`, which gives React Query its `skipToken` while the value is
 * missing, so the query stays idle instead of failing. Freshness is set here only where it differs
 * from the default of the client.
 */
import { queryOptions, skipToken } from '@tanstack/react-query';
import type { Id } from '@/core/data/read';
import { p2pQueryKeys } from './p2pQueryKeys';
import p2pRepository from './P2PRepository';
import type { OfferSearch, OlderOfferSearch } from './p2pRoutes';

const FIVE_MINUTES_MS = 300_000;
const CHAT_POLL_MS = 5000;

/** Runs a read once its value, such as an id, is known. */
const whenGiven = <Value, Data>(value: Value | undefined, read: (value: Value) => Promise<Data>) =>
  value ? () => read(value) : skipToken;

export const p2pQueries = {
  brokerStatus: () =>
    queryOptions({
      queryKey: p2pQueryKeys.brokerStatus(),
      queryFn: () => p2pRepository.checkBrokerStatus(),
      staleTime: FIVE_MINUTES_MS,
    }),
  // The whole search is part of the key, so each combination of values has its own entry. Key
  // order inside the object does not matter, as React Query hashes it by content.
  getOffers: (search: OlderOfferSearch) =>
    queryOptions({
      queryKey: p2pQueryKeys.offerList(search),
      queryFn: () => p2pRepository.getOffers(search),
    }),
  // Undefined and an empty search share one key, but only the empty search is sent, since an
  // object is truthy.
  getAngoliaOffers: (search: OfferSearch | undefined) =>
    queryOptions({
      queryKey: p2pQueryKeys.angoliaOffers(search ?? {}),
      queryFn: whenGiven(search, (given) => p2pRepository.getAngoliaOffers(given)),
    }),
  // Filling in the page before the key is built makes `{ type: 'buy' }` and `{ type: 'buy', page:
  // 1 }` the same entry.
  getMyOffers: ({ type, page = 1, currency, country, paymentMethod }: OfferSearch) => {
    const search = { type, page, currency, country, paymentMethod };
    // The condition is `type` and not the search, which is an object and would always count as
    // given.
    return queryOptions({
      queryKey: p2pQueryKeys.myOffers(search),
      queryFn: whenGiven(type, async () => {
        // An answer that does not tell its number of pages counts as a single page.
        const { hits, total_pages = 1 } = await p2pRepository.getMyOffers(search);
        return { hits, total_pages };
      }),
      staleTime: FIVE_MINUTES_MS,
    });
  },
  // The empty text only fills the key while there is no id. The test is for truthiness, so an id
  // of 0 or '' is not read either.
  getOfferById: (id: Id | undefined) =>
    queryOptions({
      queryKey: p2pQueryKeys.offerDetail(id ?? ''),
      queryFn: whenGiven(id, (given) => p2pRepository.getOfferById(given)),
    }),
  getTradeList: (page: number) =>
    queryOptions({
      queryKey: p2pQueryKeys.tradeList(page),
      queryFn: () => p2pRepository.getTradeList(page),
    }),
  // The key keeps the id as it was given, so 5 and "5" are two entries here, unlike for offers,
  // whose key turns the id into a text.
  getTradeById: (id: Id | undefined) =>
    queryOptions({
      queryKey: p2pQueryKeys.tradeDetail(id ?? ''),
      queryFn: whenGiven(id, (given) => p2pRepository.getTradeById(given)),
    }),
  // The polling lasts while a component uses the query. By the default of React Query it pauses
  // when the app loses focus, which the trade list overrides in its hook.
  getChatMessages: (id: Id | undefined) =>
    queryOptions({
      queryKey: p2pQueryKeys.chatMessages(id ?? ''),
      queryFn: whenGiven(id, (given) => p2pRepository.getChatMessages(given)),
      refetchInterval: CHAT_POLL_MS,
    }),
  // With `Infinity` the list does not go stale by age. It is read again once it is invalidated or
  // has left the cache.
  getPaymentMethods: () =>
    queryOptions({
      queryKey: p2pQueryKeys.paymentMethods(),
      queryFn: () => p2pRepository.getPaymentMethods(),
      staleTime: Infinity,
    }),
  getCountries: () =>
    queryOptions({
      queryKey: p2pQueryKeys.countries(),
      queryFn: () => p2pRepository.getCountries(),
      staleTime: Infinity,
    }),
  getCurrencies: () =>
    queryOptions({
      queryKey: p2pQueryKeys.currencies(),
      queryFn: () => p2pRepository.getCurrencies(),
      staleTime: Infinity,
    }),
  getTags: () =>
    queryOptions({
      queryKey: p2pQueryKeys.tags(),
      queryFn: () => p2pRepository.getTags(),
      staleTime: Infinity,
    }),
  getBankAccounts: () =>
    queryOptions({
      queryKey: p2pQueryKeys.bankAccounts(),
      queryFn: () => p2pRepository.getBankAccounts(),
    }),
  getBankAccountById: (id: Id | undefined) =>
    queryOptions({
      queryKey: p2pQueryKeys.bankAccountDetail(id ?? ''),
      queryFn: whenGiven(id, (given) => p2pRepository.getBankAccountById(given)),
    }),
  // The key holds the code untrimmed while the repository trims it, so " GH" and "GH" are separate
  // entries with the same request.
  countryBanks: (code: string | undefined) =>
    queryOptions({
      queryKey: p2pQueryKeys.countryBanks(code ?? ''),
      queryFn: whenGiven(code, (given) => p2pRepository.countryBanks(given)),
    }),
  getOnlineWallets: () =>
    queryOptions({
      queryKey: p2pQueryKeys.onlineWallets(),
      queryFn: () => p2pRepository.getBankOnlineWallets(),
    }),
  // While the name is unknown the key ends in an empty text and nothing is sent.
  getProfileByUsername: (username: string | undefined) =>
    queryOptions({
      queryKey: p2pQueryKeys.profile(username ?? ''),
      queryFn: whenGiven(username, (given) => p2pRepository.getProfileByUsername(given)),
    }),
  getReviews: () =>
    queryOptions({ queryKey: p2pQueryKeys.reviews(), queryFn: () => p2pRepository.getReviews() }),
};
