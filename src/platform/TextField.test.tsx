import { fireEvent, render, screen } from '@testing-library/react-native';
import type { TextInputProps } from 'react-native';
import { TextField } from './TextField';

test.each<[string, TextInputProps, string]>([
  ['an amount', { keyboardType: 'decimal-pad' }, '12'],
  ['a memo', { autoCorrect: false }, '12'],
  ['a long address of a wallet', { autoCorrect: false, multiline: true, submitBehavior: 'submit' }, '12'],
  ['a note, for which words are suggested', {}, '١٢'],
  ['a message', { autoCorrect: false, multiline: true }, '١٢'],
  ['a hidden password', { autoCorrect: false, secureTextEntry: true }, '١٢'],
  ['a password that is shown', { autoCorrect: false, secureTextEntry: false }, '١٢'],
])('the digits of %s', (_what, props, given) => {
  const onChangeText = jest.fn();
  render(<TextField {...props} aria-label="Field" onChangeText={onChangeText} />);
  fireEvent.changeText(screen.getByLabelText('Field'), '١٢');
  expect(onChangeText).toHaveBeenCalledWith(given);
});
