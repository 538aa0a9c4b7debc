/*
 * Writes each window of page buttons as one line, gaps as "...", with and without the last page.
 */
import { pageWindow } from './pageWindow';

const written = (...window: Parameters<typeof pageWindow>) =>
  pageWindow(...window)
    .map((target) => target ?? '...')
    .join(' ');

// Page 7 of 10 has neighbours 5 to 9; 10 follows directly, so no gap stands there.
test.each([
  [1, 1, '1', '1'],
  [1, 10, '1 2 3 4 5 ... 10', '1 2 3 4 5'],
  [4, 10, '1 2 3 4 5 6 ... 10', '1 2 3 4 5 6'],
  [5, 10, '1 ... 3 4 5 6 7 ... 10', '1 ... 3 4 5 6 7'],
  [7, 10, '1 ... 5 6 7 8 9 10', '1 ... 5 6 7 8 9'],
  [10, 10, '1 ... 6 7 8 9 10', '1 ... 6 7 8 9 10'],
  [12, 10, '1 ... 6 7 8 9 10', '1 ... 6 7 8 9 10'],
  [6, 6, '1 2 3 4 5 6', '1 2 3 4 5 6'],
])('page %i of %i offers %s', (page, count, whole, withoutLast) => {
  expect(written(page, count)).toBe(whole);
  expect(written(page, count, false)).toBe(withoutLast);
});
