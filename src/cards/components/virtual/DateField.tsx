/*
 * Shows a day as text in a select field and opens a picker over it to change the day. dayjs reads
 * the text as local midnight for the picker and formats the picked date in local time, so the day
 * does not shift with the time zone.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { DatePicker } from '@/platform/DatePicker';
import { SelectField } from './SelectField';

/**
 * Months count from zero, so this is 1 January 2000; the picker starts here while the value is
 * empty.
 */
const START = new Date(2000, 0, 1);
const EARLIEST = new Date(1900, 0, 1);

interface DateFieldProps {
  label: string;
  /** A day of the calendar as YYYY-MM-DD, never a moment in UTC. */
  value: string;
  error?: string;
  focusFor?: object;
  disabled: boolean;
  onChange: (date: string) => void;
}

/** A day in the past. */
export const DateField = ({ onChange, ...field }: DateFieldProps) => {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <SelectField
        {...field}
        placeholder="Select date"
        icon="calendar-outline"
        isOpen={isOpen}
        onPress={() => setOpen(true)}
      />
      {isOpen ? (
        <DatePicker
          title={field.label}
          start={field.value ? dayjs(field.value).toDate() : START}
          earliest={EARLIEST}
          latest={new Date()}
          onPick={(date) => {
            // Closing and reporting both belong to a pick; a dismissal closes the picker and
            // leaves the value as it was.
            close();
            onChange(dayjs(date).format('YYYY-MM-DD'));
          }}
          onDismiss={close}
        />
      ) : null}
    </>
  );
};
