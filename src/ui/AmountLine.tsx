import { useLayoutEffect, useRef, useState, type Ref } from 'react';
import type { TextInput, TextInputChangeEvent, TextInputProps } from 'react-native';
import {
  changed,
  changeOf,
  endsInThousands,
  groupAmountInput,
  readAmount,
  takenBack,
  writtenSigns,
  type ReadAmount,
  type Selected,
  type TextChange,
} from '@/core/data/typedAmount';
import { TextField } from '@/platform/TextField';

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

/** Whether an amount is what was typed. A form may drop the zeros that a correction leaves in front for a moment. */
const isTyped = (value: string, { amount, text }: Typing) =>
  value === amount || (text !== undefined && value === amount.replace(/^0+(?=.)/, ''));

/** What stands in the line, and what was typed for it: another amount was set by a button or the like. */
const lineOf = (value: string, typing: Typing | undefined, isGrouped: boolean) => {
  const own = value !== '' && typing && isTyped(value, typing) ? typing : undefined;
  return { own, shown: own?.text ?? (isGrouped ? groupAmountInput(value) : value) };
};

/** Whether an amount has all digits before the point that were typed. */
const isWhole = (signs: string, amount: string) =>
  Math.trunc(Number(readAmount(signs)?.amount)) === Math.trunc(Number(amount));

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
  onSelectionChange,
  onChangeText,
  onBlur,
  ...field
}: AmountLineProps) => {
  const [typing, setTyping] = useState<Typing>();
  const cursor = useRef<number>(undefined);
  const selected = useRef<Selected & { text: string; isLeft?: boolean }>(undefined);
  const received = useRef('');
  const drawn = lineOf(value, typing, isGrouped);
  /** The line after a key that is not drawn yet: a busy phone tells of several in one go. */
  const undrawn = useRef<typeof drawn>(undefined);
  useLayoutEffect(() => {
    undrawn.current = undefined;
  });

  /** What was changed: what is shown, or the last text from a phone that has not written this yet. */
  const changeIn = (text: string): TextChange => {
    const { own, shown } = undrawn.current ?? drawn;
    const change = changeOf(text, shown);
    const range = selected.current;
    if (range && range.text === shown && !(range.isLeft && change.size === 1)) {
      return changeOf(text, shown, range);
    }
    const late = own && changeOf(text, received.current);
    return late && late.size > 0 && late.size < change.size ? late : change;
  };

  const type = (next: string) => {
    const { own } = undrawn.current ?? drawn;
    const change = changeIn(next);
    received.current = next;
    selected.current = undefined;
    const { before, start, typed } = change;
    const isAtEnd = (cursor.current ?? next.length) >= next.length;
    // A second point in an amount changes nothing.
    const hasPoint = changed(before, { ...change, typed: '' }).includes('.');
    const mayPartThousands = isAtEnd && own && (endsInThousands(own.signs) || !own.amount.includes('.'));
    if (typed === '.' && hasPoint && !mayPartThousands) return;

    const isCorrected = own?.text !== undefined;
    const text = changed(before, change);
    let signs = changed(isCorrected ? own.signs : writtenSigns(before, own?.point), change);
    if (own && isAtEnd && start === before.length) signs = own.signs + typed;
    else if (own && isAtEnd && !isCorrected && !typed && text && start === before.length - 1) {
      signs = takenBack(own.signs, decimals);
    }
    // While its middle is corrected, a point is what it looks like.
    const isKept = !isAtEnd || (isCorrected && start < before.length);
    const looks = isKept && text.includes('.') ? writtenSigns(text) : signs;
    if (readAmount(looks, decimals)?.amount !== readAmount(signs, decimals)?.amount) signs = looks;
    const read = readAmount(signs, decimals);
    if (!read) return;
    const now = { ...read, signs, text: isKept && isWhole(signs, read.amount) ? text : undefined };
    undrawn.current = lineOf(read.amount, now, isGrouped);
    setTyping(now);
    onChangeText?.(read.amount);
  };

  return (
    <TextField
      {...field}
      style={[style, widthFor && { width: widthFor(drawn.shown) }]}
      keyboardType="decimal-pad"
      value={drawn.shown}
      onChange={(event) => {
        cursor.current = cursorAfter(event);
        onChange?.(event);
      }}
      onSelectionChange={(event) => {
        const { start, end } = event.nativeEvent.selection;
        const { shown } = undrawn.current ?? drawn;
        // A phone puts the cursor behind what is selected, and then pastes over it.
        if (start < end) selected.current = { start, end, text: shown };
        else if (selected.current?.end === end) selected.current.isLeft = true;
        else selected.current = undefined;
        onSelectionChange?.(event);
      }}
      onChangeText={type}
      onBlur={(event) => {
        setTyping(undefined);
        onBlur?.(event);
      }}
    />
  );
};
