/*
 * Types into one kind of field after another and checks whether digits of another script reach
 * `onChangeText` as 0 to 9 or as they were typed.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { TextInputProps } from 'react-native';
import { TextField } from './TextField';

// A row holds a name, the props, the expected text and what is typed, `١٢` unless given. So `12`
// expects a conversion and `١٢` expects none. The Bengali name keeps even its digit, because
// letters of such a script leave the whole text alone.
test.each<[string, TextInputProps, string, typed?: string]>([
  ['an amount', { keyboardType: 'decimal-pad' }, '12'],
  ['a memo', { autoCorrect: false }, '12'],
  ['a long address of a wallet', { autoCorrect: false, multiline: true, submitBehavior: 'submit' }, '12'],
  ['a name, which a keyboard may compose', { autoCorrect: false }, 'ঘর২ক', 'ঘর২ক'],
  ['a note, for which words are suggested', {}, '١٢'],
  ['a message', { autoCorrect: false, multiline: true }, '١٢'],
  ['a hidden password', { autoCorrect: false, secureTextEntry: true }, '١٢'],
  ['a password that is shown', { autoCorrect: false, secureTextEntry: false }, '١٢'],
])('the digits of %s', (_what, props, given, typed = '١٢') => {
  const onChangeText = jest.fn();
  render(<TextField {...props} aria-label="Field" onChangeText={onChangeText} />);
  fireEvent.changeText(screen.getByLabelText('Field'), typed);
  expect(onChangeText).toHaveBeenCalledWith(given);
});
