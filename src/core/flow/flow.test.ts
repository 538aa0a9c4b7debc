/*
 * Checks the small tools that keep an order from going out twice or being misjudged: locks and
 * shared runs, answers that are out of date, a countdown, and the reading of failures and answers.
 * The cases stand alone; those with calls that overlap hold back the `await` on purpose, and the
 * two tables list input beside verdict.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { NO_CONNECTION, NOT_SENT } from '@/core/http/HttpFailure';
import { useSecondsUntil } from './countdown';
import { createLatestOnly } from './latestOnly';
import { createOneAtATime } from './oneAtATime';
import { isPendingFailure } from './pendingFailure';
import { outcomeOf } from './settling';
import { shared } from './shared';

test('a second call in the same frame does nothing; the next one after a failure does', async () => {
  const runOnce = createOneAtATime();
  const send = jest.fn(async () => {
    throw new Error('refused');
  });
  // Not awaited, so that the second call meets one that is still running; it resolves to undefined
  // without calling `send`. Of three calls two reach `send`.
  const first = runOnce(send);
  expect(await runOnce(send)).toBeUndefined();
  await expect(first).rejects.toThrow('refused');
  await expect(runOnce(send)).rejects.toThrow('refused');
  expect(send).toHaveBeenCalledTimes(2);
});

test('what is shared runs once for all who ask meanwhile, and anew after its end, also after a failure', async () => {
  const run = jest.fn(async (route: string) => {
    if (route === 'lost') throw new Error(route);
    return route;
  });
  const leave = shared(run);
  // The second call joins the run for `lost` and gets its failure, although it asked for `first`:
  // while a run lasts, the arguments of those who join count for nothing. Five calls in this test
  // make three runs.
  const lost = [leave('lost'), leave('first')].map((end) => end.catch((failure: Error) => failure.message));
  expect(await Promise.all(lost)).toEqual(['lost', 'lost']);
  expect(await Promise.all([leave('first'), leave('second')])).toEqual(['first', 'first']);
  expect(await leave('second')).toBe('second');
  expect(run).toHaveBeenCalledTimes(3);
});

test('an answer counts until the next question, or until it is dropped', () => {
  const latest = createLatestOnly();
  const first = latest.start();
  expect(first()).toBe(true);
  const second = latest.start();
  expect([first(), second()]).toEqual([false, true]);
  latest.drop();
  expect(second()).toBe(false);
});

test('a countdown is right again after the app was in the background', () => {
  jest.useFakeTimers();
  let change: (state: string) => void = () => undefined;
  // Keeps the listener of the hook, so that the test can play the app's return to the foreground.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    change = listener as typeof change;
    return { remove: () => undefined } as never;
  });
  const end = Date.now() + 300_000;
  const { result } = renderHook(() => useSecondsUntil(end));
  expect(result.current).toBe(300);
  act(() => jest.advanceTimersByTime(2000));
  expect(result.current).toBe(298);
  // Moves the clock without firing the interval, as when timers sleep in the background. The
  // listener alone brings the count from 298 to 10, and 5 seconds past the end it stays at 0.
  jest.setSystemTime(end - 10_000);
  act(() => change('active'));
  expect(result.current).toBe(10);
  jest.setSystemTime(end + 5000);
  act(() => change('active'));
  expect(result.current).toBe(0);
  jest.useRealTimers();
});

// A status outweighs the text, so 500 with the message `network` is a known outcome. The code of
// the `original` outweighs the outer one: what was not sent is not pending, even under
// `NETWORK_ERROR`.
test.each([
  [{ status: 504 }, true],
  [{ status: 502, message: 'x' }, true],
  [{ status: 500, message: 'network' }, false],
  [{ status: 400 }, false],
  [{ code: 'NETWORK_ERROR', message: 'No answer' }, true],
  [{ code: 'X', original: { code: 'ECONNABORTED' } }, true],
  [{ message: 'Network Error' }, true],
  [{ code: 'NETWORK_ERROR', original: { code: NOT_SENT } }, false],
  [{ code: 'NETWORK_ERROR', original: { code: NO_CONNECTION } }, false],
  [new Error('Wrong amount'), false],
  [undefined, false],
])('the outcome after %j is unknown: %s', (failure, unknown) => {
  expect(isPendingFailure(failure)).toBe(unknown);
});

// A status goes before a transaction id: `Processing` with an id is pending, while an id alone
// means done. Case and outer blanks do not matter, and an answer that is a page of HTML or a bare
// number leaves the money pending.
test.each([
  [{ status: 'SUCCESS' }, 'done'],
  [{ transactionId: '0.0.1@2' }, 'done'],
  [{ status: 'Processing', transactionId: 'x' }, 'pending'],
  [{ status: 'failed', transactionId: 'x' }, 'failed'],
  [{ status: ' Failed ' }, 'failed'],
  [{ status: 'Cancelled' }, 'failed'],
  [{ status: 'initiated', transactionId: 'x' }, 'pending'],
  [{ status: 400 }, 'failed'],
  [{ status: 'PROCESSED', transactionId: 'x' }, 'done'],
  [{ status: 'INSUFFICIENT_BALANCE' }, 'pending'],
  [{ status: null, transactionId: '' }, 'pending'],
  [undefined, 'pending'],
  ['<!doctype html>', 'pending'],
  [7, 'pending'],
])('the answer %j leaves money %s', (answer, outcome) => expect(outcomeOf(answer)).toBe(outcome));
