import { act, renderHook, waitFor } from '@testing-library/react-native';
import * as queries from '@/agent/core/data/queries';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useBonusSpin } from './useBonusSpin';

let answers: Record<string, Answer>;

const open = async () => {
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  const sent = answerWith(({ path }) => {
    const name = Object.keys(answers).find((end) => path.split('?')[0]!.endsWith(end));
    return name ? answers[name]! : { body: { data: [] } };
  });
  const { result } = renderHook(() => useBonusSpin(), withQueries);
  await waitFor(() => expect(result.current.canSpin).toBe(true));
  return { result, sentTo: (end: string) => sent.filter(({ path }) => path.endsWith(end)) };
};

const credits = (count: number): Answer => ({ body: { data: { credits: count } } });
const drawn = (vanityName: string, rerollsRemaining = 2): Answer => ({
  body: { data: { vanityName, rerollsRemaining } },
});

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(queries, 'followMoney').mockImplementation(() => undefined);
  queryClient.clear();
  answers = { '/spin/credits': credits(1), '/genesis/spin': drawn('Agent-Fern') };
});

test('a spin whose credit is gone meanwhile still lands, and is shown only then', async () => {
  const { result, sentTo } = await open();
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
  const { result } = await open();
  act(() => result.current.spin());
  await waitFor(() => expect(result.current.landing).toBeDefined());
  act(() => result.current.landed());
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
  await waitFor(() => expect(other.result.current.outOfSpins).toBe(true));
  expect(other.result.current).toMatchObject({ phase: 'idle', error: undefined, canSpin: false });
});

test('a re-spin whose answer was lost shows what the server has drawn', async () => {
  const { result } = await open();
  act(() => result.current.spin());
  await waitFor(() => expect(result.current.landing).toBeDefined());
  act(() => result.current.landed());
  answers['/spin/reroll'] = { status: 502 };
  answers['/genesis/spin'] = { body: { data: { vanityName: 'Agent-New', alreadyPending: true } } };
  act(() => result.current.spin());
  await waitFor(() => expect(result.current.landing).toBeDefined());
  act(() => result.current.landed());
  expect(result.current.draw?.vanityName).toBe('Agent-New');
});

test('a wallet that was kept although the answer was lost counts as kept', async () => {
  const { result } = await open();
  act(() => result.current.spin());
  await waitFor(() => expect(result.current.landing).toBeDefined());
  act(() => result.current.landed());
  answers['/spin/done'] = { lost: 'network' };
  answers['/genesis/wallets'] = { body: { data: { rows: [] } } };
  act(() => result.current.keep());
  await waitFor(() => expect(result.current.error).toBe("Couldn't keep this wallet. Try again."));
  expect(result.current.phase).toBe('drawn');
  answers['/spin/done'] = { status: 409 };
  answers['/genesis/wallets'] = { body: { data: { rows: [{ id: 'w', vanityName: 'Agent-Fern' }] } } };
  act(() => result.current.keep());
  await waitFor(() => expect(result.current.phase).toBe('kept'));
  expect(result.current.keptName).toBe('Agent-Fern');
  act(() => result.current.next());
  expect(result.current).toMatchObject({ phase: 'idle', draw: undefined, keptName: '' });
});
