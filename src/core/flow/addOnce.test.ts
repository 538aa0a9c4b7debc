/*
 * Runs `addOnce` against a small back end in memory, with the clock held by Jest, to pin down what
 * a person is told and how many orders go out when an answer is missing. Each case sets switches
 * on the back end's `state`, starts additions through `begin` or `add`, moves the time on, and
 * compares the outcomes with `state.sent`. Outcomes are reduced to plain text: `bill 2` for a
 * record, `unknown` where the order may have been carried out, else the failure's message. Between
 * tries the memory of an unanswered order lies in `plainStore`, which some cases read or rewrite
 * themselves.
 */
import { queryClient } from '@/core/data/queryClient';
import { HttpFailure } from '@/core/http/HttpFailure';
import { plainStore } from '@/platform/plainStore';
import { addOnce } from './addOnce';
import { mayBeCarriedOut } from './pendingFailure';

/**
 * Jest lifts `jest.mock` above the imports, and lets its factory use outer variables only when
 * their names begin with `mock`.
 */
let mockPerson = 'Ada';
jest.mock('@/core/auth/confirmSession', () => ({
  rememberSession: async () => {
    // The person is held at the time of the call, so that a later change of `mockPerson` makes the
    // returned check answer false.
    const asked = mockPerson;
    return async () => mockPerson === asked;
  },
}));

/**
 * Has to equal the name that `addOnce.ts` gives its stored list, or the cases would clear and read
 * an entry that nobody writes.
 */
const KEPT = 'open-additions';

beforeEach(async () => {
  jest.useFakeTimers();
  // The map of additions under way lives in the module and is not emptied here: a case has to let
  // its additions end, or the next one that asks for the same would join them.
  queryClient.clear();
  await plainStore.remove(KEPT);
});
afterEach(() => jest.useRealTimers());

const refusal = new HttpFailure('', { response: { status: 403, statusText: '', headers: {}, data: {} } });
const silence = new HttpFailure('', { code: 'ECONNABORTED' });
/**
 * The text has to be the one that `addOnce` gives when the server is out of reach, since the cases
 * compare with it as `UNREACHED`.
 */
const cut = new HttpFailure('The server cannot be reached. Please check your network connection.');

/** A back end with one bill of before. */
const backEnd = () => {
  // This row already has the name that is asked for, so a search that ignored the ids of before
  // would take it for the new one.
  const rows = [{ id: 1, name: 'Rent' }];
  const state = {
    rows,
    /** What the list answers with in place of its rows. */
    noList: undefined as Error | undefined,
    /** What an order answers with in place of its record. */
    noAnswer: undefined as Error | undefined,
    /** Whether an order arrives all the same. */
    arrives: true,
    sent: 0,
  };
  const arrive = () => {
    // Ids count up from the one row of before: the first arrival is bill 2 and the next is bill 3,
    // so an outcome shows which order it came from.
    const row = { id: rows.length + 1, name: 'Rent' };
    rows.push(row);
    return row;
  };
  const send = async () => {
    state.sent += 1;
    // The row is added before the failure is thrown, as when only the answer gets lost. `arrives`
    // matters only while `noAnswer` is set.
    const row = state.noAnswer && !state.arrives ? undefined : arrive();
    if (state.noAnswer) throw state.noAnswer;
    return row!;
  };
  const queryFn = async () => {
    if (state.noList) throw state.noList;
    // A copy, since a later `push` would otherwise change the list that the query cache holds.
    return [...rows];
  };
  // `onSearch` returns true, as for a person who went on: an addition that is found or sent after
  // that stays kept, and is told with the next try.
  const begin = (isWantedOnce = false, name = 'Rent') =>
    addOnce({
      list: { queryKey: ['bills'], queryFn },
      asked: { name },
      isWantedOnce,
      send,
      onSearch: () => true,
    }).then(
      ({ id }) => `bill ${id}`,
      (failure: Error) => (mayBeCarriedOut(failure) ? 'unknown' : failure.message),
    );
  /** Asks for a bill, and waits for as long as it can take. */
  const add = async (isWantedOnce?: boolean, name?: string) => {
    const outcome = begin(isWantedOnce, name);
    // Time stands still unless it is moved, so awaiting the outcome without this would hang as
    // soon as the search waits.
    await jest.advanceTimersByTimeAsync(61_000);
    return outcome;
  };
  return { state, arrive, begin, add };
};

const WENT_THROUGH = expect.stringMatching('asked for the same earlier');
const UNREACHED = cut.message;

type Before = Partial<ReturnType<typeof backEnd>['state']>;

// The columns are the rule, the state for the first try, what changes after it, the outcome of
// each try, and the orders sent in all. In the sixth row the order arrives as bill 2 but the list
// is refused: the second try cannot tell and sends nothing, the third sends and gets bill 3, which
// makes 2 orders.
test.each<[string, Before, Before, unknown[], number]>([
  ['nothing is sent while the server is out of reach', { noList: cut }, {}, [UNREACHED, 'bill 2'], 1],
  ['a list that is refused keeps nobody from sending', { noList: refusal }, {}, ['bill 2'], 1],
  ['nor one that is not answered', { noList: silence }, {}, ['bill 2'], 1],
  ['what has come since is the answer', { noAnswer: silence }, {}, ['bill 2'], 1],
  [
    'what did not arrive goes out again',
    { noAnswer: silence, arrives: false },
    { noAnswer: undefined },
    ['unknown', 'bill 2'],
    2,
  ],
  [
    'without the list nobody can tell: that is told again, and the next one goes out',
    { noAnswer: silence, noList: refusal },
    { noAnswer: undefined },
    ['unknown', 'unknown', 'bill 3'],
    2,
  ],
  [
    'while the server is out of reach, it is not sent again',
    { noAnswer: silence, arrives: false },
    { noList: cut },
    ['unknown', UNREACHED, UNREACHED],
    1,
  ],
])('%s', async (_rule, first, then, outcomes, sent) => {
  const { state, add } = backEnd();
  Object.assign(state, first);
  const told = [await add()];
  // Only a list that was out of reach recovers between tries; a refused one stays refused.
  if (first.noList === cut) state.noList = undefined;
  Object.assign(state, then);
  // Typed differently, it still has to give the same key, or an earlier order would not be
  // recognised.
  while (told.length < outcomes.length) told.push(await add(false, ' rent'));
  expect([told, state.sent]).toEqual([outcomes, sent]);
});

// The flags are `isWantedOnce` and whether the first order turns up late. In the last row it never
// does: the repeat goes out as bill 2, the next try is told of that, and the one after it brings
// bill 3, so 3 orders with the first.
test.each<[string, boolean, boolean, unknown[], number]>([
  ['what nobody wants twice is the answer', true, true, ['bill 2'], 1],
  ['what may be wanted twice is told, and the next one goes out', false, true, [WENT_THROUGH, 'bill 3'], 2],
  [
    'what may still arrive is waited for, goes out once, and is told to who had gone on',
    false,
    false,
    ['bill 2', WENT_THROUGH, 'bill 3'],
    3,
  ],
])('asked for again: %s', async (_rule, isWantedOnce, arrives, outcomes, sent) => {
  const { state, arrive, begin, add } = backEnd();
  Object.assign(state, { noAnswer: silence, arrives: false });
  expect(await add(isWantedOnce)).toBe('unknown');
  // As after a restart, while the server may still be at work.
  const [kept] = JSON.parse((await plainStore.get(KEPT))!);
  // The first try ended its search and left the entry with `until` at 0; 20 seconds from now opens
  // the time for arrival again.
  await plainStore.set(KEPT, JSON.stringify([{ ...kept, until: Date.now() + 20_000 }]));
  state.noAnswer = undefined;
  const again = begin(isWantedOnce);
  await jest.advanceTimersByTimeAsync(12_000);
  // After 12 of the 20 seconds the earlier order may still arrive, so the repeat must not have
  // gone out yet.
  expect(state.sent).toBe(1);
  if (arrives) arrive();
  await jest.advanceTimersByTimeAsync(20_000);
  const told = [await again];
  while (told.length < outcomes.length) told.push(await add(isWantedOnce));
  expect([told, state.sent]).toEqual([outcomes, sent]);
});

test('what arrived after its person had gone on is told with the next try', async () => {
  const { state, arrive, begin, add } = backEnd();
  Object.assign(state, { noAnswer: silence, arrives: false });
  const added = begin();
  await jest.advanceTimersByTimeAsync(3000);
  arrive();
  await jest.advanceTimersByTimeAsync(30_000);
  state.noAnswer = undefined;
  // The elements are awaited in turn, so each try starts after the end of the one before, and
  // `sent` is read last.
  expect([await added, await add(), await add(), state.sent]).toEqual(['bill 2', WENT_THROUGH, 'bill 3', 2]);
});

test('a gap in the connection does not end the search', async () => {
  const { state, begin } = backEnd();
  state.noAnswer = cut;
  const added = begin();
  // Lets the ids be read and the order go out first; with the list cut from the start nothing
  // would be sent.
  await jest.advanceTimersByTimeAsync(0);
  state.noList = cut;
  await jest.advanceTimersByTimeAsync(9000);
  state.noList = undefined;
  await jest.advanceTimersByTimeAsync(30_000);
  expect([await added, state.sent]).toEqual(['bill 2', 1]);
});

test.each<[string, boolean, Before, unknown[]]>([
  ['and has it as well', true, {}, ['bill 2', 'bill 2', 'bill 2']],
  ['and is told of it', false, {}, ['bill 2', WENT_THROUGH, WENT_THROUGH]],
  [
    'and sends nothing unasked',
    false,
    { noAnswer: silence, noList: refusal },
    ['unknown', 'unknown', 'unknown'],
  ],
])('who asks meanwhile waits for the first, %s', async (_rule, isWantedOnce, before, outcomes) => {
  const { state, begin } = backEnd();
  Object.assign(state, before);
  // All three start before any has an entry under way. The first to have its key enters itself
  // without a pause after looking, so the others find it.
  const added = [begin(isWantedOnce), begin(isWantedOnce), begin(isWantedOnce)];
  await jest.advanceTimersByTimeAsync(61_000);
  expect([await Promise.all(added), state.sent]).toEqual([outcomes, 1]);
});

test('an empty list does not go on saying that there is none', async () => {
  const queryKey = ['notes'];
  queryClient.setQueryData(queryKey, []);
  const list = { queryKey, queryFn: async () => [] };
  await addOnce({ list, asked: { name: 'Rent' }, send: async () => ({ id: 1 }) });
  // The answer is not put into the list here, so the empty entry has to be reset for the next
  // reader to fetch anew.
  expect(queryClient.getQueryData(queryKey)).toBeUndefined();
});

test('what is looked for while somebody else signs in never goes out in that person’s name', async () => {
  const { state, begin } = backEnd();
  Object.assign(state, { noAnswer: silence, arrives: false });
  const first = begin();
  await jest.advanceTimersByTimeAsync(5000);
  const second = begin();
  await jest.advanceTimersByTimeAsync(5000);
  // Both additions took their check while Ada was signed in, so from here on it answers false and
  // nothing more is sent.
  mockPerson = 'Ben';
  await jest.advanceTimersByTimeAsync(60_000);
  expect([await first, await second, state.sent]).toEqual(['unknown', 'unknown', 1]);
  // It is still known when its person is back.
  expect(JSON.parse((await plainStore.get(KEPT))!)).toHaveLength(1);
});
