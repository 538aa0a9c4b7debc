/*
 * Gathers what a listing page shows: one page of offers, the filters on it, the online state of
 * its traders and the review counts. The currency goes into the search, while the payment method
 * narrows the hits already loaded. The traders who remain visible are the ones asked about, so a
 * change of filter or page also changes who is polled.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { useUser } from '@/core/data/userHooks';
import type { TradeSide } from '@/p2p/data/offerRecords';
import { useAngoliaOffers, useGetReviews } from '@/p2p/data/p2pHooks';
import { ALL_CURRENCIES, ALL_PAYMENT_METHODS } from '@/p2p/data/p2pRoutes';
import { flagOf, methodChoices, withMethod } from '../rules/offerFilter';
import { tallyReviews } from '../rules/reviews';
import { useOnlineStatuses } from './useOnlineStatuses';

const STATUS_POLL_MS = 30_000;

/** The currency by which offers are filtered: the person's own, until another one is chosen. */
const useCurrencyFilter = () => {
  const { user } = useAuth();
  const own = useUser().profileQuery.data?.alternate_currency;
  const [currency, setCurrency] = useState(user?.alternate_currency || ALL_CURRENCIES);
  const [flag, setFlag] = useState('');
  const [lastOwn, setLastOwn] = useState<typeof own>();
  const choose = (code: string, itsFlag: string | undefined) => {
    setCurrency(code);
    // An undefined flag leaves the earlier one standing, whereas an empty text clears it.
    if (itsFlag !== undefined) setFlag(itsFlag);
  };
  // A profile currency that arrives or changes replaces the current one. While it stays the same,
  // lastOwn keeps this branch shut, so a currency picked by hand survives further renders.
  if (own !== lastOwn) {
    setLastOwn(own);
    if (own) choose(own, flagOf(own));
  }
  return { currency, flag, choose };
};

/** Asks which traders are online, at once and again at intervals. */
const useTraderStatuses = (userNames: string[]) => {
  const { statuses, lastSeen, fetchStatus } = useOnlineStatuses();
  // As an effect event it sees the newest names without being a dependency of the effect.
  const askAll = useEffectEvent(() => userNames.forEach((userName) => void fetchStatus(userName)));
  // The array is new on each render, but a joined text compares by value, so the timer restarts
  // when the names or their order change and not on every render.
  const names = userNames.join('\n');
  useEffect(() => {
    askAll();
    const timer = setInterval(() => askAll(), STATUS_POLL_MS);
    return () => clearInterval(timer);
  }, [names]);
  return { statuses, lastSeen };
};

/** One page of other people's offers, for a person who wants to buy or to sell. */
export const useOfferListing = (type: TradeSide) => {
  const { currency, flag, choose } = useCurrencyFilter();
  const [method, setMethod] = useState(ALL_PAYMENT_METHODS);
  const [page, setPage] = useState(1);
  const filter = `${currency}\n${method}`;
  const [lastFilter, setLastFilter] = useState(filter);
  // Resetting during the render replaces this pass before it is shown; somebody on page 3 who
  // picks another currency starts at page 1 of the new result.
  if (filter !== lastFilter) {
    setLastFilter(filter);
    setPage(1);
  }
  const search = useAngoliaOffers({ type, page, currency: currency === ALL_CURRENCIES ? '' : currency });
  const reviews = useGetReviews();
  const hits = search.data?.hits ?? [];
  const visible = withMethod(hits, method);
  // A profile without a user name yields an empty list, which flatMap drops.
  const online = useTraderStatuses(visible.flatMap(({ profile }) => profile.userName || []));

  return {
    ...online,
    search,
    page,
    pageCount: search.data?.total_pages || 1,
    openPage: setPage,
    currency,
    flag,
    chooseCurrency: choose,
    method,
    chooseMethod: setMethod,
    methods: methodChoices(hits),
    visible,
    reviewCounts: tallyReviews(reviews.data ?? []),
  };
};
