import { groupAmountInput, sanitizeAmountInput } from '@/core/data/typedAmount';
import { toAsciiSigns } from '@/platform/asciiSigns';
import { UNKNOWN_AMOUNT } from './formats';
import { floorTo, formatDecimals, toAmount } from './numbers';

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

const swapDecimals = (value: unknown) => (Math.abs(toAmount(value)) >= 1000 ? 2 : 4);

export const formatSwapAmount = (value: unknown) =>
  formatMoney(value, { decimals: swapDecimals(value), minDecimals: 2 });

/** The balance beside it, never rounded up: the figure, typed in as it stands, must not be too much. */
export const formatSwapBalance = (balance: number) =>
  formatSwapAmount(floorTo(balance, swapDecimals(balance)));

export const formatToken = (value: unknown, symbol: string) => `${formatMoney(value)} ${symbol}`.trim();

const commasIn = (text: string) => text.split(',').length - 1;

/**
 * The amount that a text means which was typed over an earlier one, in a field with commas between the thousands: a new
 * comma with at most two digits behind it is the decimal sign. `AmountLine` knows more of what was typed.
 */
export const cleanAmount = (text: string, previous = '', decimals = 2): string => {
  const typed = toAsciiSigns(text);
  const isNew = !typed.includes('.') && commasIn(typed) > commasIn(groupAmountInput(previous));
  return sanitizeAmountInput(isNew ? typed.replace(/,(\d{0,2})$/, '.$1') : typed, decimals);
};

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
