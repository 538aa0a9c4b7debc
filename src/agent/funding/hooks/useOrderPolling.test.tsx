/*
 * Checks how useOrderPolling follows orders on a fake clock, with the order reads and the refresh
 * of agent data replaced by spies. Each test scripts the answers through one helper, which starts
 * the hook without an order; a rerender with an id then begins the looks.
 */
import { act, renderHook } from '@testing-library/react-native';
import * as queries from '@/agent/core/data/queries';
import { agentsRepository } from '@/agent/core/data/repository';
import { POLL_INTERVAL_MS, POLL_MAX_TRIES } from '@/agent/core/rules/depositOrders';
import { useOrderPolling } from './useOrderPolling';

const follow = (answer: (id: string) => Promise<string>) => {
  const refresh = jest.spyOn(queries, 'refreshAgents').mockResolvedValue(undefined);
  // Spying again on the same method can return the existing spy, so earlier calls are cleared
  // before they are counted.
  refresh.mockClear();
  const read = jest
    .spyOn(agentsRepository, 'getPaymentOrder')
    .mockImplementation(async (_user, id) => ({ id, status: await answer(id) }) as never);
  read.mockClear();
  const hook = renderHook(({ id }: { id?: string }) => useOrderPolling('7', id), {
    initialProps: { id: undefined } as { id?: string },
  });
  return { ...hook, read, refresh };
};

const later = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a second order that fails is told like the first', async () => {
  const { result, rerender, read } = follow(async () => 'FAILED');
  await later(0);
  expect(read).not.toHaveBeenCalled();
  for (const id of ['one', 'two']) {
    rerender({ id });
    // The reset happens during render, so the failure of the first order is never shown for the
    // second.
    expect(result.current.outcome).toBe('pending');
    await later(0);
    expect(result.current.outcome).toBe('failed');
  }
});

test('an order is looked at for three minutes, and again after a nudge, until it has settled', async () => {
  let status = 'awaiting_payment';
  const { result, rerender, read, refresh } = follow(async () => {
    if (status === 'lost') throw new Error('Network Error');
    return status;
  });
  rerender({ id: 'one' });
  await later(POLL_INTERVAL_MS * 10);
  status = 'lost';
  await later(POLL_INTERVAL_MS * POLL_MAX_TRIES);
  // Lost answers use up tries like any other, and the time that passes is longer than all tries
  // need.
  expect(read).toHaveBeenCalledTimes(POLL_MAX_TRIES);
  expect(result.current.outcome).toBe('pending');
  status = 'settled';
  act(() => result.current.nudge());
  await later(POLL_INTERVAL_MS * 3);
  // The nudge opens a round with tries of its own, and its first look finds the order settled, so
  // one read is added.
  expect(read).toHaveBeenCalledTimes(POLL_MAX_TRIES + 1);
  expect([result.current.outcome, refresh.mock.calls.length]).toEqual(['settled', 1]);
  status = 'processing';
  act(() => result.current.nudge());
  await later(POLL_INTERVAL_MS);
  // Once settled, an order is not polled again, so the later "processing" is not taken up.
  expect(result.current.outcome).toBe('settled');
});

test('an older look changes nothing any more', async () => {
  const answers: ((status: string) => void)[] = [];
  const { result, rerender } = follow(() => new Promise((resolve) => answers.push(resolve)));
  rerender({ id: 'one' });
  act(() => result.current.nudge());
  // The first look holds round 2; the nudge moves the counter to 3 on cleanup and 4 on restart, so
  // this answer is dropped.
  await act(async () => answers[0]!('failed'));
  expect(result.current.outcome).toBe('pending');
  await act(async () => answers[1]!('settled'));
  expect(result.current.outcome).toBe('settled');
});
