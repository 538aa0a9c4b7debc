import DateTimePicker from '@react-native-community/datetimepicker';

export interface DatePickerProps {
  title: string;
  /** Where it opens. */
  start: Date;
  latest: Date;
  onPick: (date: Date) => void;
  onDismiss: () => void;
}

/** The system's own dialog for a date; open as long as it is drawn. */
export const DatePicker = ({ title, start, latest, onPick, onDismiss }: DatePickerProps) => (
  <DateTimePicker
    mode="date"
    title={title}
    value={start}
    maximumDate={latest}
    onValueChange={(_event, date) => onPick(date)}
    onDismiss={onDismiss}
  />
);
