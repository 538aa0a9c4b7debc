import { sanitizeAmountInput } from '@/agent/core/rules/money';
import type { AgentStore } from '../data/records';
import { currencyDecimals } from './storeMoney';

const FALLBACK = 'USDq';

type Currencies = Pick<AgentStore, 'balances' | 'primaryCurrency' | 'settlementCurrencies'>;
type MaybeStore = Currencies | undefined;

/** Each once, in the order given. */
const offered = (codes: (string | undefined)[]): string[] => {
  const named = codes.filter((code): code is string => Boolean(code));
  return named.length > 0 ? [...new Set(named)] : [FALLBACK];
};

const held = (store: MaybeStore) => store?.balances.map(({ symbol }) => symbol).filter(Boolean) ?? [];

/** What a customer can be billed in: what the store holds, or is paid in first of all. */
export const invoiceCurrencies = (store: MaybeStore): string[] => {
  const symbols = held(store);
  return offered(symbols.length > 0 ? symbols : [store?.primaryCurrency]);
};

/** What a Pay Button can have its price in. */
export const payButtonCurrencies = (store: MaybeStore): string[] =>
  offered([...(store?.settlementCurrencies ?? []), ...held(store), store?.primaryCurrency]);

/** A typed amount as it is sent: a point that nothing follows is no part of it. */
export const sentAmount = (typed: string) => typed.replace(/\.$/, '');

/** The typed amount after another currency was chosen: with no more decimals than that one has. */
export const amountIn = (currency: string, typed: string) =>
  sentAmount(sanitizeAmountInput(typed, currencyDecimals(currency)));
