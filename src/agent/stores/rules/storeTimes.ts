import dayjs from 'dayjs';
import { serverTime } from '@/core/data/serverTime';

/** In local time; nothing when there is none, or none that can be read. */
const timeAs = (pattern: string) => (time: string | undefined) => {
  const date = serverTime(time);
  return date ? dayjs(date).format(pattern) : '';
};

/** On the rows of a list. */
export const rowTime = timeAs('MMM D, h:mm A');
export const longTime = timeAs('MMM D, YYYY, h:mm A');
export const dayOf = timeAs('MMM D, YYYY');
