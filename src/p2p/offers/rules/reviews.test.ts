/*
 * Checks how reviews are counted for each profile and turned into a whole percentage, halves
 * rounding up: 1 of 8 is 12.5 and gives 13.
 */
import { ratingOf, tallyReviews } from './reviews';

test.each([
  [3, 1, 75],
  [2, 1, 67],
  [1, 7, 13],
  [5, 3, 63],
  [0, 2, 0],
  [0, 0, undefined],
])('%i up and %i down are %s percent', (upvotes, downvotes, rating) => {
  expect(ratingOf({ upvotes, downvotes, totalVotes: upvotes + downvotes })).toBe(rating);
});

test('reviews count for the profile that they name, votes of other kinds included', () => {
  const votes = ['upvote', 'downvote', 'upvote', 'shrug'];
  // The last review names no profile and is left out.
  const counts = tallyReviews([...votes.map((vote) => ({ reviewedProfileId: 7, vote })), { vote: 'upvote' }]);
  expect(counts).toEqual({ 7: { upvotes: 2, downvotes: 1, totalVotes: 4 } });
  // The unknown vote counts in the total: 2 of 4, not 2 of 3.
  expect(ratingOf(counts[7])).toBe(50);
  expect(ratingOf(counts[8])).toBeUndefined();
});

test('a profile named like what every object has changes no other', () => {
  // On a plain object this key would reach the prototype that all objects share.
  const counts = tallyReviews([{ reviewedProfileId: '__proto__', vote: 'upvote' }]);
  expect(ratingOf(counts[8])).toBeUndefined();
  expect(({} as { totalVotes?: number }).totalVotes).toBeUndefined();
});
