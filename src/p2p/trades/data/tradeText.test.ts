/*
 * Checks how the reviews of a profile are counted and how a trade's texts and numbers are written,
 * with the back end's answers given by the test.
 */
import { answerWith } from '@/core/testing/backEnd';
import { capitalizeFirstLetter, formatNumber, getProfileReviewPercentage } from './tradeText';

test('the reviews of one profile are counted', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const reviews = [
    { profileId: 7, vote: 'upvote' },
    { profileId: '7', vote: 'downvote' },
    { profileId: 7, vote: 'upvote' },
    { profileId: 8, vote: 'upvote' },
  ];
  answerWith(() => ({ body: { data: reviews } }));
  // Ids are compared across types, so '7' counts too: three of the four reviews belong to profile
  // 7, and 2 * 100 / 3 is told as 66.67.
  const counted = { profileId: 7, totalVotes: 3, upvotes: 2, percentage: '66.67' };
  expect(await getProfileReviewPercentage(null, 7)).toEqual(counted);
  expect(await getProfileReviewPercentage(null, 9)).toMatchObject({ totalVotes: 0, percentage: '0.00' });
  answerWith(() => ({ status: 500 }));
  expect(await getProfileReviewPercentage(null, 7)).toBeNull();
});

test('texts and numbers as a trade shows them', () => {
  expect(['online', 'Éa', '', null].map(capitalizeFirstLetter)).toEqual(['Online', 'Éa', '', '']);
  expect(formatNumber(1234.5)).toBe('1,234.50');
});
