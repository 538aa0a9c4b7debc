import { sanitizeAmountInput } from '@/agent/core/rules/money';
import type { AgentStore } from '../data/records';
import { currencyDecimals } from './storeMoney';

const FALLBACK = 'USDq';

type Currencies = Pick<AgentStore, 'balances' | 'primaryCurrency' | 'settlementCurrencies'>;
type MaybeStore = Currencies | undefined;

/** The given currencies, each once and in their order. */
const offered = (codes: (string | undefined)[]): string[] => {
  const named = codes.filter((code): code is string => Boolean(code));
  return named.length > 0 ? [...new Set(named)] : [FALLBACK];
};

const held = (store: MaybeStore) => store?.balances.map(({ symbol }) => symbol).filter(Boolean) ?? [];

/** The currencies of invoices: those that the store holds, or else its main one. */
export const invoiceCurrencies = (store: MaybeStore): string[] => {
  const symbols = held(store);
  return offered(symbols.length > 0 ? symbols : [store?.primaryCurrency]);
};

/** The currencies that the price of a Pay Button can have. */
export const payButtonCurrencies = (store: MaybeStore): string[] =>
  offered([...(store?.settlementCurrencies ?? []), ...held(store), store?.primaryCurrency]);

/** A typed amount as it is sent: without a point at its end. */
export const sentAmount = (typed: string) => typed.replace(/\.$/, '');

/** The typed amount after a change of the currency: cut to the decimals of the new one. */
export const amountIn = (currency: string, typed: string) =>
  sentAmount(sanitizeAmountInput(typed, currencyDecimals(currency)));
