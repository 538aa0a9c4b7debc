/*
 * Offers the queries and mutations of the market to components as hooks. Keys and functions come
 * from `p2pQueries` and `p2pMutations`, and the hooks add retries and timing where a screen needs
 * other values. Settings written after the spread replace those inside it. Changes that create
 * something go through `useAddition`, while edits and deletions use `useMutation` directly.
 */
import { useMutation, useQuery } from '@tanstack/react-query';
import { retryUpTo } from '@/core/data/queryClient';
import type { Id } from '@/core/data/read';
import { useAddition } from '@/core/flow/addition';
import { p2pMutations } from './p2pMutations';
import { p2pQueries } from './p2pQueries';
import type { OfferSearch } from './p2pRoutes';

const MINUTE_MS = 60_000;
/**
 * The interval reads again even while the page still counts as fresh. The minute of `staleTime`
 * only holds back additional reads, such as those on mounting.
 */
const TRADES_POLL_MS = 30_000;
const RECENT_TRADES = 5;

/** The newest trades of a page; it goes on while the app is in the background. */
export const useTradeList = (page = 1) =>
  useQuery({
    ...p2pQueries.getTradeList(page),
    staleTime: MINUTE_MS,
    refetchInterval: TRADES_POLL_MS,
    refetchIntervalInBackground: true,
    // Cuts the view of this hook, not the cache, which keeps the whole page. Eight trades give the
    // first five, and an empty page gives an empty list.
    select: ({ trades }) => trades.slice(0, RECENT_TRADES),
  });

export const useBrokerStatus = () => useQuery({ ...p2pQueries.brokerStatus(), retry: retryUpTo(2) });
export const useGetReviews = () => useQuery(p2pQueries.getReviews());

/**
 * An undefined search leaves the query idle.
 */
export const useAngoliaOffers = (search: OfferSearch | undefined) =>
  useQuery({ ...p2pQueries.getAngoliaOffers(search), retry: retryUpTo(2) });
/**
 * A `staleTime` of 0 replaces the five minutes of the shared options, so a screen that mounts
 * reads the offers again. Without a `type` in the search nothing is sent.
 */
export const useMyOffers = (search: OfferSearch) =>
  useQuery({ ...p2pQueries.getMyOffers(search), staleTime: 0, retry: retryUpTo(2) });
export const useOfferById = (id: Id | undefined) =>
  useQuery({ ...p2pQueries.getOfferById(id), retry: retryUpTo(1) });
/** `onSearch` is called when the answer is lost, and the offer is looked for. */
export const useCreateOfferMutation = (onSearch?: () => void) =>
  useAddition(p2pMutations.createOffer(onSearch));
export const useEditOfferMutation = () => useMutation(p2pMutations.editOffer());
export const useChangeOfferStatus = () => useMutation(p2pMutations.changeOfferStatus());

/**
 * `offerId` chooses the mutation key that forms of one offer share. It should name the same offer
 * as the request given to `mutate`, because nothing here compares the two.
 */
export const useCreateTradeMutation = (offerId: Id) => useAddition(p2pMutations.createTrade(offerId));

export const usePaymentMethods = () => useQuery({ ...p2pQueries.getPaymentMethods(), retry: retryUpTo(1) });
export const useCurrencies = () => useQuery({ ...p2pQueries.getCurrencies(), retry: retryUpTo(1) });
export const useCountries = () => useQuery({ ...p2pQueries.getCountries(), retry: retryUpTo(1) });
/**
 * An empty or undefined code stays idle, but one made of spaces does run and is then refused by
 * the repository.
 */
export const useCountryBanks = (code: string | undefined) =>
  useQuery({ ...p2pQueries.countryBanks(code), retry: retryUpTo(1) });

export const useBankAccounts = () => useQuery({ ...p2pQueries.getBankAccounts(), retry: retryUpTo(2) });
export const useAddP2PBank = () => useAddition(p2pMutations.createBankAccount());
export const useDeleteBankAccount = () => useMutation(p2pMutations.deleteBankAccount());

export const useOnlineWallets = () => useQuery({ ...p2pQueries.getOnlineWallets(), retry: retryUpTo(2) });
export const useCreateOnlineWallet = () => useAddition(p2pMutations.createOnlineWallet());
export const useDeleteOnlineWallet = () => useMutation(p2pMutations.deleteOnlineWallet());

export const useBrokerApplication = () => useAddition(p2pMutations.becomeBroker());
