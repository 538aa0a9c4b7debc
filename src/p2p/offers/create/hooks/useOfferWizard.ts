import { useState } from 'react';
import { useRouteParams } from '@/core/navigation/hooks';
import { haptics } from '@/platform/haptics';
import { useMistakes } from '@/ui/useMistakes';
import { NEW_OFFER, withPricesOpened, withSettledMargin, type OfferDraft } from '../rules/offerDraft';
import { LAST_STEP, OFFER_STEPS, type OfferField } from '../rules/offerSteps';

const PRICES = 1;

/** The offer in the making, and the step that it is on. */
export const useOfferWizard = (availableBalance: number | undefined) => {
  const params = useRouteParams<'CreateOffer'>();
  const [seenParams, setSeenParams] = useState<typeof params>();
  const [draft, setDraft] = useState(NEW_OFFER);
  const [step, setStep] = useState(0);
  const [mistake, setMistake] = useState<string>();
  const { leadTo, focusFor } = useMistakes<OfferField>();

  // Other screens choose for this one, and come back to it with what was chosen.
  if (params !== seenParams) {
    setSeenParams(params);
    const { offerData, selectedPaymentMethod, selectedCurrency } = params ?? {};
    const changed = { ...draft, ...offerData };
    setDraft({
      ...changed,
      selectedPaymentMethod: selectedPaymentMethod ?? changed.selectedPaymentMethod,
      selectedCurrency: selectedCurrency ?? changed.selectedCurrency,
    });
    if (offerData) setStep(LAST_STEP);
  }

  const goTo = (next: number) => {
    const settled = withSettledMargin(draft);
    setDraft(next === PRICES ? withPricesOpened(settled) : settled);
    setStep(next);
    setMistake(undefined);
    // The field would take the focus again when its step returns.
    leadTo(undefined);
  };

  /** Tells what is wrong on this step, and leads to it; answers whether there is nothing. */
  const accept = () => {
    const found = OFFER_STEPS[step]!.mistakeIn(draft, availableBalance);
    setMistake(found?.text);
    leadTo(found?.field);
    return !found;
  };

  return {
    draft,
    step,
    mistake,
    setMistake,
    focusFor,
    accept,
    change: (update: (draft: OfferDraft) => OfferDraft) => {
      setDraft(update);
      if (step > 0) setMistake(undefined);
    },
    /** Completes the typed texts, such as a margin with its decimals, which does not count as an edit. */
    settle: setDraft,
    goBack: () => goTo(step - 1),
    goOn: () => {
      haptics.medium();
      if (accept()) goTo(step + 1);
    },
  };
};
