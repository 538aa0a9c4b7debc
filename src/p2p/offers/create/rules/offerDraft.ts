import type { Amount } from '@/core/data/read';
import { formatAmount } from '@/ui/format';
import type { P2PCurrency, P2PPaymentMethod, P2PRates } from '../../../data/marketRecords';
import type { OfferTag, TradeSide } from '../../../data/offerRecords';
import {
  baseRate,
  calculateBrokerRate,
  calculateFee,
  marginOf,
  readMargin,
  steppedMargin,
  toCents,
} from '../../rules/brokerRate';

/** A currency of the market as it is offered to choose from. */
export interface P2PCurrencyOption extends P2PRates, Pick<P2PCurrency, 'name' | 'code'> {
  label: string;
  overrideRate: Amount | null;
}

/** An offer while its broker makes it. Amounts are numbers beside the texts that were typed. */
export interface OfferDraft {
  tradeType: TradeSide;
  selectedPaymentMethod: P2PPaymentMethod | null;
  selectedCurrency: P2PCurrencyOption | null;
  /** In USD. */
  amount: number;
  inputValue: string;
  /** The limits of one trade, in the currency. The lower one has a default while its field is empty. */
  rangeMin: number | null;
  rangeMax: number | null;
  displayValueMin: string;
  displayValueMax: string;
  /** In percent over the market rate. */
  margin: number;
  /** What stands in the margin field while it is typed in. */
  marginText: string | null;
  /** What 1 USD costs, once the broker has named it or changed the margin. */
  customRate: string;
  /** The market rate that it belongs to. */
  customRateBase: number;
  isFixedPrice: boolean;
  customOfferLabel: string;
  offerTerms: string;
  tags: OfferTag[];
}

export const NEW_OFFER: OfferDraft = {
  tradeType: 'buy',
  selectedPaymentMethod: null,
  selectedCurrency: null,
  amount: 0,
  inputValue: '',
  rangeMin: null,
  rangeMax: null,
  displayValueMin: '',
  displayValueMax: '',
  margin: 5,
  marginText: null,
  customRate: '',
  customRateBase: 0,
  isFixedPrice: false,
  customOfferLabel: '',
  offerTerms: '',
  tags: [],
};

/** A usual trade is not smaller. */
const LEAST_USD = 10;

export const marketRate = ({ tradeType, selectedCurrency }: OfferDraft) =>
  selectedCurrency ? baseRate(tradeType, selectedCurrency) : 0;

/** What comes on top when the broker sells. */
export const offerFee = ({ amount, tradeType }: OfferDraft) => calculateFee(amount, tradeType);

/** A point alone names no rate. */
const hasCustomRate = ({ customRate }: Pick<OfferDraft, 'customRate'>) => /\d/.test(customRate);

/**
 * What 1 USD will cost on the market. A custom rate is published as its margin, which has two decimals, so that the
 * price may come out a little different.
 */
export const finalRate = (draft: OfferDraft): string | number => {
  const base = marketRate(draft);
  return base > 0 ? calculateBrokerRate(base, draft.margin) : draft.customRate;
};

export const shownMargin = ({ margin, marginText }: OfferDraft) => marginText ?? margin.toFixed(2);

export const withAmount = (draft: OfferDraft, inputValue: string): OfferDraft => ({
  ...draft,
  inputValue,
  amount: Number(inputValue) || 0,
});

/** Once it was typed, the amount shows its thousands. */
export const withWrittenAmount = (draft: OfferDraft): OfferDraft => ({
  ...draft,
  inputValue: /\d/.test(draft.inputValue) ? formatAmount(String(toCents(draft.amount))) : '',
});

const LIMIT_TEXTS = { rangeMin: 'displayValueMin', rangeMax: 'displayValueMax' } as const;

export const withLimit = (draft: OfferDraft, limit: keyof typeof LIMIT_TEXTS, typed: string): OfferDraft => ({
  ...draft,
  [LIMIT_TEXTS[limit]]: typed,
  [limit]: typed === '' ? null : Number(typed) || 0,
});

export const withMargin = (draft: OfferDraft, margin: number): OfferDraft => {
  const base = marketRate(draft);
  const customRate = base > 0 ? String(calculateBrokerRate(base, margin)) : '';
  return { ...draft, margin, marginText: null, customRate, customRateBase: base };
};

export const withSteppedMargin = (draft: OfferDraft, step: number) =>
  withMargin(draft, steppedMargin(shownMargin(draft), step));

export const withTypedMargin = (draft: OfferDraft, marginText: string): OfferDraft => ({
  ...draft,
  marginText,
});

/** Takes the margin that is still being typed. */
export const withSettledMargin = (draft: OfferDraft): OfferDraft =>
  draft.marginText === null
    ? draft
    : withMargin(draft, toCents(readMargin(draft.marginText) ?? NEW_OFFER.margin));

export const withCustomRate = (draft: OfferDraft, customRate: string): OfferDraft => {
  const base = marketRate(draft);
  if (!hasCustomRate({ customRate })) return { ...draft, customRate, margin: 0, marginText: null };
  const margin = marginOf(Number(customRate), base) ?? draft.margin;
  return { ...draft, customRate, customRateBase: base, margin, marginText: null };
};

/** Once it was typed, a custom rate shows what its margin makes of it. */
export const withSettledRate = (draft: OfferDraft): OfferDraft =>
  hasCustomRate(draft) ? { ...draft, customRate: String(finalRate(draft)) } : draft;

/** The draft as its prices open: nothing in it belongs to another currency or side any more. */
export const withPricesOpened = (draft: OfferDraft): OfferDraft => {
  const base = marketRate(draft);
  const least = draft.selectedCurrency?.code === 'USD' ? null : toCents(base * LEAST_USD);
  const opened = { ...draft, rangeMin: draft.displayValueMin ? draft.rangeMin : least };
  return hasCustomRate(draft) && draft.customRateBase !== base ? withMargin(opened, draft.margin) : opened;
};
