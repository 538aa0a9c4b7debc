/*
 * Runs the recipient search against a faked back end and checks who is suggested after each change
 * of the text. The hook holds text and suggestions, and each test drives it through `act`. The
 * recurring rule is that a suggestion belongs only to the text it was searched with.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useRecipientSearch } from './useRecipientSearch';

// Untrimmed, 'ab ' has the three letters that a search needs; trimmed, it has two. The request and
// the shown text are trimmed in both cases.
test.each([
  [true, ['ab']],
  [false, []],
])('two letters and a blank, with blanks counted: %s', async (countBlanks, wanted) => {
  const sent = answerWith(() => ({ body: { value: 'ab' } }));
  const { result } = renderHook(() => useRecipientSearch({ countBlanks }), withQueries);
  await act(() => result.current.search('ab '));
  expect(sent.map(({ body }) => body)).toEqual(wanted.map((recipient) => ({ recipient })));
  expect(result.current.text).toBe('ab');
  expect(result.current.suggestions).toHaveLength(wanted.length);
});

test('who was found goes with the first change of the text', async () => {
  const answers: Answer[] = [{ body: { value: 'ada' } }];
  answerWith(() => answers.pop() ?? new Promise(() => {}));
  const { result } = renderHook(() => useRecipientSearch(), withQueries);
  await act(() => result.current.search('ada'));
  expect(result.current.suggestions).toHaveLength(1);
  // The only answer is used up, so this request never settles; `void` keeps `act` from waiting for
  // it.
  await act(async () => void result.current.search('ada@'));
  expect(result.current.suggestions).toEqual([]);
});

test.each<[string, (search: ReturnType<typeof useRecipientSearch>) => unknown]>([
  ['shortened', (search) => search.search('ad')],
  ['chosen from', (search) => search.choose({ name: 'Kofi', value: 'kofi' })],
  ['cleared', (search) => search.clear()],
])('an answer that comes after the text was %s suggests nobody', async (_case, change) => {
  let settle = (_answer: Answer) => undefined as void;
  const sent = answerWith(() => new Promise((resolve) => (settle = resolve)));
  const { result } = renderHook(() => useRecipientSearch(), withQueries);
  let search: Promise<void> | undefined;
  await act(async () => void (search = result.current.search('ada')));
  // Until the request is out, `settle` is still the empty function and would answer nothing.
  await waitFor(() => expect(sent).toHaveLength(1));
  await act(async () => void change(result.current));
  await act(async () => {
    settle({ body: { value: 'ada' } });
    await search;
  });
  expect(result.current.suggestions).toEqual([]);
});
