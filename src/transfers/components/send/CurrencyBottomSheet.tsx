import { Text } from 'react-native';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { SheetScrollView } from '@/ui/Sheet';
import { useBottomSheetStyles } from './sheetStyles';

interface CurrencyBottomSheetProps {
  /** The labels to choose from. */
  data: string[];
  onSelect: (label: string) => void;
}

export const CurrencyBottomSheet = ({ data, onSelect }: CurrencyBottomSheetProps) => {
  const styles = useBottomSheetStyles();
  return (
    <SheetScrollView contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        Select Currency
      </Text>
      {data.map((label, place) => (
        <TouchableOpacity
          key={label}
          role="button"
          style={[styles.row, place > 0 && styles.line]}
          onPress={() => onSelect(label)}
        >
          <Text style={styles.label}>{label}</Text>
        </TouchableOpacity>
      ))}
    </SheetScrollView>
  );
};
