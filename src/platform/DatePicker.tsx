import DateTimePicker from '@react-native-community/datetimepicker';
import { useEffect, useRef, useState } from 'react';

export interface DatePickerProps {
  /** A browser shows it; the phone's own dialog has none. */
  title: string;
  /** The day at which the calendar opens. */
  start: Date;
  earliest?: Date;
  latest?: Date;
  onPick: (date: Date) => void;
  onDismiss: () => void;
}

/** The system's own dialog for a date; it is open for as long as this component is mounted. */
export const DatePicker = ({ start, earliest, latest, onPick, onDismiss }: DatePickerProps) => {
  const current = useRef({ onPick, onDismiss });
  useEffect(() => {
    current.current = { onPick, onDismiss };
  });
  // Fixed, because the phone would open the dialog anew, at its start, for each new handler or date.
  const [fixed] = useState(() => ({
    value: start,
    minimumDate: earliest,
    maximumDate: latest,
    onValueChange: (_event: unknown, date: Date) => current.current.onPick(date),
    onDismiss: () => current.current.onDismiss(),
  }));
  return <DateTimePicker mode="date" {...fixed} />;
};
