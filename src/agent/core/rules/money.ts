import { groupAmountInput, readAmount, typedSigns } from '@/core/data/typedAmount';
import { UNKNOWN_AMOUNT } from './formats';
import { formatDecimals, toAmount } from './numbers';

export { groupAmountInput, sanitizeAmountInput } from '@/core/data/typedAmount';

interface MoneyOptions {
  decimals?: number;
  minDecimals?: number;
}

/** An amount of money; below one unit it has more decimals. */
export const formatMoney = (value: unknown, { decimals, minDecimals = 0 }: MoneyOptions = {}): string => {
  const amount = toAmount(value);
  const size = Math.abs(amount);
  const most = decimals ?? (size > 0 && size < 1 ? 6 : 2);
  return formatDecimals(amount, Math.min(minDecimals, most), most);
};

export const formatUsdAmount = (value: unknown) => `$${formatMoney(value, { decimals: 2, minDecimals: 2 })}`;

/** Dollars that a server has told, or the sign for what it has not. */
export const formatToldUsd = (value: unknown) =>
  value === undefined ? UNKNOWN_AMOUNT : formatUsdAmount(value);

export const formatSwapAmount = (value: unknown) =>
  formatMoney(value, { decimals: Math.abs(toAmount(value)) >= 1000 ? 2 : 4, minDecimals: 2 });

export const formatToken = (value: unknown, symbol: string) => `${formatMoney(value)} ${symbol}`.trim();

/** The amount that a text means which was typed over an earlier one, in a field with commas between the thousands. */
export const cleanAmount = (text: string, previous = '', decimals = 2): string =>
  readAmount(typedSigns(text, groupAmountInput(previous)), decimals)?.amount ?? '';

/**
 * An amount of a transfer with all its decimals: the figures in a form, a review and a result have to add up.
 */
export const transferAmount = (value: unknown): string => formatMoney(value, { decimals: 6 });

/** A token amount in a summary or a result: the smaller, the more exact. */
export const fmtAmount = (value: number | string): string => {
  const size = Math.abs(Number(value)) || 0;
  const exactness = size >= 1000 ? 2 : 4;
  return formatMoney(value, { decimals: size > 0 && size < 1 ? 6 : exactness });
};
