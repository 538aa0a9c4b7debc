/*
 * Keeps the chosen day as the text of a browser's date field and turns it into a `Date` only when
 * OK is pressed.
 */
import { useState } from 'react';
import type { DatePickerProps } from './DatePicker';
import { DialogFrame } from './DialogFrame';

const pad = (part: number) => String(part).padStart(2, '0');
/**
 * Local parts in the form the field needs, with months counted from 1: 5 March 2024 gives
 * `2024-03-05`. `toISOString` could give the neighbouring day, as it goes by UTC.
 */
const toText = (date: Date) => `${date.getFullYear()}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`;

/** A browser's own date field, in a dialog like the system's. */
export const DatePicker = ({ title, start, earliest, latest, onPick, onDismiss }: DatePickerProps) => {
  const [text, setText] = useState(toText(start));
  const min = earliest && toText(earliest);
  const max = latest && toText(latest);
  // Padded texts sort as their dates do. A missing bound is replaced by the text itself, which
  // always passes; an emptied field does not.
  const isPossible = text !== '' && text >= (min ?? text) && text <= (max ?? text);
  const confirm = () => {
    const [year = 0, month = 0, day = 0] = text.split('-').map(Number);
    // Built from parts to get local midnight; `new Date('2024-03-05')` would be midnight in UTC,
    // still 4 March in New York.
    onPick(new Date(year, month - 1, day));
  };
  return (
    <DialogFrame
      title={title}
      role="dialog"
      onDismiss={onDismiss}
      buttons={[
        { text: 'Cancel', onPress: onDismiss },
        { text: 'OK', onPress: confirm, disabled: !isPossible },
      ]}
    >
      <input
        type="date"
        aria-label={title}
        value={text}
        min={min}
        max={max}
        style={{ marginTop: 16, padding: 12, fontSize: 18 }}
        onChange={(event) => setText(event.target.value)}
      />
    </DialogFrame>
  );
};
