/*
 * Sends made-up server answers through the real userApi call and checks the text that a person
 * reads for the failure that comes out. The way from answer to error is thus tested together with
 * the choice of words.
 */
import { userApi } from '@/core/data/userApi';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { codeFailureText } from './codeFailure';

/**
 * Expected for both a 200 and a 429: the server's own sentence is shown whenever the status does
 * not stand for a wrong code.
 */
const wait = 'Too many tries, wait ten minutes.';

test.each<[string, Answer, string]>([
  [
    'a wrong code',
    { status: 422, body: { error: 'Invalid OTP code' } },
    'The code you entered is incorrect.',
  ],
  [
    'one that comes with a 401',
    { status: 401, body: { error: 'invalid_otp' } },
    'The code you entered is incorrect.',
  ],
  ['a refusal with a 200', { body: { success: false, message: wait } }, wait],
  ['a refusal', { status: 429, body: { error: wait } }, wait],
  ["a proxy's page", { body: '<html></html>' }, 'We got no answer.'],
  ['a server in trouble', { status: 502, body: { error: 'Bad gateway' } }, 'We got no answer.'],
  ['a dead connection', { lost: 'network' }, 'We got no answer.'],
])('%s reads as what it is', async (_name, answer, text) => {
  jest.spyOn(console, 'error').mockImplementation();
  answerWith(() => answer);
  const failure: unknown = await userApi.verifyTwoFactor('123456').catch((thrown: unknown) => thrown);
  // Only a part is compared, as the full texts go on with advice on what to do next.
  expect(codeFailureText(failure)).toContain(text);
});
