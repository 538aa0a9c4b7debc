/*
 * Checks which page to ask for next: 40 of 45 rows give page 3, but an empty last page ends the
 * list.
 */
import { nextReferralPage } from './referralPages';

test.each([
  [[], 0, undefined],
  [[10], 12, 2],
  [[10], 10, undefined],
  [[20, 20], 45, 3],
  [[20, 20, 5], 45, undefined],
  [[10, 0], 30, undefined],
])('after pages of %j rows, of %i in all, comes page %p', (counts, total_count, next) => {
  const pages = counts.map((count) => ({ referrals: Array(count).fill({}), total_count }));
  expect(nextReferralPage(pages)).toBe(next);
});
