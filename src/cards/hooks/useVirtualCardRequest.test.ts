/*
 * Runs the hook on fake timers against a faked back end, to check how long it searches for an
 * application and which one it shows. Each test sets `requests` and `readTakesMs`, opens the hook,
 * and then moves the clock with `pass`, which also lets waiting promises go on.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith } from '@/core/testing/backEnd';
import { useVirtualCardRequest } from './useVirtualCardRequest';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // A plain effect needs no navigator around the hook; mounting counts as the visit that starts
  // the first read.
  useFocusEffect: (run: () => void) => jest.requireActual('react').useEffect(run, [run]),
}));

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const refused = { id: 1, card_type: 'virtual', status: 'error' };

let requests: object[];
let readTakesMs: number;
let comeBack: () => void;

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, hear) => {
    comeBack = () => hear('active');
    return { remove: () => undefined } as never;
  });
  requests = [refused];
  readTakesMs = 100;
  answerWith(async () => {
    // An answer carries the list as it was when asked for, so a change made during a slow read
    // shows only in the next one.
    const body = requests;
    await new Promise((resolve) => setTimeout(resolve, readTakesMs));
    return { body };
  });
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

const open = async () => {
  const { result } = renderHook(useVirtualCardRequest);
  // The first read must be over, because `expectRequest` and `forgetRequest` both work from the
  // application found so far.
  await pass(readTakesMs);
  return result;
};

test.each([
  ['the first', []],
  ['another after one that failed', [refused]],
])('an application whose answer was lost is looked for on a slow line too: %s', async (_which, before) => {
  requests = before;
  const status = await open();
  act(() => status.current.forgetRequest());
  readTakesMs = 6000;
  act(() => {
    status.current.expectRequest();
    void status.current.checkAnew();
  });
  // One read has ended, at 6 seconds, and it brought the old list, so the search must still be
  // going on.
  await pass(8000);
  expect(status.current.isLoading).toBe(true);
  requests = [{ id: 2, card_type: 'virtual', status: 'needs_verification' }, ...before];
  // This leaves time for a read that began with the old list to end and for another 6-second read
  // after it.
  await pass(16_000);
  expect(status.current).toMatchObject({ isLoading: false, request: { id: 2 } });
});

test('the search ends, and then one may apply again', async () => {
  requests = [];
  const status = await open();
  act(() => {
    status.current.expectRequest();
    void status.current.checkAnew();
  });
  // An empty list equals the noted `null`, so no answer ends this search; only its time limit
  // does, between 29 and 36 seconds.
  await pass(29_000);
  expect(status.current.isLoading).toBe(true);
  await pass(7000);
  expect(status.current).toMatchObject({ isLoading: false, request: null });
});

test('an application that gave way does not come back with the app', async () => {
  const status = await open();
  expect(status.current.request).toMatchObject(refused);
  act(() => status.current.forgetRequest());
  // Coming back reads the same refused application again, but it stays hidden because it still
  // matches the one given up.
  act(() => comeBack());
  await pass(1000);
  expect(status.current.request).toBeNull();
  // An explicit check clears what was given up, so the same application shows again.
  act(() => void status.current.checkApplicationStatus());
  await pass(1000);
  expect(status.current.request).toMatchObject(refused);
});
