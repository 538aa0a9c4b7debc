import { fxTable, isUsdcTrade, swapRate, USDC_TRADE_MIN } from '@/agent/core/rules/swapRules';
import { toUsd } from '@/agent/core/rules/pegging';
import type { CatalogToken } from '@/agent/core/data/records/ledger';
import { round6 } from './ledger';
import { shareOfPerson, type Person } from './person';
import { rateRows, SWAP_RATE, tokenById } from './tokens';
import { unitsPerDollar } from './wallet';

const HELD_S = 60;
/** By how much, as a share, the price moves each time that it is made anew. */
const STEP = 0.001;
const DEEPEST_POOL = 100_000;
/** The most dollars that one swap brings in some rare currencies. */
const MOST_DOLLARS: Record<string, number | undefined> = { UGXq: 500 };

const table = fxTable(rateRows);

interface HeldPrice {
  rate: number;
  endsAt: number;
  moves: number;
}

/** The prices that a person was told. `swap_price_seconds` sets how long they are valid. */
const pricesOf = shareOfPerson((_person, given) => ({
  heldForMs: Number(given.swap_price_seconds ?? HELD_S) * 1000,
  held: new Map<string, HeldPrice>(),
}));

const priceOf = (person: Person, from: CatalogToken, to: CatalogToken): number | undefined => {
  const rate = swapRate(from.symbol, to.symbol, table);
  if (!rate || from === to) return undefined;
  const { held, heldForMs } = pricesOf(person);
  const pair = `${from.symbol} ${to.symbol}`;
  const last = held.get(pair);
  if (last && last.endsAt > Date.now()) return last.rate;
  const moves = last ? last.moves + 1 : 0;
  const isFixed = isUsdcTrade(from.symbol, to.symbol);
  const price = isFixed ? rate : rate * (1 - STEP * (moves % 5));
  held.set(pair, { rate: price, endsAt: Date.now() + heldForMs, moves });
  return price;
};

const dollarsIn = (symbol: string, amount: number) =>
  toUsd(symbol, amount, { [symbol]: unitsPerDollar(symbol.replace(/q$/, '')) }) ?? 0;

export type SwapPrice =
  { refusal: string } | { refusal?: undefined; received: number; fee: number; priceImpact: number };

/** The price and the fee of a swap at this moment, or why it is not possible. */
export const priceSwap = (person: Person, fromToken: string, toToken: string, amount: number): SwapPrice => {
  const [from, to] = [tokenById(fromToken), tokenById(toToken)];
  const price = from && to && priceOf(person, from, to);
  if (!price || !(amount > 0)) return { refusal: 'This pair cannot be swapped' };
  const isTrade = isUsdcTrade(from.symbol, to.symbol);
  if (isTrade && amount < USDC_TRADE_MIN) return { refusal: `The smallest trade is $${USDC_TRADE_MIN}` };
  const dollars = dollarsIn(from.symbol, amount);
  const most = MOST_DOLLARS[to.symbol];
  if (most && dollars > most) {
    return { refusal: `There is not enough ${to.symbol} for this amount. Try less than $${most}.` };
  }
  return {
    received: round6(amount * price),
    fee: isTrade ? 0 : round6(amount * SWAP_RATE),
    priceImpact: isTrade ? 0 : Math.min(0.5, round6(dollars / DEEPEST_POOL)),
  };
};
