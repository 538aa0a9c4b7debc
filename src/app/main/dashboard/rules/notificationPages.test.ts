/*
 * Checks how notifications are cut into pages and where the day headings stand.
 */
import type { UserNotification } from '@/core/push/NotificationRepository';
import { countPages, rowsOfPage } from './notificationPages';

const on = (...days: number[]): UserNotification[] =>
  days.map((day, id) => ({ id, type: '', created_at: `2025-03-0${day} 12:00:00` }));
const datesOf = (items: UserNotification[], page: number) =>
  rowsOfPage(items, page).flatMap((row) => ('date' in row ? [row.date] : []));

test('each page names its days, and a day again where another lay in between', () => {
  // One more than a page holds: the sixteenth stands alone on page 2, under its day again, because
  // each page begins without a remembered day.
  const sixteen = on(...Array<number>(16).fill(5));
  expect(countPages(sixteen)).toBe(2);
  expect(rowsOfPage(sixteen, 2)).toEqual([{ date: 'March 5, 2025' }, { notification: sixteen[15] }]);
  expect(datesOf(on(5, 5, 4, 5), 1)).toEqual(['March 5, 2025', 'March 4, 2025', 'March 5, 2025']);
  expect(countPages([])).toBe(1);
});
