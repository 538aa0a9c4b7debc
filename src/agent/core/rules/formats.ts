import dayjs from 'dayjs';
import { formatDecimals, readNumber } from './numbers';

/** Stands in the place of every amount while balances are hidden. */
export const HIDDEN_BALANCE = '••••••';

/** Stands in the place of an amount that could not be read: 0 would tell that there is nothing. */
export const UNKNOWN_AMOUNT = '—';
/** Stands under a total that such an amount is missing from. */
export const SOME_UNREAD = "Some balances couldn't be read";

export const formatUsd = (value: number) => `${value < 0 ? '-' : ''}$${formatDecimals(Math.abs(value), 2)}`;

/** What one owns in all; where nothing of it could be read, that is not the same as nothing. */
export const formatTotal = ({ totalUsd, isPartial }: { totalUsd: number; isPartial: boolean }) =>
  isPartial && totalUsd === 0 ? UNKNOWN_AMOUNT : formatUsd(totalUsd);

export const formatAmount = (value: number | string | undefined) => {
  const amount = readNumber(value);
  return amount === undefined ? UNKNOWN_AMOUNT : formatDecimals(amount, 0, 3);
};

const formatTime = (pattern: string) => (time: string | undefined) => {
  const date = dayjs(time ?? '');
  return date.isValid() ? date.format(pattern) : '';
};

/** In local time, as lists and details show it. */
export const rowTime = formatTime('MMM D, YYYY · HH:mm');
/** Where there is little room. */
export const shortTime = formatTime('MMM D, HH:mm');
export const detailTime = formatTime('MMM D, YYYY · HH:mm:ss');
