/*
 * Drives the hook through connect and disconnect with fake timers, a login that the test answers
 * by hand and a captured app state listener, so that a late answer can be placed at an exact
 * moment.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { snapKit } from '../data/snapKit';
import { useSnapchat } from './useSnapchat';

const USER = { externalId: '1', displayName: 'rosa' };

let answerLogin: (login: { accessToken: string }) => void;
let setAppState: (state: 'active' | 'background') => void;

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  // The promise stays pending until a test calls the resolve function kept in `answerLogin`.
  jest.spyOn(snapKit, 'login').mockImplementation(() => new Promise((resolve) => (answerLogin = resolve)));
  jest.spyOn(snapKit, 'fetchUserData').mockResolvedValue(USER);
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    setAppState = listener;
    return { remove: () => undefined } as never;
  });
});

test('a login may take its time in Snapchat, and is given up when it stays out after that', async () => {
  const { result } = renderHook(useSnapchat);
  act(() => result.current.connect());
  setAppState('background');
  // A minute in the background doesn't end the login. It is given up within the ten seconds that
  // follow the return to the app.
  await wait(60_000);
  expect(result.current.running).toBe('connect');
  setAppState('active');
  await wait(10_000);
  expect(result.current).toMatchObject({
    running: undefined,
    banner: { tone: 'error', text: "Snapchat hasn't answered. Try again." },
  });

  // The answer to the login comes after all.
  answerLogin({ accessToken: 'token' });
  // Advancing by 0 ms leaves the clock where it is, but lets the waiting promise callbacks run
  // inside `act`.
  await wait(0);
  expect(result.current).toMatchObject({ user: USER, banner: undefined });
});

test('an answer after the person has disconnected links nobody', async () => {
  const { result } = renderHook(useSnapchat);
  act(() => result.current.connect());
  await wait(10_000);
  act(() => result.current.disconnect());
  answerLogin({ accessToken: 'token' });
  await wait(0);
  expect(result.current.user).toBeUndefined();
});
