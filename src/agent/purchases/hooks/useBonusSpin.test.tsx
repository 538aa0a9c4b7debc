/*
 * Drives useBonusSpin with fake timers against a scripted back end and checks the phase, draw,
 * counts and messages it returns. Requests are answered from a shared table that is looked up at
 * request time, so a test changes the server's behaviour between two steps by assigning to it. The
 * hooks share one query client, which lets a second hook see a request of the first; it is cleared
 * around each test so that cached credits do not leak. A spin needs two steps: the answer sets the
 * landing, and landed() then reveals the draw.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import * as queries from '@/agent/core/data/queries';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { type Answer, answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useBonusSpin } from './useBonusSpin';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

let answers: Record<string, Answer>;

const open = async () => {
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  const sent = answerWith(({ path }) => {
    // The query string is cut off before the ending is compared, while sentTo below compares the
    // whole path and so misses a request that carries one.
    const name = Object.keys(answers).find((end) => path.split('?')[0]!.endsWith(end));
    return name ? answers[name]! : { body: { data: [] } };
  });
  const { result } = renderHook(() => useBonusSpin(), withQueries);
  // Credits must be above zero in the table or the cache, otherwise canSpin stays false and this
  // wait fails.
  await waitFor(() => expect(result.current.canSpin).toBe(true));
  return { result, sentTo: (end: string) => sent.filter(({ path }) => path.endsWith(end)) };
};

const credits = (count: number): Answer => ({ body: { data: { credits: count } } });
const drawn = (vanityName: string, rerollsRemaining = 2): Answer => ({
  body: { data: { vanityName, rerollsRemaining } },
});

/** Opens the screen's hook, and draws Agent-Fern. */
const openDrawn = async () => {
  const opened = await open();
  act(() => opened.result.current.spin());
  // landed() returns early while no answer is held, so calling it before the landing is set would
  // leave the wheel spinning.
  await waitFor(() => expect(opened.result.current.landing).toBeDefined());
  act(() => opened.result.current.landed());
  return opened;
};

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // keep() calls followMoney after success and failure alike, so it is replaced for the whole
  // suite.
  jest.spyOn(queries, 'followMoney').mockImplementation(() => undefined);
  queryClient.clear();
  answers = { '/spin/credits': credits(1), '/genesis/spin': drawn('Agent-Fern') };
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('a spin whose credit is gone meanwhile still lands, and is shown only then', async () => {
  const { result, sentTo } = await open();
  // Both calls come before the first is answered; the one-at-a-time guard lets a single request
  // through.
  await act(async () => {
    result.current.spin();
    result.current.spin();
  });
  await waitFor(() => expect(result.current.landing).toBeDefined());
  expect(sentTo('/genesis/spin')).toHaveLength(1);
  expect(result.current.labels[result.current.landing!.idx]).toBe('Agent-Fern');
  answers['/spin/credits'] = credits(0);
  await act(() => queries.refreshAgents());
  await waitFor(() => expect(result.current.credits).toBe(0));
  // Zero credits with no draw would normally mean outOfSpins; the phase 'spinning' is what holds
  // it back here.
  expect(result.current).toMatchObject({ phase: 'spinning', draw: undefined, outOfSpins: false });
  act(() => result.current.landed());
  expect(result.current).toMatchObject({
    phase: 'drawn',
    draw: { vanityName: 'Agent-Fern' },
    respinsLeft: 2,
    outOfSpins: false,
  });
});

test('a refused re-spin leaves the draw, and a refused first spin leads out', async () => {
  const { result } = await openDrawn();
  // 409 has to come last: it brings respinsLeft to 0, and spin() then does nothing because
  // canRespin is false.
  for (const [status, respinsLeft, error] of [
    [422, 2, "Couldn't re-spin. Try again."],
    [403, 2, undefined],
    [409, 0, undefined],
  ] as const) {
    answers['/spin/reroll'] = { status };
    act(() => result.current.spin());
    await waitFor(() => expect(result.current.phase).toBe('drawn'));
    expect(result.current).toMatchObject({ draw: { vanityName: 'Agent-Fern' }, respinsLeft, error });
  }

  const other = await open();
  answers['/genesis/spin'] = { status: 403 };
  act(() => other.result.current.spin());
  // The credits still read 1, so it is the refusal that ends the spins and not the count.
  await waitFor(() => expect(other.result.current.outOfSpins).toBe(true));
  expect(other.result.current).toMatchObject({ phase: 'idle', error: undefined, canSpin: false });
});

test('a re-spin without an answer is waited for, and nothing can be kept before it is known', async () => {
  const { result } = await openDrawn();
  answers['/spin/reroll'] = { status: 504 };
  act(() => result.current.spin());
  // The search after the 504 finds Agent-Fern, the wallet already shown, which does not prove that
  // a re-spin took place, so the wait goes on.
  await pass(6000);
  expect(result.current.phase).toBe('spinning');
  // Who comes back meanwhile is not shown the old wallet either.
  const { result: next } = renderHook(() => useBonusSpin(), withQueries);
  await pass(100);
  expect(next.current).toMatchObject({ phase: 'spinning', canSpin: false });
  // A name that differs from the shown one settles the search: this is the wallet that the re-spin
  // drew.
  answers['/genesis/spin'] = { body: { data: { vanityName: 'Agent-New', alreadyPending: true } } };
  await pass(5000);
  act(() => result.current.landed());
  expect(result.current).toMatchObject({ phase: 'drawn', draw: { vanityName: 'Agent-New' } });
  // The second hook never spun. Its 'spinning' came from the shared mutation count and ends with
  // that request.
  expect(next.current).toMatchObject({ phase: 'idle', canSpin: true });
});

test('after a re-spin that never arrived another spin tells which wallet is drawn', async () => {
  const { result } = await openDrawn();
  answers['/spin/reroll'] = { lost: 'network' };
  answers['/spin/credits'] = credits(0);
  act(() => result.current.spin());
  await pass(31_000);
  // With the old draw dropped, canSpin no longer depends on credits: an unseen draw may be asked
  // for even at zero.
  expect(result.current).toMatchObject({
    phase: 'idle',
    draw: undefined,
    canSpin: true,
    outOfSpins: false,
    error: 'Your re-spin got no answer. Spin to see which wallet you have.',
  });
  act(() => result.current.spin());
  await pass(100);
  act(() => result.current.landed());
  expect(result.current).toMatchObject({ draw: { vanityName: 'Agent-Fern' }, respinsLeft: 2 });
});

test('a wallet that was kept although the answer was lost counts as kept', async () => {
  const { result } = await openDrawn();
  answers['/spin/done'] = { lost: 'network' };
  answers['/genesis/wallets'] = { body: { data: { rows: [] } } };
  act(() => result.current.keep());
  await pass(31_000);
  expect(result.current).toMatchObject({
    phase: 'drawn',
    error: "Couldn't keep this wallet. Try again.",
  });
  answers['/spin/done'] = { status: 409 };
  // The 409 says that nothing is left to keep, and the listed wallet, which is not marked as
  // reserved, confirms that it is owned.
  answers['/genesis/wallets'] = { body: { data: { rows: [{ id: 'w', vanityName: 'Agent-Fern' }] } } };
  act(() => result.current.keep());
  await pass(100);
  expect(result.current).toMatchObject({ phase: 'kept', keptName: 'Agent-Fern' });
  act(() => result.current.next());
  expect(result.current).toMatchObject({ phase: 'idle', draw: undefined, keptName: '' });
});
