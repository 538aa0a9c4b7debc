import { Big } from 'big.js';
import type { Amount } from '@/core/data/read';
import { withLatest } from '@/core/flow/withLatest';
import type { EditOfferRequest, OfferDetail } from '../../data/offerRecords';
import { calculateBrokerRate, marginOf, readMargin, steppedMargin } from './brokerRate';

/** What a broker changes of an offer. Margin and custom rate are two ways to say one price. */
export interface OfferEdits {
  isFixedPrice: boolean;
  /** The margin in percent. */
  margin: number;
  /** What stands in the margin field. */
  marginText: string;
  customRate: string;
  /** Whether the custom rate was typed, and the margin follows from it. */
  hasOwnRate: boolean;
  minText: string;
  maxText: string;
  terms: string;
}

/** A stored 5000.0 reads 5000. */
export const formatInputValue = (value: unknown): string => {
  const number = value === undefined || value === null || value === '' ? NaN : Number(value);
  return Number.isFinite(number) ? new Big(number).toFixed() : '';
};

/** The rate that the margin is laid on, in the form in which the record has it. */
export const editedRate = ({
  isFixedPrice,
  fixedPrice,
  offerTypeField,
  fiatCurrency: { buyRate, sellRate, rateToUsd },
}: OfferDetail): Amount => {
  if (isFixedPrice) return Number(fixedPrice) || 0;
  const ofSide = offerTypeField && { buy: buyRate, sell: sellRate }[offerTypeField];
  return [ofSide, rateToUsd].find(Number) ?? 0;
};

/** The offer as it is priced in the chosen mode: a fixed price that is given up leaves the market rate. */
export const pricedAs = (offer: OfferDetail, { isFixedPrice }: Pick<OfferEdits, 'isFixedPrice'>) =>
  isFixedPrice ? offer : { ...offer, isFixedPrice: false };

/** Whether trades have taken up a part of the offer, which locks its price and its limits. */
export const isEngaged = ({ amount, availableAmount }: OfferDetail): boolean =>
  amount !== undefined && availableAmount !== undefined && Number(availableAmount) < Number(amount);

const rateAt = (offer: OfferDetail, margin: number) => ({
  customRate: calculateBrokerRate(Number(editedRate(offer)), margin).toFixed(2),
  hasOwnRate: false,
});

const priceAt = (offer: OfferDetail, margin: number) => ({
  margin,
  marginText: margin.toFixed(2),
  ...rateAt(offer, margin),
});

const pricingOf = (offer: OfferDetail) => ({
  ...priceAt(offer, Number(offer.margin) || 0),
  minText: formatInputValue(offer.rangeMin),
  maxText: formatInputValue(offer.rangeMax),
});

export const editsOf = (offer: OfferDetail): OfferEdits => ({
  ...pricingOf(offer),
  isFixedPrice: offer.isFixedPrice ?? false,
  terms: offer.offerTerms ?? '',
});

export const choosePriceMode = (
  offer: OfferDetail,
  edits: OfferEdits,
  isFixedPrice: boolean,
): OfferEdits => ({
  ...edits,
  isFixedPrice,
  ...priceAt(pricedAs(offer, { isFixedPrice }), edits.margin),
});

type Typing = (offer: OfferDetail, edits: OfferEdits, text: string) => OfferEdits;

/**
 * Takes a typed margin at each keystroke, so that the price that is shown is the one that is sent. A text
 * that is no number changes nothing.
 */
export const typeMargin: Typing = (offer, edits, marginText) => {
  const margin = readMargin(marginText);
  return { ...edits, ...(margin !== undefined && priceAt(offer, margin)), marginText };
};

export const stepMargin = (offer: OfferDetail, edits: OfferEdits, step: number): OfferEdits => ({
  ...edits,
  ...priceAt(offer, steppedMargin(edits.marginText, step)),
});

export const settleMargin = (edits: OfferEdits): OfferEdits => ({
  ...edits,
  marginText: edits.margin.toFixed(2),
});

/** What 1 USD will cost: a custom rate is published as its margin, which has two decimals. */
export const finalRate = (offer: OfferDetail, { margin, customRate }: OfferEdits): string =>
  Number(editedRate(offer)) > 0 ? rateAt(offer, margin).customRate : customRate;

/** Once it was typed, a custom rate shows what its margin makes of it. */
export const settleRate = (offer: OfferDetail, edits: OfferEdits): OfferEdits => ({
  ...edits,
  customRate: finalRate(offer, edits),
});

export const typeCustomRate: Typing = (offer, edits, customRate) => {
  const rate = parseFloat(customRate);
  const margin = Number.isNaN(rate) ? undefined : marginOf(rate, Number(editedRate(offer)));
  return {
    ...edits,
    ...(margin !== undefined && { margin, marginText: margin.toFixed(2) }),
    customRate,
    hasOwnRate: true,
  };
};

/**
 * Keeps the changes that were made to an older record of the offer, except those that a trade has locked since. What
 * follows from the market rate is worked out anew, so that the price that is shown is the one that is sent.
 */
export const keepEdits = (
  edits: OfferEdits,
  older: OfferDetail | undefined,
  newer: OfferDetail,
): OfferEdits => {
  const kept = withLatest(edits, older && editsOf(older), editsOf(newer), [
    ['isFixedPrice', 'margin', 'marginText', 'customRate', 'hasOwnRate'],
    ['minText', 'maxText'],
  ]);
  const offer = pricedAs(newer, kept);
  if (isEngaged(offer)) return { ...kept, ...pricingOf(offer) };
  return kept.hasOwnRate
    ? typeCustomRate(offer, kept, kept.customRate)
    : { ...kept, ...rateAt(offer, kept.margin) };
};

/** A limit that nobody changed goes back as it came. */
const limitOf = (text: string, stored: Amount | undefined) =>
  formatInputValue(text) === formatInputValue(stored) ? stored : Number(text) || 0;

export const editRequest = (offer: OfferDetail, edits: OfferEdits): EditOfferRequest => ({
  offer_id: offer.id,
  margin: edits.margin,
  range_min: limitOf(edits.minText, offer.rangeMin),
  range_max: limitOf(edits.maxText, offer.rangeMax),
  offer_terms: edits.terms,
  fixed_price: editedRate(offer),
  is_fixed_price: edits.isFixedPrice,
  amount: offer.amount,
});

/** The same for an offer that may have been changed elsewhere since it was `base`. */
export const latestRequest = (
  offer: OfferDetail,
  edits: OfferEdits,
  now: OfferDetail,
  base: OfferDetail | undefined,
): EditOfferRequest =>
  withLatest(
    editRequest(offer, edits),
    base && editRequest(base, editsOf(base)),
    editRequest(now, editsOf(now)),
    [
      ['is_fixed_price', 'fixed_price', 'margin'],
      ['range_min', 'range_max'],
    ],
  );

const lockable = ({ margin, range_min, range_max }: EditOfferRequest) =>
  [margin, range_min, range_max].map(formatInputValue).join(' ');

/** Whether a trade has begun on the offer meanwhile, and has locked what the request would change. */
export const isLockedMeanwhile = (offer: OfferDetail, now: OfferDetail, request: EditOfferRequest): boolean =>
  !isEngaged(offer) && isEngaged(now) && lockable(request) !== lockable(editRequest(now, editsOf(now)));
