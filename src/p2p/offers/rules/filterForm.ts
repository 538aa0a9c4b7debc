import type { P2PCurrency } from '../../data/marketRecords';
import type { Id } from '../../data/readers';

/** What a search for offers is narrowed to; an empty text stands for anything. */
export interface OfferFilterValues {
  cryptoCurrencyCode: 'USDT';
  fiatCurrency?: string;
  paymentMethodId?: Id;
  /** Of the offer. */
  countryCode?: string;
  /** Of the trader. */
  userCountryCode?: string;
  searchedAmount?: string | 0;
  showMyOffers: boolean;
}

export const NO_FILTERS: OfferFilterValues = { cryptoCurrencyCode: 'USDT', showMyOffers: false };

export const currencyLabel = ({ name, code }: P2PCurrency) => `${name} (${code})`;

/** What a currency costs, line by line. */
export const priceLines = (currency: P2PCurrency | undefined): string[] => {
  if (!currency) return [];
  const parallel = currency.externalRates[0]?.overrideRate;
  return [
    `Avg. USD Market Price: ${currency.rateToUsd ?? ''}`,
    ...(Number(parallel) ? [`Parallel Price: ${parallel}`] : []),
  ];
};

/** A text that is no number searches for nothing; any other goes on as it was typed. */
export const searchedAmount = (text: string): string | 0 =>
  text === '' || Number.isNaN(Number(text)) ? 0 : text;
