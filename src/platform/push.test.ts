/*
 * Checks with fake timers that `getToken` waits for the old token's end while a retry can help,
 * and not otherwise. Both tests share one `push` module and its state.
 */
import * as Notifications from 'expo-notifications';
import { push } from './push';

let mockIds = 0;
jest.mock('./randomId', () => ({ randomId: () => `id-${++mockIds}` }));

test('a token that could not be ended is ended later, before the next person gets another one', async () => {
  jest.useFakeTimers();
  const end = jest.mocked(Notifications.unregisterForNotificationsAsync);
  const ask = jest.mocked(Notifications.getExpoPushTokenAsync);
  await push.getToken();
  // Tries come at 0, 10 and 20 seconds: two have failed by second 15, and the third lets the next
  // token through.
  end.mockRejectedValueOnce(new Error('offline')).mockRejectedValueOnce(new Error('offline'));
  await push.unregister();
  const next = push.getToken();
  await jest.advanceTimersByTimeAsync(15_000);
  expect(end).toHaveBeenCalledTimes(2);
  expect(ask).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(5_000);
  expect(end).toHaveBeenCalledTimes(3);
  expect(await next).toBe('push-token');
  // Only the second request carries an id, the one that `unregister` made.
  expect(ask.mock.calls.map(([options]) => options?.deviceId)).toEqual([undefined, 'id-1']);
});

test('a build without a push service has no token to end, and keeps nobody waiting', async () => {
  jest.useFakeTimers();
  const missing = Object.assign(new Error('No Firebase'), { code: 'E_REGISTRATION_FAILED' });
  // Calls of the test above are cleared, and every try fails, so a retry within the minute would
  // raise the count.
  const end = jest
    .mocked(Notifications.unregisterForNotificationsAsync)
    .mockClear()
    .mockRejectedValue(missing);
  jest.mocked(Notifications.getExpoPushTokenAsync).mockRejectedValueOnce(missing);
  await push.unregister();
  await expect(push.getToken()).rejects.toThrow('No Firebase');
  await jest.advanceTimersByTimeAsync(60_000);
  expect(end).toHaveBeenCalledTimes(1);
});
