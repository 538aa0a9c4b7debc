import { formatTime } from '@/core/data/serverTime';
import { floorTo, formatDecimals, parseAmount } from './numbers';

/** Stands in the place of every amount while balances are hidden. */
export const HIDDEN_BALANCE = '••••••';

/** Stands in the place of an amount that could not be read: a 0 would say that there is no money. */
export const UNKNOWN_AMOUNT = '—';
/** Stands under a total that lacks a balance which could not be read. */
export const SOME_UNREAD = "Some balances couldn't be read";

export const formatUsd = (value: number) => `${value < 0 ? '-' : ''}$${formatDecimals(Math.abs(value), 2)}`;

/** The user's total. It is unknown, not $0.00, where no balance could be read. */
export const formatTotal = ({ totalUsd, isPartial }: { totalUsd: number; isPartial: boolean }) =>
  isPartial && totalUsd === 0 ? UNKNOWN_AMOUNT : formatUsd(totalUsd);

export const formatAmount = (value: number | string | undefined) => {
  const amount = parseAmount(value);
  return amount === undefined ? UNKNOWN_AMOUNT : formatDecimals(amount, 0, 3);
};

/** What there is to spend, never rounded up: the figure, typed in as it stands, must not be too much. */
export const formatSpendable = (balance: number | string | undefined) => {
  const amount = parseAmount(balance);
  return formatAmount(amount && floorTo(amount, 3));
};

const timeAs = (pattern: string) => (time: string | undefined) => formatTime(time, pattern);

/** A time for lists and details, in local time. */
export const rowTime = timeAs('MMM D, YYYY · HH:mm');
/** A time for places with little room. */
export const shortTime = timeAs('MMM D, HH:mm');
export const detailTime = timeAs('MMM D, YYYY · HH:mm:ss');
