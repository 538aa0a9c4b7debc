/*
 * Sends the same faked answer through both clients, `p2pRepository` and `p2pApi`, and checks that
 * their failures read alike: the server's own text, the message shown, and whether the change may
 * have been carried out after all.
 */
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { failureText, serverErrorText } from './failureText';
import { p2pApi } from './p2pApi';
import p2pRepository from './P2PRepository';

const FALLBACK = 'Something went wrong. Please try again.';

// A missing last column means that the request was surely not carried out. That holds for a 422
// and for a 200 that lists errors, but not for a 5xx or an unreadable page, even when the 500
// brings words such as "Paused".
test.each<[Answer, string | undefined, string, boolean?]>([
  [{ status: 422, body: { errors: [{ error: 'Too late' }] } }, 'Too late', 'Too late'],
  [{ status: 422, body: { errors: { data: { errors: [{ error: 'Inner' }] } } } }, 'Inner', 'Inner'],
  [{ status: 422, body: { message: 'Only words' } }, undefined, 'Only words'],
  [{ body: { errors: [{ error: 'Limit reached' }] } }, 'Limit reached', 'Limit reached'],
  [{ body: { error: 'Busy' } }, undefined, 'Busy'],
  [{ status: 500, body: { errors: [{ error: 'Paused' }] } }, 'Paused', 'Paused', true],
  [{ status: 500, body: '<html>' }, undefined, FALLBACK, true],
  [{ body: '<html>' }, undefined, FALLBACK, true],
  [{ status: 504, body: { message: 'No answer' } }, undefined, 'No answer', true],
  [{ status: 422, body: { errors: [null] } }, undefined, FALLBACK],
])('%j reads %s and %s', async (answer, told, shown, isUnknown = false) => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  answerWith(() => answer);
  // Each rejection becomes a value, so `Promise.all` waits for both clients instead of stopping at
  // the first failure.
  const failures = [p2pRepository.updateTradeStatus('t1', 'paid'), p2pApi.paidTrade('t1')].map((request) =>
    request.then(
      () => undefined,
      (failure: unknown) => failure,
    ),
  );
  for (const failure of await Promise.all(failures)) {
    expect(serverErrorText(failure)).toBe(told);
    expect(failureText(failure)).toBe(shown);
    expect(mayBeCarriedOut(failure)).toBe(isUnknown);
  }
});
