/*
 * Rejects `send` in different ways and checks what `sendOnce` makes of it: how long it looks, when
 * it tells of the search, and what it ends with. The timed tests run on Jest's fake clock, so a
 * search of `ARRIVES_WITHIN_MS` passes at once, and the async advance lets promises settle between
 * timers. The cases without timers check the sorting of failures and `findNew` by themselves.
 */
import { noAnswer } from '@/core/data/read';
import { HttpFailure, NO_CONNECTION } from '@/core/http/HttpFailure';
import { ARRIVES_WITHIN_MS } from './lateArrival';
import { pause } from './pause';
import { mayBeCarriedOut } from './pendingFailure';
import { answerOrSearch, findNew, SEARCHING, sendOnce } from './sendOnce';
import { ACCEPTED } from './settling';

// `sendOnce` asks this before it sends and before each look; the answer here is that the same
// person is still signed in.
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

const answeredWith = (status: number, message = '') =>
  new HttpFailure(message, { response: { status, statusText: '', headers: {}, data: {} } });
const silence = new HttpFailure('', { code: 'ECONNABORTED' });
/**
 * Its code is in none of the lists of `pendingFailure`; the word "network" in the message makes it
 * pending. `offline` has the same words, but its code says that it never left, which is tested
 * first.
 */
const cut = new HttpFailure('Please check your network connection.', { code: 'ERR_NETWORK' });
const offline = new HttpFailure('Please check your network connection.', { code: NO_CONNECTION });

// The third value is the result for an order with a code, and equals the second where it is left
// out. Only the 403 about a used code differs.
test.each([
  [silence, true],
  [noAnswer(), true],
  [answeredWith(500, 'Your balance is too low'), true],
  [answeredWith(200, 'This card is frozen'), false],
  [answeredWith(409, 'This store is frozen'), false],
  [answeredWith(403, 'This code has already been used'), false, true],
])('after %j it may have been carried out: %s', (failure, mayBe, withCode = mayBe) => {
  expect(mayBeCarriedOut(failure)).toBe(mayBe);
  expect(mayBeCarriedOut(failure, { withCode: true })).toBe(withCode);
});

describe('what got no answer', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  /** Sends something that arrives so many milliseconds after it has failed, if ever. */
  const outcomeAfter = async (failure: Error, arrivesMs: number, isSecondCopy?: () => boolean) => {
    const start = Date.now();
    // By the fake clock, the thing is there from `arrivesMs` on; `Infinity` means never.
    const find = async () => (Date.now() - start >= arrivesMs ? 'found' : undefined);
    const settled = sendOnce({ send: () => Promise.reject(failure), find, isSecondCopy }).then(
      (found) => [found, Date.now() - start],
      (thrown: unknown) => [thrown, Date.now() - start],
    );
    await jest.advanceTimersByTimeAsync(2 * ARRIVES_WITHIN_MS);
    return settled;
  };

  // What arrives at 4000 is missed by the looks at 0 and 2000 and found by the one at 5000. After
  // a 500 that look is also the last.
  test.each([
    ['is found as soon as it is there', silence, 4000, ['found', 5000]],
    ['may be asked for again once it can no longer arrive', silence, Infinity, [silence, ARRIVES_WITHIN_MS]],
    ['is not looked for after a refusal', answeredWith(422), 0, [answeredWith(422), 0]],
    ['is there soon or never when the server failed', answeredWith(500), Infinity, [answeredWith(500), 5000]],
  ])('%s', async (_rule, failure, arrivesMs, outcome) => {
    expect(await outcomeAfter(failure, arrivesMs)).toEqual(outcome);
  });

  // All three end with the server's words. Only a look that worked and found nothing, without a
  // code, turns the 500 into `notDone`; a look that failed proves nothing.
  test.each<[string, () => Promise<undefined>, boolean, boolean?]>([
    ['has failed where a look shows that it is not there', async () => undefined, false],
    ['may be there where nobody can tell', () => Promise.reject(cut), true],
    ['may be listed later where a code confirms it', async () => undefined, true, true],
  ])('of a server in trouble: %s', async (_rule, find, mayBe, withCode = false) => {
    const trouble = answeredWith(500, 'Your balance is too low');
    const thrown: Promise<unknown> = sendOnce<unknown>({
      send: () => Promise.reject(trouble),
      find,
      withCode,
    }).catch((failure) => failure);
    await jest.advanceTimersByTimeAsync(5000);
    expect(await thrown).toMatchObject({ message: trouble.message });
    expect(mayBeCarriedOut(await thrown)).toBe(mayBe);
  });

  test('or whose second copy was refused, is looked for once', async () => {
    const refusal = answeredWith(422);
    expect(await outcomeAfter(refusal, 0, () => true)).toEqual(['found', 0]);
    // A refusal without `firstSentAt` gives `looksUntil` an end long past, which leaves a single
    // look at 0. What comes at 1000 is therefore missed, and the refusal is thrown at once.
    expect(await outcomeAfter(refusal, 1000, () => true)).toEqual([refusal, 0]);
  });

  test.each([3, -3])('is looked for as long when the phone’s clock jumps by %s hours', async (hours) => {
    const find = jest.fn(async () => undefined);
    const end = jest.fn();
    void sendOnce<string>({ send: () => Promise.reject(silence), find }).catch(end);
    await jest.advanceTimersByTimeAsync(3000);
    // Moves the date but neither the timers nor `performance.now()`, by which `findArrived`
    // measures.
    jest.setSystemTime(Date.now() + hours * 3_600_000);
    await jest.advanceTimersByTimeAsync(ARRIVES_WITHIN_MS - 4000);
    // 3000 + 26,000 = 29,000 ms have passed: the looks at 0, 2000, 5000, 10,000, 15,000 and 22,000
    // are done, and the one at 30,000 is still to come.
    expect([find.mock.calls.length, end.mock.calls.length]).toEqual([6, 0]);
    await jest.advanceTimersByTimeAsync(2000);
    expect([find.mock.calls.length, end.mock.calls.length]).toEqual([7, 1]);
  });

  test('keeps nobody waiting for one slow look after the other', async () => {
    const find = jest.fn(() => pause(30_000).then(() => undefined));
    const end = jest.fn();
    void sendOnce<string>({ send: () => Promise.reject(silence), find }).catch(end);
    await jest.advanceTimersByTimeAsync(61_000);
    // The first look ends at 30,000, when all but the last of the others are skipped as overdue.
    // The last one starts then and ends at 60,000.
    expect([find.mock.calls.length, end.mock.calls.length]).toEqual([2, 1]);
  });

  // `told` lists the moments at which `onSearch` is called: at most once, however many looks fail.
  // A look that never ends leaves it to the timer of `FIRST_LOOK_MS`.
  test.each([
    ['never where a first look finds it', async () => 'found', []],
    ['after a first look in vain', async () => undefined, [0]],
    ['soon where that look gets no answer itself', () => new Promise<undefined>(() => {}), [3000]],
    ['never where there is no connection', () => Promise.reject(offline), [], offline],
    ['soon where the connection was cut', () => Promise.reject(cut), [0], cut],
  ])('takes longer than usual: %s', async (_rule, find, told, failure = silence) => {
    const start = Date.now();
    const times: number[] = [];
    const onSearch = () => times.push(Date.now() - start);
    void sendOnce<string>({ send: () => Promise.reject(failure), find, onSearch }).catch(() => undefined);
    await jest.advanceTimersByTimeAsync(2 * ARRIVES_WITHIN_MS);
    expect(times).toEqual(told);
  });
});

// Two askers share one order. The 500 makes both wait for the result, so they get its words and
// not `SEARCHING`.
test.each<[string, Error, unknown, number]>([
  ['without an answer is looked for, and missed once', silence, [SEARCHING, SEARCHING], 1],
  ['that was accepted is never told as missing', ACCEPTED, [SEARCHING, SEARCHING], 0],
  ['that a server in trouble has not made has failed', answeredWith(500, 'No'), ['No', 'No'], 0],
])('an order %s', async (_rule, failure, outcomes, times) => {
  jest.useFakeTimers();
  const onMissing = jest.fn();
  let onSearch = (_failure: unknown): unknown => undefined;
  const send = () => Promise.reject(failure);
  const sent = sendOnce<string>({ send, find: async () => undefined, onSearch: (told) => onSearch(told) });
  const ask = () =>
    answerOrSearch((tell) => {
      // Adds this asker's `tell` to those before it. `sendOnce` has already been called, but looks
      // `onSearch` up only when it needs it, so both are heard.
      onSearch = ((before) => (told) => [before(told), tell(told)])(onSearch);
      return sent;
    }, onMissing).catch(({ message }: Error) => message);
  // Both get the same failure object, by which `answerOrSearch` knows that its loss has been told.
  const asked = [ask(), ask()];
  await jest.advanceTimersByTimeAsync(ARRIVES_WITHIN_MS);
  expect([await Promise.all(asked), onMissing.mock.calls.length]).toEqual([outcomes, times]);
  jest.useRealTimers();
});

test('only what has come since counts as found', () => {
  const rows = [
    { id: 1, sum: 5 },
    { id: 2, sum: 7 },
    { id: 3, sum: 5 },
  ];
  const isFive = ({ sum }: { sum: number }) => sum === 5;
  // Row 1 was there before, although its id is a number here and a string there; row 2 has another
  // sum.
  expect(findNew(rows, [{ id: '1' }], isFive)).toBe(rows[2]);
  expect(() => findNew(rows, undefined, isFive)).toThrow();
});
