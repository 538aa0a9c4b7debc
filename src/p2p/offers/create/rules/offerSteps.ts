import type { OfferDraft } from './offerDraft';

const SPECIAL = /[!@#$%^&*(),.?:{}|<>"]/;
const BRAND = /quimbel/i;
const LEAST_USD = 1;

const methodMistake = ({ selectedPaymentMethod, selectedCurrency }: OfferDraft) => {
  if (!selectedPaymentMethod) return 'Payment method is required';
  return selectedCurrency?.code ? undefined : 'Please select Preferred Currency';
};

/** A balance that is not known limits nothing: the back end checks the amount. */
const priceMistake = (
  { tradeType, amount, rangeMin, rangeMax }: OfferDraft,
  availableBalance: number | undefined,
) => {
  if (tradeType === 'sell' && availableBalance !== undefined && amount > availableBalance)
    return 'Insufficient balance for this sell offer.';
  if (amount < LEAST_USD) return 'The total offer amount must be at least 1 USD.';
  if (!rangeMin) return 'Please enter min offer trade limit';
  if (!rangeMax) return 'Please enter max offer trade limit';
  return rangeMax < rangeMin ? 'Minimum value cannot be higher than the maximum value.' : undefined;
};

const wordsMistake = (text: string, name: string, missing: string) => {
  if (!text) return missing;
  if (SPECIAL.test(text)) return `${name} should not contain any special characters`;
  return BRAND.test(text) ? `${name} should not contain any form of the word 'quimbelsarnix'` : undefined;
};

const settingsMistake = ({ offerTerms, customOfferLabel }: OfferDraft) =>
  wordsMistake(offerTerms, 'Offer terms', 'Offer terms are required to create an offer') ??
  wordsMistake(customOfferLabel, "Broker's nickname", "Broker's nickname is required to create an offer");

interface OfferStep {
  label: string;
  /** What is wrong on it. */
  mistakeIn: (draft: OfferDraft, availableBalance?: number) => string | undefined;
}

export const OFFER_STEPS: OfferStep[] = [
  { label: 'Payment Method', mistakeIn: methodMistake },
  { label: 'Pricing', mistakeIn: priceMistake },
  { label: 'Settings', mistakeIn: settingsMistake },
];
export const LAST_STEP = OFFER_STEPS.length - 1;
