import type { Id } from '@/core/data/read';
import type { P2PCurrency } from '../../data/marketRecords';

/** The filters of a search for offers; an empty text lets everything through. */
export interface OfferFilterValues {
  cryptoCurrencyCode: 'USDT';
  fiatCurrency?: string;
  paymentMethodId?: Id;
  /** The country of the offer. */
  countryCode?: string;
  /** The country of the trader. */
  userCountryCode?: string;
  searchedAmount?: string | 0;
  showMyOffers: boolean;
}

export const NO_FILTERS: OfferFilterValues = { cryptoCurrencyCode: 'USDT', showMyOffers: false };

export const currencyLabel = ({ name, code }: P2PCurrency) => `${name} (${code})`;

/** The rates of a currency, line by line. */
export const priceLines = (currency: P2PCurrency | undefined): string[] => {
  if (!currency) return [];
  const parallel = currency.externalRates[0]?.overrideRate;
  return [
    `Avg. USD Market Price: ${currency.rateToUsd ?? ''}`,
    ...(Number(parallel) ? [`Parallel Price: ${parallel}`] : []),
  ];
};

/** The amount to search for: the typed text, or 0 if it is empty or no number. */
export const searchedAmount = (text: string): string | 0 =>
  text === '' || Number.isNaN(Number(text)) ? 0 : text;
