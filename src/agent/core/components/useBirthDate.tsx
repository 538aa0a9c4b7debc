import dayjs from 'dayjs';
import { useState } from 'react';
import { DatePicker } from '@/platform/DatePicker';
import { maxBirthDate } from '../rules/birthDate';

const START = new Date(1990, 0, 1);
const STORED = 'YYYY-MM-DD';

/**
 * For a field with a birth date, which is picked and not typed: the text to show, what opens the dialog, and
 * the dialog, which is drawn beside the field. Dates are those of the calendar, never moments in UTC.
 */
export const useBirthDate = (value: string, onChange: (date: string) => void) => {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  const chosen = dayjs(value);
  return {
    shown: value && chosen.isValid() ? chosen.format('MMM D, YYYY') : '',
    open: () => setOpen(true),
    dialog: isOpen ? (
      <DatePicker
        title="Date of birth"
        start={value && chosen.isValid() ? chosen.toDate() : START}
        latest={maxBirthDate()}
        onPick={(date) => {
          close();
          onChange(dayjs(date).format(STORED));
        }}
        onDismiss={close}
      />
    ) : null,
  };
};
