import dayjs from 'dayjs';
import { serverNow } from '@/core/data/serverTime';
import type { ListedTransfer } from '../data/TransactionRepository';

/** "Today", "Yesterday", or the day and its month, as the phone's calendar has it. */
export const getHeaderLabel = (createdAt: string | undefined, now = new Date(serverNow())): string => {
  const time = dayjs(createdAt || null);
  if (!time.isValid()) return '';
  // Around a change of the clocks a day has 23 or 25 hours; the rounding brings it back to one.
  const daysAgo = Math.round(dayjs(now).startOf('day').diff(time.startOf('day'), 'day', true));
  if (daysAgo === 0) return 'Today';
  return daysAgo === 1 ? 'Yesterday' : time.format('MMM D');
};

export const isOutgoing = ({ transfer_type }: ListedTransfer) =>
  transfer_type === 'sent transfer' || transfer_type === 'sent withdrawal';

/** The amount with its sign, such as "- USD 1250.00". */
export const signedAmount = (transfer: ListedTransfer): string => {
  const { gross_amount_currency, net_amount } = transfer;
  const figure = Number.isNaN(net_amount) ? '—' : net_amount.toFixed(2);
  return [isOutgoing(transfer) ? '-' : '+', gross_amount_currency?.replace('USDT', 'USD'), figure]
    .filter(Boolean)
    .join(' ');
};
