/*
 * Takes the three store queries out of `useReferrals` and shapes them for display. Undefined data
 * shows as `UNKNOWN`, while a null that was really read goes to `shownFigure`; `retry` touches
 * these three queries alone.
 */
import { UNKNOWN } from '../rules/rewards';
import { newestFirst, shownFigure } from '../rules/storeReferrals';
import { retryFailed, useReferrals } from './useReferrals';

/** The stores that the user has referred, and what that has brought. */
export const useBusinessReferrals = () => {
  const {
    storeRefActivitiesQuery: stores,
    storeRecentRefQuery: recent,
    storeRefDueQuery: due,
  } = useReferrals();
  return {
    isLoading: stores.isLoading,
    areFiguresLoading: stores.isLoading || recent.isLoading || due.isLoading,
    referrals: stores.data && newestFirst(stores.data),
    recent: recent.data === undefined ? UNKNOWN : shownFigure(recent.data),
    due: due.data === undefined ? UNKNOWN : shownFigure(due.data.amount),
    retry: () => retryFailed(stores, recent, due),
  };
};
