import { queryClient } from '@/core/data/queryClient';
import { HttpFailure } from '@/core/http/HttpFailure';
import { addOnce } from './addOnce';
import { pause } from './pause';
import { mayBeCarriedOut } from './pendingFailure';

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

const answeredWith = (status: number) =>
  new HttpFailure('', { response: { status, statusText: '', headers: {}, data: {} } });
const refused = answeredWith(403);
const gaveUp = answeredWith(504);
const cut = new HttpFailure('The server cannot be reached. Please check your network connection.');

test.each<[string, Error | undefined, number, number]>([
  ['is out of reach', silence, 300, 1],
  ['is refused', refused, 300, 1],
  ['is refused for good, but nobody is locked out', refused, 25 * 3600, 2],
  ['can be read again', undefined, 3600, 2],
])('what could not be looked for goes out again only after a look: the list %s', async (...given) => {
  const [name, noList, afterS, sent] = given;
  jest.useFakeTimers();
  const send = jest.fn().mockRejectedValue(silence);
  const queryFn = jest.fn(async () => []);
  const add = async () => {
    const adding = addOnce({ list: { queryKey: ['cards', name], queryFn }, asked: { name }, send });
    const outcome = adding.catch((failure: unknown) => (mayBeCarriedOut(failure) ? 'lost' : 'refused'));
    await jest.advanceTimersByTimeAsync(40_000);
    return outcome;
  };
  queryFn.mockResolvedValueOnce([]).mockRejectedValue(noList ?? silence);
  expect(await add()).toBe('lost');
  await jest.advanceTimersByTimeAsync(afterS * 1000);
  if (!noList) queryFn.mockResolvedValue([]);
  expect(await add()).toBe('lost');
  expect(send).toHaveBeenCalledTimes(sent);
  jest.useRealTimers();
});

test.each<[string, Error, number]>([
  ['a server that may be slow has its time', gaveUp, 30],
  ['a connection that was cut ends the request', cut, 5],
])('before the same goes out again, %s', async (name, failure, afterS) => {
  jest.useFakeTimers();
  const start = Date.now();
  const seconds = () => Math.round((Date.now() - start) / 1000);
  const sentAt: number[] = [];
  const send = async () => {
    sentAt.push(seconds());
    throw failure;
  };
  const queryFn = async () => {
    if (sentAt.length === 1 && seconds() <= 5) throw cut;
    return [];
  };
  const add = () =>
    addOnce({ list: { queryKey: ['loads', name], queryFn }, asked: { name }, send }).catch(() => pause(1000));
  void add().then(add);
  await jest.advanceTimersByTimeAsync(100_000);
  expect(sentAt).toEqual([0, afterS + (failure === cut ? 1 : 0)]);
  jest.useRealTimers();
});

test('what was carried out while every answer was cut is found by the next try', async () => {
  jest.useFakeTimers();
  const rows = [{ id: 1, name: 'Fee' }];
  let isCut = true;
  const queryFn = async () => {
    if (isCut) throw cut;
    return [...rows];
  };
  const send = jest.fn(async () => {
    rows.push({ id: 2, name: 'Fee' });
    throw cut;
  });
  const list = { queryKey: ['fees'], queryFn };
  queryClient.setQueryData(list.queryKey, [...rows]);
  await jest.advanceTimersByTimeAsync(60_000);
  const add = async (name: string) => {
    const adding = addOnce({ list, asked: { name }, send }).catch(() => 'lost');
    await jest.advanceTimersByTimeAsync(40_000);
    return adding;
  };
  expect(await add('Fee')).toBe('lost');
  isCut = false;
  expect(await add('fee ')).toEqual({ id: 2, name: 'Fee' });
  expect(send).toHaveBeenCalledTimes(1);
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
