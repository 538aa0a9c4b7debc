/*
 * Checks how the repository reads odd answers and what it sends, with a back end that answers from
 * a variable which the test changes between calls.
 */
import { answerWith } from '@/core/testing/backEnd';
import repository from './ReferralsRepository';

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});

test('pages are read whatever their fields came as, and a page that is none is a failure', async () => {
  let body: unknown = {
    data: {
      referrals: [null, { id: 5, possible_reward_raw: null }],
      total_count: '12',
      total_paid_reward: 'x',
      extra: 1,
    },
  };
  // The body is read at the time of the request, so the assignment further down changes the second
  // answer.
  const sent = answerWith(() => ({ body }));
  expect(await repository.getActivities('7', 3, 'paid')).toMatchObject({
    referrals: [{ id: '5', possible_reward_raw: null }],
    total_count: 12,
    page: 3,
    total_paid_reward: 0,
    kyc_complete: false,
    extra: 1,
  });
  expect(sent[0]).toMatchObject({ path: '/referrals/activities?page=3&status=paid' });
  expect(sent[0]!.headers['x-user-id']).toBe('7');
  body = '<html>';
  await expect(repository.getActivities('7', 1)).rejects.toMatchObject({ message: '' });
  expect(sent[1]!.path).toBe('/referrals/activities?page=1');
});

test('only a clear answer changes what rewards are paid in', async () => {
  // Only the exact text 'local' counts, so the capitals read as 'usd'; a missing answer to the
  // change leaves the preference that was sent.
  let answer: unknown = 'LOCAL';
  const sent = answerWith(() => ({ body: { data: { payout_preference: answer } } }));
  expect(await repository.getPayoutPreference('7')).toBe('usd');
  answer = undefined;
  expect(await repository.setPayoutPreference('7', 'local')).toBe('local');
  expect(sent[1]).toMatchObject({ method: 'PUT', body: { payout_preference: 'local' } });
});
