import DateTimePicker from '@react-native-community/datetimepicker';
import { useEffect, useRef, useState } from 'react';

export interface DatePickerProps {
  title: string;
  /** Where it opens. */
  start: Date;
  earliest?: Date;
  latest?: Date;
  onPick: (date: Date) => void;
  onDismiss: () => void;
}

/** The system's own dialog for a date; open as long as it is drawn. */
export const DatePicker = ({ title, start, earliest, latest, onPick, onDismiss }: DatePickerProps) => {
  const current = useRef({ onPick, onDismiss });
  useEffect(() => {
    current.current = { onPick, onDismiss };
  });
  // With a new handler or date the phone would open the dialog anew, at its start.
  const [fixed] = useState(() => ({
    value: start,
    minimumDate: earliest,
    maximumDate: latest,
    onValueChange: (_event: unknown, date: Date) => current.current.onPick(date),
    onDismiss: () => current.current.onDismiss(),
  }));
  return <DateTimePicker mode="date" title={title} {...fixed} />;
};
