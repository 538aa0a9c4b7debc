import { queryClient } from '@/core/data/queryClient';
import { HttpFailure } from '@/core/http/HttpFailure';
import { addOnce } from './addOnce';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

const silence = new HttpFailure('', { code: 'ECONNABORTED' });

test('what got no answer is not added again while nobody can tell if it is there', async () => {
  jest.useFakeTimers();
  const rows = [{ id: 1, name: 'Rent' }];
  const send = jest.fn().mockRejectedValue(silence);
  const queryFn = jest.fn(async () => [...rows]);
  const add = () => addOnce({ list: { queryKey: ['bills'], queryFn }, asked: { name: 'Rent ' }, send });

  queryFn.mockResolvedValueOnce([...rows]).mockRejectedValue(silence);
  const outcome = async () => {
    const added = add().catch(() => 'lost');
    await jest.advanceTimersByTimeAsync(10_000);
    return added;
  };
  expect(await outcome()).toBe('lost');
  rows.push({ id: 2, name: 'Rent' });
  expect(await outcome()).toBe('lost');
  queryFn.mockImplementation(async () => [...rows]);
  expect(await outcome()).toEqual({ id: 2, name: 'Rent' });
  expect(send).toHaveBeenCalledTimes(1);

  // The same may be wanted twice.
  send.mockResolvedValue({ id: 3, name: 'Rent' });
  expect(await outcome()).toEqual({ id: 3, name: 'Rent' });
  jest.useRealTimers();
});

test('an empty list does not go on saying that there is none', async () => {
  const queryKey = ['notes'];
  queryClient.setQueryData(queryKey, []);
  await addOnce({ list: { queryKey }, asked: { name: 'Rent' }, send: async () => ({ id: 1 }) });
  expect(queryClient.getQueryData(queryKey)).toBeUndefined();
});
