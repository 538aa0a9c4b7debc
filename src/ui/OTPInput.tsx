import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, View, type TextInput, type TextInputKeyPressEvent } from 'react-native';
import { devConsole } from '@/core/logging/devConsole';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { clipboard } from '@/platform/clipboard';
import { TextField } from '@/platform/TextField';
import { addedToBox, boxesFromPaste, isWaitingCode } from './otpBoxes';

interface OTPInputProps {
  length?: number;
  /** The code to begin with; read once, when the input is first shown. */
  value?: string;
  onChange: (code: string) => void;
  /**
   * Called for Enter, once every box is filled. In a sheet, which draws late, `onChange` may lag behind this
   * code.
   */
  onSubmit?: (code: string) => void;
  /**
   * False while the sheet around the input is still on its way: until then the input takes no code and no
   * focus.
   */
  isInPlace?: boolean;
}

/** A row of boxes for a one-time code. It takes a code from the clipboard by itself, or else the focus. */
export const OTPInput = ({ length = 6, value = '', onChange, onSubmit, isInPlace = true }: OTPInputProps) => {
  const styles = useStyles(createStyles);
  const [boxes, setBoxes] = useState(() => Array.from({ length }, (_, place) => value[place] ?? ''));
  const [current, setCurrent] = useState(0);
  const fields = useRef<(TextInput | null)[]>([]);
  // Events of one frame follow each other faster than renders, so each reads the boxes here.
  const latest = useRef(boxes);
  /** Where the next digit belongs. A fast typist is there before the focus. */
  const next = useRef(0);

  const change = (changed: string[]) => {
    latest.current = changed;
    setBoxes(changed);
    onChange(changed.join(''));
  };

  const setBox = (place: number, character: string) =>
    change(latest.current.map((box, index) => (index === place ? character : box)));

  const noteFocus = (place: number) => {
    next.current = place;
    setCurrent(place);
  };

  const focus = (place: number) => {
    fields.current[place]?.focus();
    noteFocus(place);
  };

  const finish = () => {
    next.current = length;
    // A keyboard on the screen makes room for the button; with a real one Enter comes next.
    if (!onSubmit || Keyboard.isVisible()) Keyboard.dismiss();
  };

  const paste = (text: string, place?: number) => {
    const pasted = boxesFromPaste(text, latest.current, place);
    if (!pasted) return;
    change(pasted);
    const gap = pasted.indexOf('');
    focus(gap === -1 ? length - 1 : gap);
    if (gap === -1) finish();
  };

  const type = (place: number, character: string) => {
    if (place === length) return;
    setBox(place, character);
    if (!character) return;
    if (place < length - 1) focus(place + 1);
    else finish();
  };

  const handleText = (place: number, text: string) => {
    // The digits that have gone on to the next boxes still stand here until the focus has followed them.
    const typed = latest.current.slice(place, Math.max(next.current, place + 1)).join('');
    if (text && typed.length > text.length && typed.startsWith(text)) {
      const end = place + text.length;
      change(latest.current.map((box, index) => (index < end ? box : '')));
      focus(end);
      return;
    }
    if (text.length < 2) {
      type(place, text);
      return;
    }
    const added = addedToBox(text, typed, length);
    if (added.length === 1) type(next.current, added);
    else paste(added, place);
  };

  const handleKey = (place: number, event: TextInputKeyPressEvent) => {
    const { key } = event.nativeEvent;
    const box = latest.current[place];
    if (box === key && place === next.current) {
      // A selected digit that is replaced by its like is no change of the text: no `onChangeText` follows.
      event.preventDefault();
      type(place, key);
    } else if (key === 'Backspace' && place > 0 && !box) {
      focus(place - 1);
      setBox(place - 1, '');
    }
  };

  const begin = useEffectEvent((waiting: string) => {
    if (latest.current.some(Boolean)) return;
    if (isWaitingCode(waiting)) paste(waiting);
    else focus(0);
  });
  useEffect(() => {
    if (!isInPlace) return;
    const noteFailure = (failure: unknown) => {
      devConsole.error('Failed to read clipboard', failure);
      return '';
    };
    void clipboard.read().catch(noteFailure).then(begin);
  }, [isInPlace]);

  return (
    <View style={styles.row}>
      {boxes.map((character, place) => (
        <TextField
          key={place}
          ref={(field) => {
            fields.current[place] = field;
          }}
          aria-label={`Digit ${place + 1} of ${length}`}
          style={[styles.box, character ? styles.filled : null, place === current && styles.current]}
          value={character}
          keyboardType="number-pad"
          textContentType="oneTimeCode"
          autoComplete={place === 0 ? 'one-time-code' : 'off'}
          selectTextOnFocus
          // A code is often copied with blanks in it.
          maxLength={2 * length}
          onFocus={() => noteFocus(place)}
          onChangeText={(text) => handleText(place, text)}
          onSubmitEditing={() => {
            if (latest.current.every(Boolean)) onSubmit?.(latest.current.join(''));
          }}
          onKeyPress={(event) => handleKey(place, event)}
        />
      ))}
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius, shadows }) => ({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: '100%',
    marginBottom: spacing.lg,
  },
  box: {
    width: 45,
    height: 55,
    padding: 0,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.md,
    backgroundColor: colors.surfaceAlt,
    color: colors.text,
    fontSize: typography.sizes.xxl,
    fontWeight: typography.weights.medium,
    textAlign: 'center',
  },
  filled: { borderColor: colors.lightGray, backgroundColor: colors.white },
  current: { borderColor: colors.primary, backgroundColor: colors.white, ...shadows.subtle },
}));
