/*
 * Checks that a retry in the boundary fetches the data again instead of drawing the same broken
 * record, and that the session entry in the cache outlives it.
 */
import { useQuery } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { AUTH_SESSION_KEY, queryClient } from '@/core/data/queryClient';
import { withQueries } from '@/core/testing/withQueries';
import { ErrorBoundary } from './ErrorBoundary';

const readMemo = jest.fn<Promise<{ memo: unknown }>, []>();

const Memo = () => {
  // With an endless stale time, mounting again would not fetch by itself, so a further read must
  // come from the retry.
  const { data } = useQuery({ queryKey: ['memo'], queryFn: readMemo, staleTime: Infinity });
  return <Text>{data ? (data.memo as string).toUpperCase() : 'Loading'}</Text>;
};

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

test('a retry reads anew what could not be drawn, and keeps the session', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // Neither null nor 7 has `toUpperCase`, so the first two reads throw while drawing; the third
  // gives LUNCH.
  readMemo.mockResolvedValueOnce({ memo: null }).mockResolvedValueOnce({ memo: 7 });
  readMemo.mockResolvedValue({ memo: 'Lunch' });
  queryClient.setQueryData(AUTH_SESSION_KEY, 'session');
  const onBack = jest.fn();
  render(
    <ErrorBoundary name="Memo" onBack={onBack}>
      <Memo />
    </ErrorBoundary>,
    withQueries,
  );
  await press('Retry');
  await press('Go Back');
  expect(onBack).toHaveBeenCalledTimes(1);
  await press('Retry');
  await screen.findByText('LUNCH');
  expect(readMemo).toHaveBeenCalledTimes(3);
  expect(queryClient.getQueryData(AUTH_SESSION_KEY)).toBe('session');
});
