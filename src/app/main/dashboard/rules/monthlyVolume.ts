import { monthlySums } from '@/core/data/monthlySums';
import type { ListedTransfer } from '../data/TransactionRepository';

/** The USDT that moved in this month and the three before it, whichever way, oldest first. */
export const monthlyVolume = (transfers: ListedTransfer[], now?: Date) =>
  monthlySums(
    transfers
      .filter(({ destination_currency }) => destination_currency === 'USDT')
      .map(({ created_at, destination_amount }) => ({ created_at, amount: destination_amount })),
    'MMM/YY',
    now,
  );
