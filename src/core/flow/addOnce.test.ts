import { queryClient } from '@/core/data/queryClient';
import { HttpFailure } from '@/core/http/HttpFailure';
import { addOnce } from './addOnce';

let mockPerson = 'Ada';
jest.mock('@/core/auth/confirmSession', () => ({
  rememberSession: async () => {
    const asked = mockPerson;
    return async () => mockPerson === asked;
  },
}));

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

test('what is looked for while somebody else signs in never goes out in that person’s name', async () => {
  jest.useFakeTimers();
  const send = jest.fn().mockRejectedValue(silence);
  const list = { queryKey: ['wallets'], queryFn: async () => [] };
  const add = () => addOnce({ list, asked: { url: 'ada.example' }, send }).catch(() => 'not added');
  const first = add();
  await jest.advanceTimersByTimeAsync(5000);
  const second = add();
  await jest.advanceTimersByTimeAsync(5000);
  mockPerson = 'Ben';
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await Promise.all([first, second])).toEqual(['not added', 'not added']);
  expect(send).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
