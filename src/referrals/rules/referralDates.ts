import dayjs from 'dayjs';
import { serverTime } from '@/core/data/serverTime';

const DAY_ALONE = /^\d{4}-\d\d-\d\d$/;

/** A day without an hour is that day in every time zone; dates may also come written out. */
export const referralDate = (text = '') => {
  const day = text.trim();
  return dayjs(DAY_ALONE.test(day) ? day : (serverTime(day) ?? new Date(day)));
};

export const shownDay = (text?: string): string => referralDate(text).format('MMM D, YYYY');
