import { withDecimalPoint } from '@/core/data/typedAmount';
import { UNKNOWN_AMOUNT } from './formats';
import { formatDecimals, toAmount } from './numbers';

const MOST_DIGITS = 15;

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

/** The part of a typed text that makes an amount: digits, one point, and so many decimals after it. */
export const sanitizeAmountInput = (text: string, decimals = 2): string => {
  const [whole = '', ...rest] = text.replace(/[^\d.]/g, '').split('.');
  const digits = whole.replace(/^0+(?=\d)/, '').slice(0, MOST_DIGITS);
  if (rest.length === 0) return digits;
  return `${digits || '0'}.${rest.join('').slice(0, decimals)}`;
};

/** A typed amount with a comma between the thousands. */
export const groupAmountInput = (text: string): string => {
  const [whole = '', ...rest] = text.split('.');
  return [whole.replace(/\B(?=(\d{3})+(?!\d))/g, ','), ...rest].join('.');
};

/** The amount after a keystroke, for a field that shows commas between the thousands. */
export const cleanAmount = (text: string, previous = '', decimals = 2): string =>
  sanitizeAmountInput(withDecimalPoint(text, groupAmountInput(previous)), decimals);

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
