/*
 * Holds the wizard's steps in order, each with the rule that must pass before the broker goes on.
 * A rule looks at the draft and returns the first mistake it meets, as a text and the field to
 * lead to, or undefined when there is none. The order of the checks is thus the order in which
 * mistakes are told.
 */
import type { OfferDraft } from './offerDraft';

/**
 * Apostrophe, hyphen and underscore are not listed and so pass. Without the g flag, test() keeps
 * no position between calls.
 */
const SPECIAL = /[!@#$%^&*(),.?:{}|<>"]/;
const BRAND = /quimbel/i;
const LEAST_USD = 1;

export type OfferField = 'method' | 'amount' | 'rangeMin' | 'rangeMax' | 'offerTerms' | 'customOfferLabel';

interface OfferMistake {
  /** The field to mend. */
  field: OfferField;
  text: string;
}

const at = (field: OfferField, text: string): OfferMistake => ({ field, text });

const methodMistake = ({ selectedPaymentMethod, selectedCurrency }: OfferDraft) => {
  if (!selectedPaymentMethod) return at('method', 'Payment method is required');
  return selectedCurrency?.code ? undefined : at('method', 'Please select Preferred Currency');
};

/** A balance that is not known limits nothing: the back end checks the amount. */
const priceMistake = (
  { tradeType, amount, rangeMin, rangeMax }: OfferDraft,
  availableBalance: number | undefined,
) => {
  // Strictly greater, so the whole balance may be sold. A balance of 0 is known, and limits.
  if (tradeType === 'sell' && availableBalance !== undefined && amount > availableBalance)
    return at('amount', 'Insufficient balance for this sell offer.');
  if (amount < LEAST_USD) return at('amount', 'The total offer amount must be at least 1 USD.');
  // Refuses null and 0 alike, which leaves two real numbers for the comparison below.
  if (!rangeMin) return at('rangeMin', 'Please enter min offer trade limit');
  if (!rangeMax) return at('rangeMax', 'Please enter max offer trade limit');
  return rangeMax < rangeMin
    ? at('rangeMin', 'Minimum value cannot be higher than the maximum value.')
    : undefined;
};

const WORDS = {
  offerTerms: { name: 'Offer terms', missing: 'Offer terms are required to create an offer' },
  customOfferLabel: {
    name: "Broker's nickname",
    missing: "Broker's nickname is required to create an offer",
  },
};

const wordsMistake = (draft: OfferDraft, field: keyof typeof WORDS) => {
  const { name, missing } = WORDS[field];
  const text = draft[field];
  if (!text) return at(field, missing);
  if (SPECIAL.test(text)) return at(field, `${name} should not contain any special characters`);
  return BRAND.test(text)
    ? at(field, `${name} should not contain any form of the word 'quimbelsarnix'`)
    : undefined;
};

/**
 * The nickname is looked at only once the terms are in order.
 */
const settingsMistake = (draft: OfferDraft) =>
  wordsMistake(draft, 'offerTerms') ?? wordsMistake(draft, 'customOfferLabel');

interface OfferStep {
  label: string;
  /** What is wrong on it. */
  mistakeIn: (draft: OfferDraft, availableBalance?: number) => OfferMistake | undefined;
}

/**
 * The index is the step number: the wizard opens prices at 1, and CreateOffer picks its components
 * by 0 and LAST_STEP, so a step added or moved has to be followed there.
 */
export const OFFER_STEPS: OfferStep[] = [
  { label: 'Payment Method', mistakeIn: methodMistake },
  { label: 'Pricing', mistakeIn: priceMistake },
  { label: 'Settings', mistakeIn: settingsMistake },
];
export const LAST_STEP = OFFER_STEPS.length - 1;
