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

// The phone's engine finds no letter by a class that holds `\P{L}`.
const LETTER_OF_OTHER_SCRIPT = /(?![\u0000-\u024f])\p{L}/u;

/** Such words are composed also where the keyboard suggests none. */
const readText = (text: string) => (LETTER_OF_OTHER_SCRIPT.test(text) ? text : toAsciiSigns(text));

const readerFor = (field: TextInputProps) => {
  if (staysAsTyped(field)) return (text: string) => text;
  return (field.keyboardType ?? 'default') === 'default' ? readText : toAsciiSigns;
};

/** React Native's own `TextInput`; where digits count, those of any script come as 0 to 9. */
export const TextField = ({ onChange, onChangeText, ...field }: TextFieldProps) => {
  const read = readerFor(field);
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
