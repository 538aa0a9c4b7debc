import type { AgentAsset, CatalogToken } from '@/agent/core/data/records/ledger';
import { parseAmount } from '@/agent/core/rules/numbers';
import { isUsdcTrade, USDC_TRADE_MIN } from '@/agent/core/rules/swapRules';

/** "swap" exchanges any two currencies of the platform, "trade" USDC and the platform's dollar. */
export type SwapMode = 'swap' | 'trade';

/** The symbols of the token that pays and of the one that is received, if that is chosen yet. */
export interface SwapPair {
  from: string;
  to?: string;
}

interface ModeRules {
  start: SwapPair;
  /** How many decimals a typed amount may have. */
  decimals: number;
  takes: (symbol: string) => boolean;
}

export const SWAP_MODES: Record<SwapMode, ModeRules> = {
  swap: { start: { from: 'USDq' }, decimals: 6, takes: (symbol) => symbol !== 'USDC' },
  trade: {
    start: { from: 'USDC', to: 'USDq' },
    decimals: 2,
    takes: (symbol) => symbol === 'USDC' || symbol === 'USDq',
  },
};

/** The tokens that can be swapped in a mode, by symbol; where several share a symbol, the first one counts. */
export const swapTokens = (mode: SwapMode, catalog: CatalogToken[]): CatalogToken[] => {
  const tokens = new Map<string, CatalogToken>();
  for (const token of catalog) {
    const { symbol } = token;
    if (symbol && SWAP_MODES[mode].takes(symbol) && !tokens.has(symbol)) tokens.set(symbol, token);
  }
  return [...tokens.values()].sort((a, b) => a.symbol.localeCompare(b.symbol));
};

/** The balance of a holding that can be spent; undefined where it could not be read, which does not mean 0. */
export const heldOf = (asset: AgentAsset | undefined, symbol: string): number | undefined => {
  if (!asset) return 0;
  return parseAmount(symbol === 'USDq' ? (asset.availableBalance ?? asset.balance) : asset.balance);
};

/**
 * The pair after another paying token was chosen. Nothing is swapped for itself: if it was the one to receive,
 * that one gives way.
 */
export const payWith = (mode: SwapMode, { from, to }: SwapPair, symbol: string): SwapPair => {
  if (symbol !== to) return { from: symbol, to };
  return mode === 'trade' ? { from: symbol, to: from } : { from: symbol };
};

const EPSILON = 1e-9;

/** Whether a sum is more than there is, as far as this is known. */
export const isTooMuch = (total: number, balance: number | undefined): boolean =>
  balance !== undefined && total > balance + EPSILON;

interface SwapCheck {
  pair: SwapPair;
  amount: number;
  /** The amount with its fee. */
  total: number;
  /** The balance of the token that pays; undefined while it is not known. */
  balance: number | undefined;
}

/** Why an amount cannot be swapped, if it cannot. */
export const swapProblem = ({ pair, amount, total, balance }: SwapCheck): string | undefined => {
  const { from, to } = pair;
  if (!to || !(amount > 0)) return undefined;
  if (isTooMuch(total, balance)) {
    return `Not enough ${from}. You need ${total.toFixed(4)} ${from} including fees.`;
  }
  return isUsdcTrade(from, to) && amount < USDC_TRADE_MIN
    ? `The minimum between USDq and USDC is $${USDC_TRADE_MIN}.`
    : undefined;
};
