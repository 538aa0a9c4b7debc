/*
 * Holds the entries of a card application in local state and moves through its steps, each of
 * which must be complete before the next opens. The final submit turns the entries into form data,
 * hands the sending to useCardApplication, which tells the outcome, and records the purchase only
 * if a receipt comes back. Card type, fee and coupon come from the app's context, the name from
 * the signed-in user.
 */
import { use, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { AppContext } from '@/core/state/AppContext';
import { showAlert } from '@/platform/alerts';
import type { Country } from '@/ui/countries';
import { transformCardType } from '@/ui/format';
import { useMistakes } from '@/ui/useMistakes';
import cardRepository from '../data/CardRepository';
import { trackCardPurchase } from '../rules/cardPurchase';
import {
  APPLICATION_STEPS,
  buildApplicationFormData,
  emptyApplication,
  firstMissing,
  missingText,
  passportMistake,
  type ApplicationField,
  type DateField,
  type DebitCardFormData,
  type ImageField,
} from '../rules/debitCardApplication';
import { useCardApplication } from './useCardApplication';
import { useCountryStates } from './useCountryStates';
import { usePictureForNow } from './usePicturePick';

/**
 * Both numbers are positions in APPLICATION_STEPS, counted from 0, and have to move with it.
 */
const IDENTIFICATION = 1;
const PREVIEW = 3;

/**
 * Ties the value to the field, so that a date cannot be stored where a text belongs.
 */
type Update = <Name extends keyof DebitCardFormData>(field: Name, value: DebitCardFormData[Name]) => void;

export interface StepProps {
  formData: DebitCardFormData;
  updateFormData: Update;
  onNext: () => void;
  /** Another object each time that this field is empty and has to be seen. */
  focusFor: (field: ApplicationField) => object | undefined;
}

/** The application for the physical card that was chosen: its entries, its four steps, and its way out. */
export const useDebitCardForm = () => {
  const { user } = useAuth();
  const { activeDebCard, activeDebCardFee, claimedCouponCode } = use(AppContext);
  const screen = useScreen();
  const runOnce = useOneAtATime();
  const application = useCardApplication();
  const pickPicture = usePictureForNow('Permission to access camera roll is required!');
  const [entries, setEntries] = useState(() => emptyApplication(new Date()));
  const [currentStep, setCurrentStep] = useState(0);
  const { leadTo, focusFor } = useMistakes<ApplicationField>();
  const [dateField, setDateField] = useState<DateField>();
  const { states, isLoading: loadingStates, fetchStates } = useCountryStates();

  // The names are laid over the entries at each render, so a value written to them through
  // updateFormData has no effect.
  const formData = { ...entries, firstName: user?.first_name ?? '', lastName: user?.last_name ?? '' };
  const cardType = transformCardType(activeDebCard ?? '');
  const couponCode = claimedCouponCode[cardType];

  const updateFormData: Update = (field, value) => setEntries((current) => ({ ...current, [field]: value }));

  /** Whether all fields of a step are filled; an alert names the missing ones. */
  const isComplete = (step: number) => {
    const { title, needs } = APPLICATION_STEPS[step]!;
    const missing = missingText(formData, needs);
    const leadToField = () => leadTo(firstMissing(formData, needs));
    // A field that was led to before would take the focus again when its step returns.
    leadTo(undefined);
    if (missing) showAlert(title, missing, [{ text: 'OK', onPress: leadToField }]);
    return !missing;
  };

  const onNext = () => {
    if (!isComplete(currentStep)) return;
    // Only the identification step has a second check, for its dates, and it runs once nothing is
    // missing there.
    const mistake = currentStep === IDENTIFICATION ? passportMistake(formData, new Date()) : undefined;
    if (mistake) showAlert('Invalid Date', mistake);
    else setCurrentStep(currentStep + 1);
  };

  const submit = async () => {
    let body: FormData;
    try {
      // Built before apply is called, so a failure here means that nothing was sent and the person
      // can simply try again.
      body = await buildApplicationFormData(formData, cardType, couponCode);
    } catch {
      screen.showAlert('Oops!', 'An error occurred');
      return;
    }
    const receipt = await application.apply(cardType, () => cardRepository.cardApplication(body), 'Oops!');
    // No receipt means refused, unanswered or held back by another application under way; apply
    // has already told the person which.
    if (!receipt) return;
    await trackCardPurchase({
      user,
      cardType,
      fee: activeDebCardFee,
      applicationId: receipt.application_id,
      couponCode,
    });
  };

  return {
    formData,
    updateFormData,
    currentStep,
    setCurrentStep,
    onNext,
    focusFor,
    isSubmitting: application.isApplying,
    // Checks the needs of the preview step only; the earlier steps were checked by onNext on the
    // way here.
    handleSubmit: () => {
      if (isComplete(PREVIEW)) void runOnce(submit);
    },
    // A cancelled pick leaves the former picture. An empty name is replaced as well as a missing
    // one, while the type falls back to JPEG only when it is undefined.
    pickImage: async (field: ImageField) => {
      const picked = await pickPicture();
      if (!picked) return;
      const { uri, mimeType = 'image/jpeg', name } = picked;
      updateFormData(field, { uri, contentType: mimeType, name: name || `${field}_image.jpg` });
    },
    dateField,
    showDatePicker: setDateField,
    closeDatePicker: () => setDateField(undefined),
    // A date that arrives when no field is being edited is dropped.
    handleDateConfirm: (date: Date) => {
      if (dateField) updateFormData(dateField, date);
      setDateField(undefined);
    },
    states,
    loadingStates,
    // The state belongs to the former country, so it is emptied in the same update that sets the
    // new one. The states are looked up by the country's label, not by its code.
    handleCountrySelect: ({ label, iso2 }: Country) => {
      setEntries((current) => ({ ...current, country: label, countryCode: iso2, state: '' }));
      void fetchStates(label);
    },
  };
};
