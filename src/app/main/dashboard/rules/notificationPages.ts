import dayjs from 'dayjs';
import { serverTime } from '@/core/data/serverTime';
import type { UserNotification } from '@/core/push/NotificationRepository';

const PAGE_SIZE = 15;
const MOST_NEIGHBOURS = 5;

const localTime = (pattern: string) => (item: UserNotification) => {
  const time = serverTime(item.created_at);
  return time ? dayjs(time).format(pattern) : '';
};

const localDate = localTime('MMMM D, YYYY');
export const timeOfDay = localTime('h:mm A');

export const countPages = (items: UserNotification[]) => Math.max(1, Math.ceil(items.length / PAGE_SIZE));

/** A notification, or the day above those that follow. */
export type NotificationListItem = { date: string } | { notification: UserNotification };

/** The rows of one page, counted from 1. Days are told apart between neighbours: the list is not sorted. */
export const rowsOfPage = (items: UserNotification[], page: number): NotificationListItem[] => {
  let lastDate = '';
  return items.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).flatMap((notification) => {
    const date = localDate(notification);
    const isNewDay = date !== lastDate;
    lastDate = date;
    return isNewDay && date ? [{ date }, { notification }] : [{ notification }];
  });
};

/** The pages that can be chosen; nothing stands for those left out between two of them. */
export const pageButtons = (page: number, count: number): (number | undefined)[] => {
  const end = Math.min(count, Math.max(1, page - 2) + MOST_NEIGHBOURS - 1);
  const start = Math.max(1, Math.min(page - 2, end - MOST_NEIGHBOURS + 1));
  const near = Array.from({ length: end - start + 1 }, (_, place) => start + place);
  const before = start > 2 ? [1, undefined] : [1];
  const after = end < count - 1 ? [undefined, count] : [count];
  return [...(start > 1 ? before : []), ...near, ...(end < count ? after : [])];
};
