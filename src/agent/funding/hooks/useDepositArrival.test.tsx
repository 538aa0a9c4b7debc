/*
 * Runs the hook on a fake clock against a back end whose balances change between looks. The first
 * test follows one watcher through rises, a fall and an absence; the second runs two watchers in
 * turn and checks that the limited one stops. New balances are set before the clock moves, because
 * a look reads what stands there then.
 */
import { act, renderHook } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useDepositArrival } from './useDepositArrival';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('the first answer is no arrival; a later increase is, the largest one, until another comes', async () => {
  let held: Record<string, string> = { a: '10', b: '1' };
  answerWith(({ path }) => ({
    body: {
      data: path.includes('created-tokens')
        ? [{ tokenId: 'a', symbol: 'USDq' }]
        : Object.entries(held).map(([tokenId, balance]) => ({ tokenId, balance })),
    },
  }));
  const { result, rerender, unmount } = renderHook(
    ({ isSeen }: { isSeen: boolean }) => useDepositArrival('7', isSeen),
    { ...withQueries, initialProps: { isSeen: true } },
  );
  // Slightly more than the hook's 15 000 ms interval, so each call takes in one repeated look and
  // its answer.
  const look = () => act(() => jest.advanceTimersByTimeAsync(15_100));
  await look();
  expect(result.current).toBeNull();
  held = { a: '19.95', b: '2' };
  await look();
  expect(result.current).toEqual({ amount: 9.95, symbol: 'USDq' });
  await look();
  expect(result.current).toEqual({ amount: 9.95, symbol: 'USDq' });
  held = { a: '4', b: '2.5' };
  await look();
  // The fall of a from 19.95 to 4 is no deposit, while b rose by 0.5. Only a is among the created
  // tokens, so b is told by its id.
  expect(result.current).toEqual({ amount: 0.5, symbol: 'b' });
  // Money that comes in while another screen is in front is not told here.
  rerender({ isSeen: false });
  held = { a: '50', b: '2.5' };
  await look();
  rerender({ isSeen: true });
  await look();
  expect(result.current).toEqual({ amount: 0.5, symbol: 'b' });
  held = { a: '51', b: '2.5' };
  await look();
  // The new visit started from 50, so 51 is an arrival of 1, not of 47 over the 4 seen before the
  // absence.
  expect(result.current).toEqual({ amount: 1, symbol: 'USDq' });
  unmount();
});

test('who waits on other screens has looks of their own, and they end, also without a connection', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  let balance = '10';
  let isOnline = true;
  const sent = answerWith(() => (isOnline ? { body: [{ tokenId: 'a', balance }] } : { lost: 'network' }));
  const { result, rerender, unmount } = renderHook(
    ({ isSeen }: { isSeen: boolean }) => {
      useDepositArrival('7', isSeen);
      return useDepositArrival('7', !isSeen, 4);
    },
    { ...withQueries, initialProps: { isSeen: true } },
  );
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  // These looks of the first watcher exceed four; a shared count would leave the second none.
  await pass(10 * 15_100);
  rerender({ isSeen: false });
  await pass(1000);
  balance = '30';
  await pass(15_100);
  expect(result.current).toMatchObject({ amount: 20 });
  isOnline = false;
  await pass(10 * 60_000);
  const looks = sent.length;
  await pass(10 * 60_000);
  // Failures count towards the limit of four too, or the looks would go on for as long as the
  // connection is gone.
  expect(sent).toHaveLength(looks);
  unmount();
});
