/*
 * Checks the client against a fake back end that records what was sent: which addresses get the
 * session headers, and what becomes of a body that is a string.
 */
import { TokenStorage } from '@/core/auth/tokenStorage';
import { API_URL } from '@/core/config/appConfig';
import { answerWith } from '@/core/testing/backEnd';
import { legacyApiClient } from './legacyApiClient';

test('the session goes to the main back end alone, whatever link an answer holds', async () => {
  await TokenStorage.saveTokens({ accessToken: 'a', client: 'c', uid: 'u', tokenType: 'Bearer' });
  const sent = answerWith(() => ({ body: { data: 1 } }));
  const answer = await legacyApiClient.get('/v1/users/settings');
  await legacyApiClient.get(`${new URL(API_URL).origin}/files/1.pdf`);
  await legacyApiClient.get('https://elsewhere.test/1.pdf');
  expect(answer.data).toEqual({ data: 1 });
  // The path and the first absolute URL share the origin of `API_URL`, so both carry 'a'. The
  // third has another origin and goes out without the header.
  expect(sent.map(({ headers }) => headers['access-token'])).toEqual(['a', 'a', undefined]);
});

test('a body that is JSON text already is sent as it stands', async () => {
  const sent = answerWith(() => ({}));
  await legacyApiClient.post('/v1/two_factor/verify', '{"two_fa":{"code":"123456"}}');
  expect(sent[0]?.body).toEqual({ two_fa: { code: '123456' } });
});
