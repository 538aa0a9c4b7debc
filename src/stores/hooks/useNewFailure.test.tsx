/*
 * Checks that a failed refetch is told once and that a later mount over the same query cache does
 * not tell it again.
 */
import { renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useStoreList } from '../data/storeHooks';
import { useNewFailure } from './useNewFailure';

afterEach(() => queryClient.clear());

test('a failure is told once, and not again when the screen is opened anew', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const tell = jest.fn();
  const open = () =>
    renderHook(() => {
      const list = useStoreList();
      useNewFailure(list, tell);
      return list;
    }, withQueries);

  answerWith(() => ({ body: [{ id: 7 }] }));
  const first = open();
  // The first read has to succeed, so that the failure comes from the refetch.
  await waitFor(() => expect(first.result.current.isSuccess).toBe(true));
  answerWith(() => ({ status: 422 }));
  await first.result.current.refetch();
  await waitFor(() => expect(tell).toHaveBeenCalledTimes(1));
  first.unmount();

  // The second mount gets a good answer, so another call of tell could only come from the failure
  // of the first visit.
  answerWith(() => ({ body: [{ id: 7 }] }));
  const second = open();
  await waitFor(() => expect(second.result.current.isSuccess).toBe(true));
  expect(tell).toHaveBeenCalledTimes(1);
});
