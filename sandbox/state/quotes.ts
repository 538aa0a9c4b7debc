/*
 * Prices purchases of dollars with fiat money and later checks an order against the stored price.
 * Each quote is kept per person under a random id for five minutes, and an order has to match its
 * currency and amount.
 */
import { randomUUID } from 'node:crypto';
import type { OnrampQuote, OnrampQuoteRequest } from '@/agent/core/data/records/payments';
import { round6 } from './ledger';
import { shareOfPerson, type Person } from './person';
import { unitsPerDollar } from './wallet';

const LIVES_MS = 5 * 60_000;
const FEE_PERCENT = 1;
/** Rates move a little from one quote to the next. */
const STEP = 0.001;

interface Quote {
  fiatCurrency: string;
  fiatAmount: number;
  endsAt: number;
}

const quotesOf = shareOfPerson(() => new Map<string, Quote>());

export const quoteFor = (person: Person, request: OnrampQuoteRequest): OnrampQuote => {
  const quotes = quotesOf(person);
  const { fiatCurrency } = request;
  const fiatAmount = Number(request.sourceAmount);
  // The number of stored quotes drives the rate: the first is unchanged, the second 0.1% higher,
  // the sixth unchanged again.
  const exchangeRate = unitsPerDollar(fiatCurrency) * (1 + STEP * (quotes.size % 5));
  const dollars = fiatAmount / exchangeRate;
  // At 2 units per dollar, 100 units make 50 dollars, less a fee of 0.5, so 49.5 arrive.
  const fee = round6((dollars * FEE_PERCENT) / 100);
  const externalQuoteId = randomUUID();
  quotes.set(externalQuoteId, { fiatCurrency, fiatAmount, endsAt: Date.now() + LIVES_MS });
  const option = {
    externalQuoteId,
    destinationAmount: String(round6(dollars - fee)),
    netPayout: String(round6(dollars - fee)),
    exchangeRate: String(round6(exchangeRate)),
    fees: [{ type: 'deposit', percent: FEE_PERCENT, amount: String(fee) }],
  };
  return { externalQuoteId, options: [option] };
};

/** Why an order cannot be placed on a quote; nothing when it can. */
export const quoteProblem = (
  person: Person,
  id: string | undefined,
  { fiatCurrency, fiatAmount }: Pick<Quote, 'fiatCurrency'> & { fiatAmount: unknown },
): string | undefined => {
  const quote = quotesOf(person).get(id ?? '');
  if (!quote) return 'Unknown quote';
  // Expired quotes stay in the map, which is how they are told apart from unknown ones.
  if (quote.endsAt < Date.now()) return 'The quote has expired';
  const isSame = quote.fiatCurrency === fiatCurrency && quote.fiatAmount === Number(fiatAmount);
  return isSame ? undefined : 'The quote is for another amount';
};
