/*
 * Builds the rows of the currency and payment method filters, searches them and narrows the listed
 * offers to one method. Both kinds of row share one shape, so a single search serves both lists.
 */
import type { OfferHit } from '@/p2p/data/offerRecords';
import { ALL_CURRENCIES, ALL_PAYMENT_METHODS } from '@/p2p/data/p2pRoutes';
import { allCurrencyCodes } from '@/ui/currencyCodes';

/** One row of the list behind a filter. */
export interface FilterChoice {
  value: string;
  flag: string;
  /** The text of the row. */
  text: string;
  /** The words in which a search looks. */
  words: string[];
}

const currencyChoice = ({ label, value, flag }: { label: string; value: string; flag: string }) => ({
  value,
  flag,
  text: `${flag} ${label} (${value})`,
  words: [label, value],
});

export const currencyChoices: FilterChoice[] = [
  { label: ALL_CURRENCIES, value: ALL_CURRENCIES, flag: '' },
  ...allCurrencyCodes,
].map(currencyChoice);

export const flagOf = (code: string) => allCurrencyCodes.find(({ value }) => value === code)?.flag;

/** The payment methods of the listed offers, each once. */
export const methodChoices = (hits: OfferHit[]): FilterChoice[] => {
  const names = hits.map(({ paymentMethod }) => paymentMethod.name).filter((name) => name !== '');
  // A Set keeps the order of insertion, so the entry for all methods stays first and the others
  // follow in the order of the offers.
  return [...new Set([ALL_PAYMENT_METHODS, ...names])].map((name) => ({
    value: name,
    flag: '',
    text: name,
    words: [name],
  }));
};

export const searchChoices = (choices: FilterChoice[], search: string): FilterChoice[] => {
  const wanted = search.toLowerCase();
  // One matching word is enough, in either case of letters: "ngn" finds the code NGN. An empty
  // search keeps every row.
  return choices.filter(({ words }) => words.some((word) => word.toLowerCase().includes(wanted)));
};

export const withMethod = (hits: OfferHit[], method: string): OfferHit[] =>
  method === ALL_PAYMENT_METHODS ? hits : hits.filter(({ paymentMethod }) => paymentMethod.name === method);
