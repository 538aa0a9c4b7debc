/*
 * Runs the status hook against a faked back end and checks that answers which arrive together do
 * not overwrite each other, and that a later failure changes its own trader alone.
 */
import { act, renderHook } from '@testing-library/react-native';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { useOnlineStatuses } from './useOnlineStatuses';

const profile = (online: boolean, last_seen_at: string): Answer => ({ body: { online, last_seen_at } });

test('each answer is kept by its trader, and a failure makes one offline', async () => {
  const { result } = renderHook(() => useOnlineStatuses());
  const { fetchStatus } = result.current;
  const answers: Record<string, Answer> = {
    ada: profile(true, '2026-01-05 08:12'),
    kofi: profile(false, '2026-01-04 10:00'),
  };
  const sent = answerWith(({ path }) => answers[path.split('/').at(-1)!] ?? { status: 404 });
  // Three calls make two requests, since an empty name returns before asking.
  await act(() => Promise.all([fetchStatus('ada'), fetchStatus('kofi'), fetchStatus('')]));
  expect(sent).toHaveLength(2);
  expect(result.current.statuses).toEqual({ ada: true, kofi: false });

  // The answers are looked up at each request, so this change affects the next one.
  answers.ada = { lost: 'network' };
  await act(() => fetchStatus('ada'));
  expect(result.current.statuses).toEqual({ ada: false, kofi: false });
  expect(result.current.lastSeen).toEqual({ ada: null, kofi: '2026-01-04T10:00:00.000Z' });
  expect(result.current.fetchStatus).toBe(fetchStatus);
});
