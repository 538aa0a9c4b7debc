/*
 * Drives the session timer by hand: fake timers let half an hour pass at once, and a captured
 * listener plays the app's changes of state. Each test starts its own manager with a counted
 * logout, then moves the timers, or the clock alone, and looks at the count.
 */
import { AppState } from 'react-native';
import { SessionManager } from './sessionManager';

const HALF_HOUR = 1_800_000;

const begin = () => {
  let change: (state: string) => void = () => undefined;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    change = listener as typeof change;
    return { remove: () => undefined } as never;
  });
  const manager = new SessionManager();
  const logout = jest.fn();
  manager.start(logout);
  return { manager, logout, change: (state: string) => change(state) };
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
});
afterEach(() => jest.useRealTimers());

test('activity counts once a second and restarts the half hour', () => {
  const { manager, logout } = begin();
  // Activity at 999 ms is under the one-second limit, so the timer set at 0 stays: 999 + 1,799,000
  // is 1,799,999, one millisecond short of the sign-out.
  jest.advanceTimersByTime(999);
  manager.registerActivity();
  jest.advanceTimersByTime(HALF_HOUR - 1000);
  expect(logout).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(logout).toHaveBeenCalledTimes(1);

  manager.start(logout);
  jest.advanceTimersByTime(1000);
  manager.registerActivity();
  jest.advanceTimersByTime(HALF_HOUR - 1);
  expect(logout).toHaveBeenCalledTimes(1);
});

// The limit itself is still allowed; one millisecond more ends the session.
test.each([
  [HALF_HOUR, 0],
  [HALF_HOUR + 1, 1],
])('back after %d ms in the background: %d sign-outs', (away, times) => {
  const { logout, change } = begin();
  change('background');
  // A phone stops the timers of an app in the background; only the clock goes on.
  jest.setSystemTime(Date.now() + away);
  change('active');
  expect(logout).toHaveBeenCalledTimes(times);
});

test('a stopped session is never ended again', () => {
  const { manager, logout, change } = begin();
  change('background');
  manager.stop();
  manager.registerActivity();
  jest.setSystemTime(Date.now() + HALF_HOUR * 2);
  change('active');
  jest.advanceTimersByTime(HALF_HOUR * 2);
  expect(logout).not.toHaveBeenCalled();
});
