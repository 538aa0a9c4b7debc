import { useRef, useState, type Ref } from 'react';
import { TextInput, type TextInputChangeEvent, type TextInputProps } from 'react-native';
import { digitsOf } from '@/core/data/digitsOf';
import {
  groupAmountInput,
  readAmount,
  typedSigns,
  writtenSigns,
  type ReadAmount,
} from '@/core/data/typedAmount';

export interface AmountLineProps extends TextInputProps {
  ref?: Ref<TextInput>;
  /** How many decimals the currency has; without it, as many as are typed. */
  decimals?: number;
  /** Whether commas part the thousands while one types. */
  isGrouped?: boolean;
  /** The width of the line for what stands in it. */
  widthFor?: (shown: string) => number;
}

interface Typing extends ReadAmount {
  /** All signs as they were typed, also those for which the amount has no room. */
  signs: string;
  /** A text that was corrected in its middle: written anew, it would lose the cursor. */
  text?: string;
}

/** Where the cursor stands after a key, as a phone and a browser tell it; their types leave it out. */
const cursorAfter = ({ nativeEvent, target }: TextInputChangeEvent) =>
  (nativeEvent as { selection?: { end: number } }).selection?.end ??
  (target as { selectionEnd?: number } | null)?.selectionEnd;

/** Whether the amount of a text has room for all its digits. */
const isWhole = (text: string, amount: string) => Number(digitsOf(text)) === Number(digitsOf(amount));

/**
 * The line in which an amount is typed, with a point or a comma for the decimals. `value` and `onChangeText` hold it as
 * digits and at most one point.
 */
export const AmountLine = ({
  value = '',
  decimals,
  isGrouped = false,
  widthFor,
  style,
  onChange,
  onChangeText,
  onBlur,
  ...field
}: AmountLineProps) => {
  const [typing, setTyping] = useState<Typing>();
  const cursor = useRef<number>(undefined);
  // Another amount was not typed, but set by a button or the like.
  const own = typing && value !== '' && Number(value) === Number(typing.amount) ? typing : undefined;
  const shown = own?.text ?? (isGrouped ? groupAmountInput(value) : value);

  const type = (text: string) => {
    const isAtEnd = (cursor.current ?? text.length) >= text.length;
    const signs =
      own && isAtEnd && text.startsWith(shown)
        ? own.signs + text.slice(shown.length)
        : typedSigns(text, shown, own?.text === undefined ? writtenSigns(shown, own?.point) : own.signs);
    // While its middle is corrected, a point is what it looks like.
    const next = readAmount(!isAtEnd && text.includes('.') ? text : signs, decimals);
    // A second point over an amount changes nothing.
    if (!next || (shown && /\.[^,]*\.[^,]*$/.test(signs))) return;
    setTyping({ ...next, signs, text: !isAtEnd && isWhole(text, next.amount) ? text : undefined });
    // A minus stays, but cannot be typed.
    onChangeText?.(shown.startsWith('-') && text.startsWith('-') ? `-${next.amount}` : next.amount);
  };

  return (
    <TextInput
      {...field}
      style={[style, widthFor && { width: widthFor(shown) }]}
      keyboardType="decimal-pad"
      value={shown}
      onChange={(event) => {
        cursor.current = cursorAfter(event);
        onChange?.(event);
      }}
      onChangeText={type}
      onBlur={(event) => {
        setTyping(undefined);
        onBlur?.(event);
      }}
    />
  );
};
