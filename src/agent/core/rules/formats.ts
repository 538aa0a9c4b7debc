import dayjs from 'dayjs';
import { formatDecimals, parseAmount } from './numbers';

/** Stands in the place of every amount while balances are hidden. */
export const HIDDEN_BALANCE = '••••••';

export const formatUsd = (value: number) => `$${formatDecimals(value, 2)}`;

export const formatAmount = (value: number | string | undefined) => formatDecimals(parseAmount(value), 0, 3);

const formatTime = (pattern: string) => (time: string | undefined) => {
  const date = dayjs(time ?? '');
  return date.isValid() ? date.format(pattern) : '';
};

/** In local time, as lists and details show it. */
export const rowTime = formatTime('MMM D, YYYY · HH:mm');
export const detailTime = formatTime('MMM D, YYYY · HH:mm:ss');
