/*
 * Checks that prepareApp always lets the app start, whichever of the services tried here fails or
 * never answers, and what it does about updates, notifications and the install event. The services
 * are mocks that answer at once unless a case overrides one call. Time is faked, so limits of
 * several seconds pass without waiting. The stores for tokens, user data and event marks are
 * filled beforehand, as a signed-in person would have them.
 */
import { loadAsync } from 'expo-font';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { pause } from '@/core/flow/pause';
import { attribution } from '@/platform/attribution';
import { plainStore } from '@/platform/plainStore';
import { push } from '@/platform/push';
import { updates } from '@/platform/updates';
import { prepareApp } from './prepare';

jest.mock('expo-font', () => ({ loadAsync: jest.fn(async () => undefined) }));
jest.mock('@/platform/device', () => ({
  isPhysicalDevice: true,
  // This ID ends up in the key of the install mark, so it must match the key that beforeEach
  // removes.
  deviceFacts: () => ({ androidId: 'device-1', buildId: null, internalBuildId: null, model: 'Phone' }),
}));
jest.mock('@/platform/updates', () => ({
  updates: { fetch: jest.fn(async () => false), reload: jest.fn() },
}));
jest.mock('@/platform/push', () => ({
  push: {
    setPresentation: jest.fn(async () => undefined),
    isAllowed: jest.fn(async () => true),
    askPermission: jest.fn(async () => true),
    getToken: jest.fn(async () => undefined),
    unregister: jest.fn(async () => undefined),
    listen: () => () => undefined,
  },
}));
jest.mock('@/platform/attribution', () => ({
  attribution: { start: jest.fn(), event: jest.fn(), eventWithArgs: jest.fn() },
}));

/**
 * Stands for a service that hangs, while fail stands for one that rejects. A hang can be got past
 * only by a time limit, a rejection at once.
 */
const never = () => new Promise<never>(() => undefined);
const fail = async () => {
  throw new Error('down');
};

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // Without this, the mark left by an earlier case would keep the install event from being sent
  // again, and the counts of 1 would fail.
  await plainStore.remove('@SingularEvent_app_installed_device-1');
  await TokenStorage.saveTokens({ accessToken: 'a', client: 'c', uid: 'u', tokenType: 'Bearer' });
  await plainStore.set('user_data', '{"id":7}');
  for (const level of ['log', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
});
afterEach(() => jest.useRealTimers());

// After the arrangement come the milliseconds until the app must be ready and the number of
// install events sent by then. A hanging push costs 5000 ms and the event has not gone out,
// whereas a failing one costs nothing and the event is sent.
test.each([
  ['everything answers', () => undefined, 0, 1],
  [
    'the update service never answers',
    () => jest.mocked(updates.fetch).mockImplementationOnce(never),
    5000,
    1,
  ],
  ['the update service fails', () => jest.mocked(updates.fetch).mockImplementationOnce(fail), 0, 1],
  ['the fonts fail', () => jest.mocked(loadAsync).mockImplementationOnce(fail), 0, 0],
  ['the fonts never come', () => jest.mocked(loadAsync).mockImplementationOnce(never), 5000, 0],
  ['push never answers', () => jest.mocked(push.getToken).mockImplementationOnce(never), 5000, 0],
  ['push fails', () => jest.mocked(push.isAllowed).mockImplementationOnce(fail), 0, 1],
  [
    'the attribution SDK fails',
    () =>
      jest.mocked(attribution.start).mockImplementationOnce(() => {
        throw new Error('down');
      }),
    0,
    0,
  ],
  [
    'nothing answers',
    () => {
      // Both waits count in full, 5000 + 5000 = 10,000 ms, because push begins only after the
      // update check has been given up.
      jest.mocked(updates.fetch).mockImplementationOnce(never);
      jest.mocked(push.getToken).mockImplementationOnce(never);
    },
    10_000,
    0,
  ],
])('the app becomes ready when %s', async (_name, arrange, waitMs, installEvents) => {
  arrange();
  const ready = jest.fn();
  void prepareApp().then(ready);
  await jest.advanceTimersByTimeAsync(waitMs);
  expect(ready).toHaveBeenCalledTimes(1);
  expect(attribution.eventWithArgs).toHaveBeenCalledTimes(installEvents);
});

// The limit of 5000 ms lies between the two cases. After 6000 ms the fetch still answers true, but
// the app has moved on, and a reload would throw the person out of a running app.
test.each([
  ['4 s restarts the app', 4000, 1],
  ['6 s waits for the next start', 6000, 0],
])('an update that takes %s', async (_outcome, takesMs, reloads) => {
  jest.mocked(updates.fetch).mockImplementationOnce(async () => {
    await pause(takesMs);
    return true;
  });
  void prepareApp();
  await jest.advanceTimersByTimeAsync(takesMs);
  expect(updates.reload).toHaveBeenCalledTimes(reloads);
});

// Each arrangement undoes one part of the signed-in state from beforeEach: the tokens, or the user
// data without a pending second factor. Either way the device must also be unregistered, and not
// merely left without a new token.
test.each([
  ['nobody', () => TokenStorage.clearTokens()],
  [
    'somebody without the second factor',
    () => plainStore.set('user_data', '{"id":7,"otp_required_for_login":true}'),
  ],
])('a start with %s registers for no notifications', async (_name, arrange) => {
  await arrange();
  await prepareApp();
  expect(push.getToken).not.toHaveBeenCalled();
  expect(push.unregister).toHaveBeenCalled();
});

test('the install is reported once, however often the app starts', async () => {
  // No timers need advancing here, since the mocks answer at once. The second start finds the mark
  // written by the first, so the count stays at 1.
  await prepareApp();
  await prepareApp();
  expect(attribution.eventWithArgs).toHaveBeenCalledTimes(1);
  expect(attribution.eventWithArgs).toHaveBeenCalledWith(
    'app_installed',
    expect.objectContaining({ device_id: 'device-1', first_launch: true }),
  );
});
