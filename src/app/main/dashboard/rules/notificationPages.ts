import { formatTime } from '@/core/data/serverTime';
import type { UserNotification } from '@/core/push/NotificationRepository';

const PAGE_SIZE = 15;

const localDate = ({ created_at }: UserNotification) => formatTime(created_at, 'MMMM D, YYYY');
export const timeOfDay = ({ created_at }: UserNotification) => formatTime(created_at, 'h:mm A');

export const countPages = (items: UserNotification[]) => Math.max(1, Math.ceil(items.length / PAGE_SIZE));

/** A row of the list: a notification, or the day above those that follow. */
export type NotificationListItem = { date: string } | { notification: UserNotification };

/**
 * The rows of one page, counted from 1. The list is not sorted: a day stands above each notification whose
 * neighbour before it is of another day.
 */
export const rowsOfPage = (items: UserNotification[], page: number): NotificationListItem[] => {
  let lastDate = '';
  return items.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).flatMap((notification) => {
    const date = localDate(notification);
    const isNewDay = date !== lastDate;
    lastDate = date;
    return isNewDay && date ? [{ date }, { notification }] : [{ notification }];
  });
};
