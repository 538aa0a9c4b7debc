/*
 * Drives `OTPInput` through its six labelled boxes, with a mocked clipboard, and compares what the
 * boxes show with what the callbacks receive. `show` has to be awaited before a test types,
 * because the input acts on the clipboard only once its read has settled.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { clipboard } from '@/platform/clipboard';
import { OTPInput } from './OTPInput';

const onChange = jest.fn();
const box = (place: number) => screen.getByLabelText(`Digit ${place} of 6`);
/**
 * An empty box counts as `_`, so a gap keeps its place, as in `1_3___`.
 */
const shown = () => [1, 2, 3, 4, 5, 6].map((place) => box(place).props.value || '_').join('');

const show = async (waiting = '', value?: string) => {
  onChange.mockClear();
  jest.spyOn(clipboard, 'read').mockResolvedValue(waiting);
  render(<OTPInput value={value} onChange={onChange} />);
  await act(async () => undefined);
};

test.each([
  ['a whole code', '123456', undefined, '123456'],
  ['the first six of eight', '12345678', undefined, '123456'],
  ['a part of one', '1234', undefined, '1234__'],
  ['nothing with a blank in it', '123 456', undefined, '______'],
  ['no single digit', '7', undefined, '______'],
  ['nothing over what is there', '123456', '98', '98____'],
])('the clipboard gives %s', async (_what, waiting, value, boxes) => {
  await show(waiting, value);
  expect(shown()).toBe(boxes);
  // A starting value or a refused text causes no call; an accepted one causes exactly one, with
  // the digits alone.
  expect(onChange.mock.calls).toEqual(value || boxes === '______' ? [] : [[boxes.replace(/_/g, '')]]);
});

test('typing, deleting and pasting', async () => {
  await show();
  for (const [place, digit] of [...'123'].entries()) fireEvent.changeText(box(place + 1), digit);
  // Box 4 is empty, so Backspace steps back and clears box 3; in box 1 there is nowhere to step
  // to.
  fireEvent(box(4), 'keyPress', { nativeEvent: { key: 'Backspace' } });
  expect(shown()).toBe('12____');
  fireEvent(box(1), 'keyPress', { nativeEvent: { key: 'Backspace' } });
  expect(shown()).toBe('12____');
  fireEvent.changeText(box(3), '3');
  fireEvent.changeText(box(2), '');
  // The code is joined without its gaps: box 2 is empty, yet the callback gets `13`.
  expect(onChange).toHaveBeenLastCalledWith('13');
  fireEvent.changeText(box(1), 'ab');
  expect(shown()).toBe('1_3___');
  fireEvent.changeText(box(1), 'ab-98');
  expect(shown()).toBe('98____');
  fireEvent.changeText(box(1), '654 321');
  expect(onChange).toHaveBeenLastCalledWith('654321');
});

test('a fast typist and a code pasted anywhere lose no digit', async () => {
  await show('123456');
  // The old digit is not selected yet when the new one comes.
  fireEvent(box(1), 'focus');
  fireEvent.changeText(box(1), '91');
  fireEvent.changeText(box(2), '28');
  // The focus has not left the box yet when the next digits come.
  fireEvent.changeText(box(3), '7');
  // Box 3 still holds the 7, so only the 6 is new and goes to box 4; then the 5 of `765` goes to
  // box 5.
  fireEvent.changeText(box(3), '76');
  fireEvent.changeText(box(3), '765');
  expect(shown()).toBe('987656');
  // A shorter text means a deletion: going from `765` to `76` empties box 5 and box 6, and the 1
  // then lands in box 5.
  fireEvent.changeText(box(3), '76');
  fireEvent.changeText(box(3), '761');
  expect(shown()).toBe('98761_');
  fireEvent.changeText(box(4), '6246 813');
  expect(shown()).toBe('246813');
  // The next place is already past the last box, so the added 7 is dropped.
  fireEvent.changeText(box(6), '37');
  expect(shown()).toBe('246813');
  fireEvent.changeText(box(3), '135 790');
  expect(shown()).toBe('135790');
  // A digit typed over its like changes no text, and still leads on.
  fireEvent(box(1), 'focus');
  // Box 1 already holds 1, so the key press itself moves the next place to box 2, where the 8 of
  // `18` then lands.
  fireEvent(box(1), 'keyPress', { nativeEvent: { key: '1' }, preventDefault: () => undefined });
  fireEvent.changeText(box(1), '18');
  expect(shown()).toBe('185790');
});

test('Enter right after the last digit sends the whole code', async () => {
  jest.spyOn(clipboard, 'read').mockResolvedValue('12345');
  const onSubmit = jest.fn();
  render(<OTPInput onChange={onChange} onSubmit={onSubmit} />);
  await act(async () => undefined);
  fireEvent(box(6), 'submitEditing');
  expect(onSubmit).not.toHaveBeenCalled();
  // Both events come before the input is drawn again.
  act(() => {
    // The second handler can know the 6 only from the ref that the first one wrote, as the state
    // still has box 6 empty.
    box(6).props.onChangeText('6');
    box(6).props.onSubmitEditing();
  });
  expect(onSubmit.mock.calls).toEqual([['123456']]);
});
