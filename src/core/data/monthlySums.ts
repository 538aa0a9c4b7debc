import dayjs from 'dayjs';
import type { Amount } from './read';
import { serverNow } from './serverTime';

const MONTHS = 4;

interface Movement {
  created_at?: string;
  amount?: Amount;
}

/**
 * What moved in this month and the three before it, oldest first. Months are those of the phone's time zone; what
 * has no readable time counts in none.
 */
export const monthlySums = (movements: Movement[], labelFormat: string, now = new Date(serverNow())) => {
  const start = dayjs(now).startOf('month');
  const months = Array.from({ length: MONTHS }, (_, place) => start.subtract(MONTHS - 1 - place, 'month'));
  const sums = months.map((month) => ({ label: month.format(labelFormat), value: 0 }));
  for (const { created_at, amount } of movements) {
    const time = dayjs(created_at || null);
    if (!time.isValid()) continue;
    const ago = (start.year() - time.year()) * 12 + start.month() - time.month();
    const month = sums[MONTHS - 1 - ago];
    if (month) month.value += Number(amount) || 0;
  }
  return sums;
};
