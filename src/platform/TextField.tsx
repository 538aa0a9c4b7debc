import type { Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { toAsciiSigns } from './asciiSigns';
import { changeInPlace } from './inPlace';

interface TextFieldProps extends TextInputProps {
  ref?: Ref<TextInput>;
}

/**
 * Whether a text has to stay as it is typed: a password, which tells whether it is hidden; one in which the
 * keyboard's own key begins a new line; and one for which the keyboard suggests words. It composes these, and what is
 * written anew under its hands comes out doubled.
 */
const staysAsTyped = ({
  secureTextEntry,
  multiline,
  submitBehavior,
  autoCorrect = true,
  keyboardType = 'default',
}: TextInputProps) =>
  secureTextEntry !== undefined ||
  (multiline && !submitBehavior) ||
  (autoCorrect && keyboardType === 'default');

/** React Native's own `TextInput`; where digits count, those of any script come as 0 to 9. */
export const TextField = ({ onChange, onChangeText, ...field }: TextFieldProps) => {
  const read = staysAsTyped(field) ? (text: string) => text : toAsciiSigns;
  return (
    <TextInput
      {...field}
      onChange={(event) => {
        changeInPlace(event.target, read);
        onChange?.(event);
      }}
      onChangeText={onChangeText && ((text) => onChangeText(read(text)))}
    />
  );
};
