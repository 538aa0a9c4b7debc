/*
 * Runs one check over three answers of the back end to a request about a USDC order. The flag
 * beside each answer tells whether a failed state is expected, or undefined in its place.
 */
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { usdcOrders } from './usdcOrders';

const ORDER = { vanityName: 'Agent-Zoe', start: { checkoutId: 'c' } };

test.each<[Answer, boolean]>([
  [{ status: 404, body: { message: 'Unknown checkout' } }, true],
  [{ status: 404, body: '<html>' }, false],
  [{ status: 401, body: { message: 'Your session has expired' } }, false],
])('after %j it is known that the order has ended: %s', async (answer, isKnown) => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  answerWith(() => answer);
  const state = await usdcOrders.readState('7', ORDER).catch(() => undefined);
  expect(state).toEqual(isKnown ? { status: 'failed' } : undefined);
});
