/*
 * Follows a mailed code through `useEmailedCode`: asked for, typed, confirmed or dead. State
 * changes run inside `act`, and `code.current` is read anew each time, since every render returns
 * new functions that hold the code of that render.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useEmailedCode } from './emailedCode';

const open = () => renderHook(() => useEmailedCode(600)).result;

test('what is typed before the answer to the code request stays; an old code goes', () => {
  const code = open();
  let noteSent = code.current.ask();
  act(() => code.current.step.onChangeCode('12 34-56'));
  act(() => noteSent());
  expect(code.current).toMatchObject({ canConfirm: true, step: { code: '123456', countdown: 600 } });
  // `ask` now remembers 123456, and as nothing else is typed before the answer, that code is
  // cleared. The 60 seconds that the server tells replace the usual 600.
  noteSent = code.current.ask();
  act(() => noteSent(60));
  expect(code.current).toMatchObject({ canConfirm: false, step: { code: '', countdown: 60 } });
});

test('a dead code confirms nothing; one of an earlier visit does', () => {
  const code = open();
  act(() => code.current.step.onChangeCode('123456'));
  expect(code.current.canConfirm).toBe(false);
  // Sets a life without an end: the code can be confirmed, but there is no countdown.
  act(() => code.current.expect());
  expect(code.current).toMatchObject({ canConfirm: true, step: { countdown: undefined, expired: false } });
  act(() => code.current.end());
  expect(code.current).toMatchObject({ canConfirm: false, isSent: true, step: { expired: true } });
});

test('where nobody tells how long a code lives it does not die, and another one can be had after a while', () => {
  const code = renderHook(() => useEmailedCode(null, 45)).result;
  const noteSent = code.current.ask();
  act(() => noteSent());
  expect(code.current).toMatchObject({ nextIn: 45, step: { countdown: undefined, expired: false } });
});
