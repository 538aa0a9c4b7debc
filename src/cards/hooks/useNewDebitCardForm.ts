/*
 * Collects name and address for a physical card, checks that nothing is missing and sends them as
 * one request. The sending goes through useCardApplication, which tells the outcome; send only has
 * to return a receipt or throw. A receipt, even an empty one, leads to the purchase being
 * recorded. Card type, fee and coupon come from the route, and states are reloaded whenever the
 * country changes.
 */
import { useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { isRow, noAnswer } from '@/core/data/read';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { showAlert } from '@/platform/alerts';
import type { Country } from '@/ui/countries';
import { useMistakes } from '@/ui/useMistakes';
import { readApplicationReceipt, type CardApplicationReceipt } from '../data/cardRecords';
import { Cards } from '../data/cardsApi';
import { trackCardPurchase } from '../rules/cardPurchase';
import { missingText } from '../rules/debitCardApplication';
import { useCardApplication } from './useCardApplication';
import { useCountryStates } from './useCountryStates';

/**
 * The type Form is derived from this object, so a new field starts here and then needs its place
 * in the two lists below.
 */
const EMPTY = {
  nameOnCard: '',
  country: '',
  countryCode: '',
  state: '',
  address: '',
  city: '',
  postalCode: '',
};

type Form = typeof EMPTY;

/**
 * The country code is not listed, because it is set together with the country and never typed.
 */
const NEEDS: [field: keyof Form, label: string][] = [
  ['nameOnCard', 'Name On Card'],
  ['country', 'Country'],
  ['state', 'State/Province'],
  ['address', 'Address'],
  ['city', 'City'],
  ['postalCode', 'Postal Code'],
];

/**
 * The order in which an empty field is looked for. With nameOnCard and city both empty, city gets
 * the focus, although NEEDS lists the name first.
 */
const ON_SCREEN = ['country', 'state', 'address', 'city', 'postalCode', 'nameOnCard'] as const;

/** The short request for a physical card, for the card and fee that the screen was opened with. */
export const useNewDebitCardForm = () => {
  const { cardType, discountedFee, couponCode } = useRouteParams<'NewDebitCardForm'>() ?? {};
  const { user } = useAuth();
  const screen = useScreen();
  const application = useCardApplication();
  const runOnce = useOneAtATime();
  const { leadTo, focusFor } = useMistakes<keyof Form>();
  const [form, setForm] = useState(EMPTY);
  const { states, isLoading, fetchStates, retry } = useCountryStates(() =>
    screen.showAlert('Error', 'Failed to fetch states for selected country'),
  );

  const send = async (): Promise<CardApplicationReceipt> => {
    const { nameOnCard, country, state, address, city, postalCode } = form;
    // Card type and coupon are left out of the body when they are missing or empty, rather than
    // sent as blanks.
    const answer = await Cards.newCardApplication({
      card_request: {
        name_on_card: nameOnCard,
        country,
        state,
        address,
        city,
        postal_code: postalCode,
        ...(cardType && { card_type: cardType }),
      },
      ...(couponCode && { coupon_code: couponCode }),
    });
    // An empty answer does not tell whether the application was accepted and its fee taken.
    if (!answer) throw noAnswer();
    // Has to run before the receipt is read: what it throws reaches apply, which then shows an
    // alert instead of success.
    assertCarriedOut(answer);
    const { data } = isRow(answer) ? answer : {};
    // An answer without readable data still counts as accepted. The empty object is truthy, so
    // submit goes on, with no application id.
    return isRow(data) ? readApplicationReceipt(data) : {};
  };

  const submit = async () => {
    const receipt = await application.apply(cardType, send, 'Error');
    if (!receipt) return;
    // Not awaited, so the submission ends without waiting for the tracking.
    void trackCardPurchase({
      user,
      cardType: cardType || 'standard',
      fee: discountedFee,
      applicationId: receipt.application_id,
      couponCode,
    });
  };

  return {
    cardType,
    discountedFee,
    form,
    focusFor,
    update: (field: keyof Form, text: string) => setForm((current) => ({ ...current, [field]: text })),
    chooseCountry: ({ label, iso2 }: Country) => {
      // One update for all three, so that no render pairs the new country with the old state.
      setForm((current) => ({ ...current, country: label, countryCode: iso2, state: '' }));
      void fetchStates(label);
    },
    states,
    isLoading,
    readStatesAgain: retry,
    isSubmitting: application.isApplying,
    handleSubmit: () => {
      // Judged anew at each tap; nothing is sent while a field in NEEDS is empty, and the focus
      // moves only after the alert is confirmed.
      const missing = missingText(form, NEEDS);
      const leadToField = () => leadTo(ON_SCREEN.find((field) => !form[field]));
      if (missing) showAlert('Incomplete Form', missing, [{ text: 'OK', onPress: leadToField }]);
      else void runOnce(submit);
    },
  };
};
