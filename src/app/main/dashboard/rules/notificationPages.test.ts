import type { UserNotification } from '@/core/push/NotificationRepository';
import { countPages, pageButtons, rowsOfPage } from './notificationPages';

test.each([
  [1, 10, '1 2 3 4 5 ... 10'],
  [4, 10, '1 2 3 4 5 6 ... 10'],
  [5, 10, '1 ... 3 4 5 6 7 ... 10'],
  [7, 10, '1 ... 5 6 7 8 9 10'],
  [10, 10, '1 ... 6 7 8 9 10'],
  [6, 6, '1 2 3 4 5 6'],
  [2, 2, '1 2'],
])('page %i of %i offers %s', (page, count, buttons) => {
  expect(
    pageButtons(page, count)
      .map((target) => target ?? '...')
      .join(' '),
  ).toBe(buttons);
});

const on = (...days: number[]): UserNotification[] =>
  days.map((day, id) => ({ id, type: '', created_at: `2025-03-0${day} 12:00:00` }));
const datesOf = (items: UserNotification[], page: number) =>
  rowsOfPage(items, page).flatMap((row) => ('date' in row ? [row.date] : []));

test('each page names its days, and a day again where another lay in between', () => {
  const sixteen = on(...Array<number>(16).fill(5));
  expect(countPages(sixteen)).toBe(2);
  expect(rowsOfPage(sixteen, 2)).toEqual([{ date: 'March 5, 2025' }, { notification: sixteen[15] }]);
  expect(datesOf(on(5, 5, 4, 5), 1)).toEqual(['March 5, 2025', 'March 4, 2025', 'March 5, 2025']);
  expect(countPages([])).toBe(1);
});
