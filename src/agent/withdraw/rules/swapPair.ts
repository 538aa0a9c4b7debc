import type { AgentAsset, CatalogToken } from '@/agent/core/data/records/ledger';
import { readNumber } from '@/agent/core/rules/numbers';
import { isUsdcTrade, USDC_TRADE_MIN } from '@/agent/core/rules/swapRules';

/** Any currency of the platform for another, or USDC against its dollar. */
export type SwapMode = 'swap' | 'trade';

/** The symbols of what is paid and of what is received; there may be none yet. */
export interface SwapPair {
  from: string;
  to?: string;
}

interface ModeRules {
  start: SwapPair;
  /** Decimals of a typed amount. */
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

/** What can be swapped in a mode, by symbol; the first token of a symbol stands for it. */
export const swapTokens = (mode: SwapMode, catalog: CatalogToken[]): CatalogToken[] => {
  const tokens = new Map<string, CatalogToken>();
  for (const token of catalog) {
    const { symbol } = token;
    if (symbol && SWAP_MODES[mode].takes(symbol) && !tokens.has(symbol)) tokens.set(symbol, token);
  }
  return [...tokens.values()].sort((a, b) => a.symbol.localeCompare(b.symbol));
};

/** What can be spent of a holding; undefined where its balance could not be read, which does not mean 0. */
export const heldOf = (asset: AgentAsset | undefined, symbol: string): number | undefined => {
  if (!asset) return 0;
  return readNumber(symbol === 'USDq' ? (asset.availableBalance ?? asset.balance) : asset.balance);
};

/** The pair after another token was chosen to pay with: nothing is swapped for itself. */
export const payWith = (mode: SwapMode, { from, to }: SwapPair, symbol: string): SwapPair => {
  if (symbol !== to) return { from: symbol, to };
  return mode === 'trade' ? { from: symbol, to: from } : { from: symbol };
};

const EPSILON = 1e-9;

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
  if (balance !== undefined && total > balance + EPSILON) {
    return `Not enough ${from}. You need ${total.toFixed(4)} ${from} including fees.`;
  }
  return isUsdcTrade(from, to) && amount < USDC_TRADE_MIN
    ? `The minimum between USDq and USDC is $${USDC_TRADE_MIN}.`
    : undefined;
};
