import dayjs from 'dayjs';
import { serverTime } from '@/core/data/serverTime';

/** Makes a function that writes a time in local time; a missing or unreadable one gives an empty text. */
const timeAs = (pattern: string) => (time: string | undefined) => {
  const date = serverTime(time);
  return date ? dayjs(date).format(pattern) : '';
};

/** The time for the rows of a list. */
export const rowTime = timeAs('MMM D, h:mm A');
export const longTime = timeAs('MMM D, YYYY, h:mm A');
export const dayOf = timeAs('MMM D, YYYY');
