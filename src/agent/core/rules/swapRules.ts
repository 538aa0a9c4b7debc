import { messageText, refusalWords } from '@/core/errors/errorPipeline';
import type { FxRateRow, TokenSwapFee } from '../data/records/ledger';
import { exact, floorTo, plainNumber, parseAmount } from './numbers';
import { readFailure } from './swapFailure';

/** The smallest trade between the two dollar tokens, in dollars. */
export const USDC_TRADE_MIN = 1;
export const QUOTE_DEBOUNCE_MS = 400;
export const QUOTE_TTL_MS = 60_000;
export const PRICE_IMPACT_WARN = 0.05;

const DEFAULT_FEE_PERCENT = 0.5;

/** Two rates for each currency: how many units a dollar buys, and how many units buy a dollar. */
export type FxTable = Record<string, { buy: number; sell: number } | undefined>;

/** The currency that a token stands for; the platform's own tokens end in "q". */
export const fiatOf = (symbol: string) =>
  symbol === 'USDC' ? 'USD' : symbol.replace(/q$/, '').toUpperCase();

export const isUsdcTrade = (from: string, to: string) =>
  (from === 'USDq' && to === 'USDC') || (from === 'USDC' && to === 'USDq');

export const fxTable = (rows: FxRateRow[]): FxTable => {
  const table: FxTable = {};
  for (const { currency, buyRate, sellRate } of rows) {
    const buy = Number(buyRate);
    const sell = Number(sellRate);
    if (currency && buy && sell) table[currency.toUpperCase()] = { buy, sell };
  }
  return table;
};

/** How many units of the target one unit of the source brings, when both rates are known. */
export const swapRate = (from: string, to: string, table: FxTable): number | undefined => {
  const [source, target] = [fiatOf(from), fiatOf(to)];
  if (source === target) return 1;
  const dollars = source === 'USD' ? 1 : 1 / (table[source]?.sell ?? NaN);
  const rate = target === 'USD' ? dollars : dollars * (table[target]?.buy ?? NaN);
  return Number.isNaN(rate) ? undefined : rate;
};

export const swapFeePercent = (
  from: string,
  to: string,
  sourceTokenId: string,
  fees: TokenSwapFee[],
): number => {
  if (isUsdcTrade(from, to)) return 0;
  if (from === 'USDq') return DEFAULT_FEE_PERCENT;
  const row = fees.find(({ tokenId }) => tokenId === sourceTokenId);
  const fee = parseAmount(row?.dynamicFee);
  return fee === undefined ? DEFAULT_FEE_PERCENT : exact(fee).times(100).toNumber();
};

/** The most that fits in a balance together with its fee. */
export const maxSwappable = (balance: number, feePercent: number, decimals = 6): number =>
  balance > 0 ? floorTo(exact(balance).div(exact(feePercent).div(100).plus(1)), decimals) : 0;

export const clampPercent = (percent: number): number =>
  Number.isFinite(percent) ? Math.min(100, Math.max(0, Math.round(percent))) : 0;

/** The amount to offer for a share of the balance, as text for the amount field. */
export const percentAmount = (balance: number, percent: number, feePercent: number, decimals = 6): string => {
  const share = exact(balance).times(clampPercent(percent)).div(100).toNumber();
  const amount = maxSwappable(share, feePercent, decimals);
  return amount > 0 ? plainNumber(amount, decimals) : '';
};

export const percentOfBalance = (amount: number, fee: number, balance: number): number =>
  balance > 0 ? clampPercent(((amount + fee) / balance) * 100) : 0;

/** The fee comes on top of the amount, in the token that pays. */
export const estimateSwap = (amount: number, rate: number | undefined, feePercent: number) => {
  const fee = exact(amount).times(exact(feePercent)).div(100);
  return {
    fee: fee.toNumber(),
    total: fee.plus(exact(amount)).toNumber(),
    receive: rate ? exact(amount).times(exact(rate)).toNumber() : 0,
  };
};

/** An amount as text in the form that the server takes. */
export const toWireAmount = (amount: number): string => plainNumber(amount, 6);

export const swapErrorMessage = (failure: unknown): string => {
  const { status, body } = readFailure(failure);
  const told = (messageText(body.message) ?? refusalWords(failure) ?? '').trim();
  if (/escrow/i.test(told)) return 'Not enough available USDq. Some of your funds are locked in escrow.';
  if (/insufficient/i.test(told)) return 'Not enough balance for this swap, including fees.';
  if (/does not belong/i.test(told)) return "This wallet isn't yours. Sign in again and retry.";
  if (status < 500 && status !== 429 && told) return told;
  return "The swap didn't go through. Nothing was taken from your balance.";
};

/** One that comes from the future was taken before somebody set the phone's clock back. */
export const isQuoteStale = (takenAt: number, now = Date.now()) => Math.abs(now - takenAt) >= QUOTE_TTL_MS;

export const quoteMoved = (before: number, fresh: number) =>
  before > 0 && Math.abs(fresh - before) / before > 0.0001;

export const priceImpactTone = (impact: number) => (impact > PRICE_IMPACT_WARN ? 'warning' : 'normal');
export const formatPriceImpact = (impact: number) => `${(impact * 100).toFixed(2)}%`;
