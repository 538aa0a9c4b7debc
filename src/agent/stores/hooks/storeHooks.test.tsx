import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { usePayButtons } from './usePayButtons';
import { useStorePayments } from './useStorePayments';
import { useStorePayment } from '../data/hooks';

const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

beforeEach(async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.clear();
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
});
afterEach(() => jest.useRealTimers());

const paged = (count: () => number) =>
  answerWith(({ path }) => {
    const offset = Number(new URLSearchParams(path.split('?')[1]).get('offset'));
    const payments = Array.from({ length: count() }, (_, place) => ({ id: `p${count() - place}` }));
    return { body: { total: count(), payments: payments.slice(offset, offset + 25) } };
  });

test('a payment that arrives between two pages is shown once, and none is left out', async () => {
  let count = 51;
  const sent = paged(() => count);
  const { result } = renderHook(() => useStorePayments('s'), { wrapper });
  await waitFor(() => expect(result.current.payments).toHaveLength(25));
  count = 52;
  for (const shown of [49, 51]) {
    act(() => {
      result.current.loadMore();
      result.current.loadMore();
    });
    await waitFor(() => expect(result.current.payments).toHaveLength(shown));
  }
  expect(new Set(result.current.payments.map(({ id }) => id)).size).toBe(51);
  expect(result.current.hasMore).toBe(false);
  expect(sent.map(({ path }) => /offset=(\d+)/.exec(path)![1])).toEqual(['0', '25', '50']);
});

test('a search begins once the typing has rested, and blanks search for nothing', async () => {
  const sent = paged(() => 3);
  const { result } = renderHook(() => useStorePayments('s'), { wrapper });
  await waitFor(() => expect(result.current.payments).toHaveLength(3));
  for (const text of ['z', 'zo', ' zoe ']) act(() => result.current.setSearch(text));
  expect(result.current.filtered).toBe(false);
  await waitFor(() => expect(result.current.filtered).toBe(true));
  act(() => result.current.setSearch('   '));
  await waitFor(() => expect(result.current.filtered).toBe(false));
  act(() => result.current.setStatus('otp_sent'));
  await waitFor(() => expect(sent).toHaveLength(3));
  expect(sent.map(({ path }) => path.split('?')[1])).toEqual([
    'limit=25&offset=0',
    'limit=25&offset=0&q=zoe',
    'limit=25&offset=0&status=otp_sent',
  ]);
});

test('refunds that cannot be read leave the payment as it is', async () => {
  answerWith(({ path }) => (path.endsWith('/refunds') ? { status: 403 } : { body: { id: 'p' } }));
  const { result } = renderHook(() => useStorePayment('s', 'p'), { wrapper });
  await waitFor(() => expect(result.current.payment).toMatchObject({ id: 'p' }));
  expect(result.current).toMatchObject({ error: null, refunds: undefined });
});

describe('an action on a Pay Button', () => {
  const button = { id: 'b', status: 'active' };
  const open = async (reply: (method: string) => Answer | Promise<Answer>) => {
    const sent = answerWith(({ method }) => (method === 'GET' ? { body: [button] } : reply(method)));
    const { result } = renderHook(() => usePayButtons('s'), { wrapper });
    await waitFor(() => expect(result.current.integrations).toHaveLength(1));
    return { result, changes: () => sent.filter(({ method }) => method !== 'GET') };
  };

  test('runs alone, two taps in one frame included', async () => {
    const { result, changes } = await open(() => ({ body: button }));
    const given = await act(() =>
      Promise.all([result.current.setActive(button, false), result.current.remove(button)]),
    );
    expect(given).toEqual([expect.objectContaining({ id: 'b' }), undefined]);
    expect(changes().map(({ method, body }) => [method, body])).toEqual([['PATCH', { status: 'inactive' }]]);
    await waitFor(() => expect(result.current.working).toBeUndefined());
  });

  test('says why it was refused, and is no failure when only the reading after it fails', async () => {
    const { result } = await open(() => ({ status: 409, body: { message: 'Conflict' } }));
    expect(await act(() => result.current.save(undefined, {}))).toBeUndefined();
    expect(result.current.actionError).toBe(
      'This store is inactive. Turn it back on before adding Pay Buttons.',
    );
    answerWith(({ method }) => (method === 'GET' ? { status: 403 } : { body: button }));
    expect(await act(() => result.current.save('b', {}))).toMatchObject({ id: 'b' });
    expect(result.current.actionError).toBeUndefined();
  });
});
