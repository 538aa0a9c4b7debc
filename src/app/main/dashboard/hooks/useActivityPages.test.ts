import { act, renderHook, waitFor } from '@testing-library/react-native';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { useActivityPages } from './useActivityPages';

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});

const listing = (...ids: number[]): Answer => ({ body: { data: ids.map((id) => ({ id })) } });

/** Each request waits until the test answers it, in whatever order. */
const start = () => {
  const waiting: ((answer: Answer) => void)[] = [];
  const sent = answerWith(() => new Promise((resolve) => waiting.push(resolve)));
  const { result } = renderHook(useActivityPages);
  const answer = async (request: number, given: Answer) => {
    await waitFor(() => expect(waiting.length).toBeGreaterThan(request));
    await act(async () => waiting[request]!(given));
  };
  const ids = () => result.current.transfers.map(({ id }) => id).join();
  const asked = () => sent.map(({ path }) => path.split('page=')[1]).join();
  return { result, answer, ids, asked };
};

test('pages follow each other up to the first empty one, and show each transfer once', async () => {
  const { result, answer, ids, asked } = start();
  act(() => result.current.loadMore());
  await answer(0, listing(5, 4));
  await waitFor(() => expect(result.current.running).toBeUndefined());
  act(() => {
    result.current.loadMore();
    result.current.loadMore();
  });
  await answer(1, listing(4, 3));
  await waitFor(() => expect(ids()).toBe('5,4,3'));
  act(() => result.current.loadMore());
  await answer(2, listing());
  await waitFor(() => expect(result.current.hasMore).toBe(false));
  act(() => result.current.loadMore());
  expect([ids(), asked()]).toEqual(['5,4,3', '1,2,3']);
});

test('a refresh makes the next page void that was still on its way', async () => {
  const { result, answer, ids } = start();
  await answer(0, listing(5, 4));
  await waitFor(() => expect(result.current.running).toBeUndefined());
  act(() => result.current.loadMore());
  act(() => result.current.refresh());
  await answer(2, listing(7, 6));
  await answer(1, listing(3, 2));
  await waitFor(() => expect(result.current.running).toBeUndefined());
  expect(ids()).toBe('7,6');
});

test('after a failure nothing is loaded by itself, and a retry begins anew', async () => {
  const { result, answer, ids, asked } = start();
  await answer(0, { status: 500 });
  await waitFor(() => expect(result.current.hasFailed).toBe(true));
  act(() => result.current.loadMore());
  act(() => result.current.retry());
  expect(result.current).toMatchObject({ running: 'reset', hasFailed: false });
  await answer(1, listing(5));
  await waitFor(() => expect(ids()).toBe('5'));
  expect(asked()).toBe('1,1');
});
