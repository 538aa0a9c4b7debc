/*
 * Joins the local offer, the identity check, the linked cards or banks and the running payment
 * into one checkout for a screen. The offer gives country, quote and payment method; with the
 * linked accounts they form the choice that decides whether start() may run. A started checkout is
 * saved, followed and told before its payment page opens. YellowCard is the exception: start()
 * returns its parameters to the caller and sends nothing. The failure belongs to the current
 * choice, so changing the country or payment method clears it.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { agentsKeys } from '@/agent/core/data/keys';
import { savePendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import { followMoney, refreshAgents } from '@/agent/core/data/queries';
import { agentsRepository } from '@/agent/core/data/repository';
import { fiatFailure, type FiatFailure } from '@/agent/core/rules/paymentRailRules';
import { startOrFindCheckout } from '@/agent/funding/data/startOrFindCheckout';
import { useDepositNews } from '@/agent/funding/hooks/useDepositNews';
import { yellowCardParams, type YellowCardCheckoutParams } from '@/agent/funding/rules/yellowCardForm';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useScreen } from '@/core/navigation/useScreen';
import { openInAppBrowser } from '@/platform/links';
import { fiatCheckoutRequest, isReadyToPay, paymentDetails } from '../rules/localPayment';
import { useLinkedAccounts } from './useLinkedAccounts';
import { useLocalOffer } from './useLocalOffer';
import { type CompletedCheckout, useLocalPayment } from './useLocalPayment';

/**
 * How long a read state counts as fresh. recheckVerification and openOnboarding refetch regardless
 * of it.
 */
const VERIFICATION_LIVES_MS = 30_000;

interface FiatCheckoutOptions {
  userId: string | null | undefined;
  /** The name that is bought, with its "Agent-". */
  name: string | null | undefined;
  /** Whether local currency is the chosen way to pay. */
  active: boolean;
  onCompleted: (checkout: CompletedCheckout) => void;
}

/** Buying an agent with local currency, from the choice of a country to the end of the payment. */
export const useFiatCheckout = ({ userId, name, active, onCompleted }: FiatCheckoutOptions) => {
  const offer = useLocalOffer({ userId, name, active });
  const { row, quote, rail, kind } = offer;
  const payment = useLocalPayment({ userId, onCompleted });
  const [failure, setFailure] = useState<FiatFailure>();
  const [linking, setLinking] = useState(false);
  const [submitting, setSubmitting] = useState(false);
  // Linking and starting have separate guards, so an open linking page does not hold back a start.
  const linkOnce = useOneAtATime();
  const startOnce = useOneAtATime();
  const links = useLatestOnly();
  const screen = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const { tellCheckout } = useDepositNews();

  const verification = useQuery({
    queryKey: [...agentsKeys.all, 'onramp-kyc', userId ?? '__anon__'],
    // The assertion holds because the query is disabled without a user.
    queryFn: () => agentsRepository.getKycStatus(userId!),
    enabled: active && Boolean(userId),
    staleTime: VERIFICATION_LIVES_MS,
  });
  const verificationState = verification.data?.state;
  // A state that has not been read does not count as a need: with no data this is false, with
  // 'none' it is true for a card and false for YellowCard.
  const needsVerification =
    kind !== undefined &&
    kind !== 'yellowcard' &&
    verification.data !== undefined &&
    verificationState !== 'verified';

  // Passing no kind keeps the card and bank lists from being read while they could not be used.
  const accounts = useLinkedAccounts({ userId, kind: active && !needsVerification ? kind : undefined });
  const { cardId, bankId } = accounts;
  // Any missing part makes the choice falsy. The card and bank ids may be undefined here;
  // isReadyToPay judges whether the kind needs them.
  const choice = name && quote && row && rail && kind && { name, quote, row, rail, kind, cardId, bankId };
  const ready = Boolean(choice && isReadyToPay(choice, needsVerification));

  /** An error is shown only with the choice that it came from. */
  const dropFailure = () => {
    // Also disowns a linking attempt under way. If a card link fails after the person has moved on
    // to a bank pull, isLatest() is false and the message is not shown.
    links.drop();
    setFailure(undefined);
  };

  const linkInstrument = () =>
    linkOnce(async () => {
      if (!userId || (kind !== 'card' && kind !== 'bank_pull')) return;
      const instrument = kind === 'card' ? 'card' : 'bank';
      const isLatest = links.start();
      setLinking(true);
      setFailure(undefined);
      try {
        // Resolves after the page has closed and the list was read again, so a new card is listed
        // before linking turns false.
        await accounts.link(userId, instrument);
      } catch (thrown) {
        if (isLatest()) setFailure(fiatFailure(thrown, instrument));
      } finally {
        // Not tied to isLatest(): a disowned attempt must still end the busy state.
        setLinking(false);
      }
    });

  const openOnboarding = async (page: string) => {
    try {
      await openInAppBrowser(page);
    } catch {
      // The page never opened, so nothing can have changed and the earlier failure stays visible.
      return;
    }
    setFailure(undefined);
    void verification.refetch();
  };

  const start = (): Promise<{ yellowCard: YellowCardCheckoutParams } | undefined> =>
    startOnce(async () => {
      // Checked inside the guard, so a call without a complete choice sends nothing and resolves
      // with undefined.
      if (!userId || !choice || !ready) return undefined;
      if (kind === 'yellowcard') return { yellowCard: yellowCardParams(choice) };
      setSubmitting(true);
      // Clears the last error before the new attempt, and keeps a late linking error from
      // appearing over it.
      dropFailure();
      try {
        const started = await startOrFindCheckout(userId, fiatCheckoutRequest(choice));
        // Kept on the device, so that whoever closes the app now finds the payment again.
        await savePendingCheckout({ ...started, userId });
        // Comes after the save has finished: were the app closed once the page is open, the
        // payment would already be on the device.
        payment.resume(started);
        tellCheckout(choice.name, started);
        const { page } = paymentDetails(started);
        // Opening waits until this screen is in front. A page that fails to open is ignored,
        // because the payment exists and is being followed.
        if (page) screen.whenInFront(() => void openInAppBrowser(page).catch(() => undefined));
      } catch (thrown) {
        const told = fiatFailure(thrown, 'checkout');
        setFailure(told);
        tellAfterLeaving('Agent Not Bought Yet', told.message);
        // After a 504 the payment may exist although no answer came, so the money is followed; a
        // 422 is a plain refusal and needs no watching.
        if (mayBeCarriedOut(thrown)) followMoney();
      } finally {
        setSubmitting(false);
        // The activity shows the new payment, and a price that was refused may have been too old.
        void refreshAgents();
      }
      // Success and failure both end here; the caller tells them apart by checkout and failure.
      return undefined;
    });

  return {
    rows: offer.rows,
    row,
    rowsLoading: offer.rowsLoading,
    rowsFailed: offer.rowsFailed,
    refetchRows: offer.refetchRows,
    // The new country is chosen first, then the failure of the old one is dropped.
    setRowKey: (key: string) => {
      offer.chooseRow(key);
      dropFailure();
    },
    quote,
    quoteLoading: offer.quoteLoading,
    quoteError: offer.quoteError,
    refetchQuote: offer.refetchQuote,
    rails: offer.rails,
    rail,
    kind,
    chosen: offer.chosen,
    selectRail: (paymentMethod: string | undefined) => {
      offer.chooseRail(paymentMethod);
      dropFailure();
    },

    needsVerification,
    verificationPending: needsVerification && verificationState === 'verifying',
    recheckVerification: () => void verification.refetch(),

    cards: accounts.cards,
    cardId,
    setCardId: accounts.setCardId,
    banks: accounts.banks,
    bankId,
    setBankId: accounts.setBankId,
    instrumentsLoading: accounts.isLoading,
    instrumentsFailed: accounts.hasFailed,
    refetchInstruments: accounts.refetch,
    linking,
    linkInstrument: () => void linkInstrument(),

    ready,
    submitting,
    failure,
    openOnboarding: (page: string) => void openOnboarding(page),
    start,

    ...payment,
  };
};

export type FiatCheckout = ReturnType<typeof useFiatCheckout>;
