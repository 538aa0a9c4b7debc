/*
 * Lists the currency labels in a bottom sheet, marks the chosen one and reports a touch through
 * `onSelect`. It keeps no choice of its own, so the mark moves only when the caller passes a new
 * `chosen`.
 */
import { Text } from 'react-native';
import { chosenWhen } from '@/platform/chosen';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { SheetScrollView } from '@/ui/Sheet';
import { useBottomSheetStyles } from './sheetStyles';

interface CurrencyBottomSheetProps {
  /** The labels to choose from. */
  data: string[];
  chosen: string;
  onSelect: (label: string) => void;
}

export const CurrencyBottomSheet = ({ data, chosen, onSelect }: CurrencyBottomSheetProps) => {
  const styles = useBottomSheetStyles();
  // The label is key, text and answer at once, so `data` must not hold the same label twice.
  return (
    <SheetScrollView contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        Select Currency
      </Text>
      {data.map((label, place) => (
        <TouchableOpacity
          key={label}
          role="button"
          {...chosenWhen(label === chosen)}
          style={[styles.row, place > 0 && styles.line]}
          onPress={() => onSelect(label)}
        >
          <Text style={[styles.label, label === chosen && styles.chosen]}>{label}</Text>
        </TouchableOpacity>
      ))}
    </SheetScrollView>
  );
};
