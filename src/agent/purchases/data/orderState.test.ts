/*
 * Checks when readOrderState may call an order failed: a 404 with the server's own words does so,
 * while a 404 with a bare page, or a 401, must reject.
 */
import { type Answer, answerWith } from '@/core/testing/backEnd';
import { readOrderState } from './orderState';

test.each<[Answer, boolean]>([
  [{ status: 404, body: { message: 'Unknown checkout' } }, true],
  [{ status: 404, body: '<html>' }, false],
  [{ status: 401, body: { message: 'Your session has expired' } }, false],
])('after %j it is known that the order has ended: %s', async (answer, isKnown) => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  answerWith(() => answer);
  // A rejection leaves no state, hence the undefined outcome.
  const state = await readOrderState('7', 'c').catch(() => undefined);
  expect(state?.outcome).toBe(isKnown ? 'failed' : undefined);
});
