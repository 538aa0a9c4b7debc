/*
 * Joins a field that looks like a select to a calendar. A press on the field mounts the picker,
 * and a pick or a dismissal unmounts it, so state held in the picker does not last from one
 * opening to the next.
 */
import { useState } from 'react';
import { DatePicker, type DatePickerProps } from '@/platform/DatePicker';
import { SelectField, type SelectFieldProps } from './SelectField';

interface DateFieldProps
  extends
    Omit<SelectFieldProps, 'label' | 'icon' | 'isOpen' | 'onPress'>,
    Pick<DatePickerProps, 'start' | 'earliest' | 'latest' | 'onPick'> {
  label: string;
}

/** A day that is picked from a calendar; `value` is how it is written. */
export const DateField = ({ start, earliest, latest, onPick, ...field }: DateFieldProps) => {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  return (
    <>
      <SelectField {...field} icon="calendar-outline" isOpen={isOpen} onPress={() => setOpen(true)} />
      {isOpen ? (
        <DatePicker
          title={field.label}
          start={start}
          earliest={earliest}
          latest={latest}
          onPick={(date) => {
            // Closing comes first, so the picker goes away even if `onPick` throws.
            close();
            onPick(date);
          }}
          onDismiss={close}
        />
      ) : null}
    </>
  );
};
