/*
 * Drives the form hook through renderHook and checks its values, messages and focus goals. Each
 * render puts a new object in result.current, so the tests change state inside act and then read
 * result.current again. Messages and goals both come from accept, while typing changes only values
 * and messages.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useCheckedForm } from './useCheckedForm';

const EMPTY = { email: '', password: '', terms: false };
const FOUND = { email: 'No address', password: 'Too short' };

test('a start that comes late fills what nobody has changed', () => {
  const { result, rerender } = renderHook((start: typeof EMPTY) => useCheckedForm(start), {
    initialProps: EMPTY,
  });
  act(() => {
    result.current.set('password', 'typed');
    result.current.set('terms', true);
  });
  // Changed values lie over the start: email was untouched and takes the late one, while password
  // and terms keep what was set.
  rerender({ email: 'ada@example.com', password: 'known', terms: false });
  expect(result.current.form).toEqual({ email: 'ada@example.com', password: 'typed', terms: true });
  // Dropping the changes uncovers the latest start, so password becomes 'known' and not the empty
  // text of the first render.
  act(() => result.current.reset());
  expect(result.current.form.password).toBe('known');
});

test('a message stays until its field is changed, or as long as the form says', () => {
  const brief = renderHook(() => useCheckedForm(EMPTY)).result;
  const lasting = renderHook(() =>
    useCheckedForm(EMPTY, (field, form, message) => (form[field] === 'right' ? undefined : message)),
  ).result;
  const type = (text: string) =>
    [brief, lasting].map((checked) => {
      act(() => checked.current.field('email').onChangeText(text));
      return checked.current.mistakes;
    });
  for (const { current } of [brief, lasting]) act(() => void current.accept(FOUND));
  // The brief form now holds email as undefined, which toEqual treats like a missing key.
  expect(type('wrong')).toEqual([{ password: 'Too short' }, FOUND]);
  expect(type('right')).toEqual([{ password: 'Too short' }, { password: 'Too short' }]);
});

test('sending in vain leads to the first mistake, each time anew, and after an alert only with its answer', () => {
  const { result } = renderHook(() => useCheckedForm(EMPTY));
  const goals = () => [result.current.mark('email').focusFor, result.current.mark('password').focusFor];
  act(() => expect(result.current.accept({ email: undefined, password: 'Too short' })).toBe(false));
  const [, first] = goals();
  expect(goals()).toEqual([undefined, { field: 'password' }]);
  let answer = () => undefined as void;
  // Keeps the lead instead of calling it, as an alert still waiting for its answer would.
  act(() => void result.current.accept(FOUND, (lead) => (answer = lead)));
  expect(goals()).toEqual([undefined, undefined]);
  act(() => answer());
  expect(goals()).toEqual([{ field: 'email' }, undefined]);
  act(() => void result.current.accept({ password: 'Too short' }));
  // The field is the same as before, so only a new goal object can show that focus is asked for
  // again.
  expect(goals()[1]).not.toBe(first);
  act(() => expect(result.current.accept({})).toBe(true));
  expect(goals()).toEqual([undefined, undefined]);
});

test('a form that did not change gives the same functions, so that its fields are not drawn anew', () => {
  const { result, rerender } = renderHook(() => useCheckedForm(EMPTY));
  const { accept, mark, field } = result.current;
  rerender({});
  // Functions are equal here only if they are the same object.
  expect([result.current.accept, result.current.mark, result.current.field]).toEqual([accept, mark, field]);
});
