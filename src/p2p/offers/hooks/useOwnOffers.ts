/*
 * Lists one side of the broker's own offers page by page and switches single offers on or off.
 * Side, page and filter are state that feeds the search, and a change of side or filter also
 * returns to the first page. A switch goes through a guard for each offer to send, which reports a
 * failure in an alert here or, once the broker has left, through the notice for those who have.
 */
import { useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { useOneForEach } from '@/core/flow/oneForEach';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { useRouteParams } from '@/core/navigation/hooks';
import { openAbove } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { formatCurrency } from '@/ui/format';
import { failureText } from '../../data/failureText';
import type { OfferHit, TradeSide } from '../../data/offerRecords';
import { useChangeOfferStatus, useMyOffers } from '../../data/p2pHooks';
import { ALL_CURRENCIES, ALL_PAYMENT_METHODS } from '../../data/p2pRoutes';

const NO_FILTER = { currency: ALL_CURRENCIES, flag: '', method: ALL_PAYMENT_METHODS };

/** A page of the broker's own offers, with the switch that takes each on and off the market. */
export const useOwnOffers = () => {
  const { user } = useAuth();
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  // The route decides the first side shown; after that the state rules, and a later change of the
  // params has no effect on it.
  const [type, setType] = useState<TradeSide>(useRouteParams<'MyOffers'>()?.side ?? 'buy');
  const [page, setPage] = useState(1);
  const [filter, setFilter] = useState(NO_FILTER);
  const changeStatus = useChangeOfferStatus();
  // The switch of an offer moves only once the list has been read again, which invites a second tap.
  const { runOnce } = useOneForEach();
  const search = useMyOffers({
    type,
    page,
    currency: filter.currency === ALL_CURRENCIES ? undefined : filter.currency,
    paymentMethod: filter.method === ALL_PAYMENT_METHODS ? undefined : filter.method,
  });
  // No data and zero pages both count as one page. That is why the check below also asks for data:
  // otherwise page 3 would fall back to 1 while it is still loading.
  const pageCount = search.data?.total_pages || 1;
  // When offers have ended, there may be fewer pages than before.
  if (search.data && page > pageCount) setPage(1);

  const send = async (hit: OfferHit, active: boolean) => {
    // The featured mark travels with each change of status, and a missing one is sent as false.
    const { id, isFeatured = false } = hit;
    const params = { active, is_featured: isFeatured, offer_id: id };
    try {
      await changeStatus.mutateAsync({ id, params, username: user?.preferred_username, type });
    } catch (failure) {
      // The words name currency, rate and payment method because the failure may be read away from
      // the list, where the offer itself is not in sight.
      const name = `offer at ${hit.fiatCurrency.code} ${formatCurrency(hit.tradeRate)} by ${hit.paymentMethod.name}`;
      const reason = `Your ${name}: ${failureText(failure)}`;
      const told = undone(failure, {
        title: active ? 'Offer Not Listed' : 'Offer Not Delisted',
        reason,
        place: `your ${name}`,
        // The side is the one shown when the switch was used, so this leads back to the list with
        // that offer even if the other side was opened since.
        view: () => openAbove('MyOffers', { side: type }),
      });
      if (!tellAfterLeaving(...told)) showAlert('Error', reason, undefined, { isOutcome: true });
    }
  };

  return {
    type,
    page,
    pageCount,
    filter,
    search,
    hits: search.data?.hits ?? [],
    openPage: setPage,
    chooseType: (next: TradeSide) => {
      setType(next);
      setPage(1);
    },
    narrow: (change: Partial<typeof NO_FILTER>) => {
      // Merging lets a caller change the method alone and keep the currency and flag.
      setFilter({ ...filter, ...change });
      setPage(1);
    },
    updateOfferStatus: (hit: OfferHit, isActive: boolean) => {
      // Listing starts at once, while delisting first asks. The guard is entered on Ok, so
      // cancelling leaves nothing running for that offer.
      if (isActive) {
        void runOnce(hit.id, () => send(hit, true));
        return;
      }
      showAlert('Delist Offer?', 'Your offer will no longer be visible.', [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Ok', onPress: () => void runOnce(hit.id, () => send(hit, false)) },
      ]);
    },
  };
};
