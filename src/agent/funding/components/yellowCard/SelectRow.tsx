/*
 * Draws a pressable row with its label on the left and the chosen value, or else the placeholder,
 * on the right. It keeps no state: the caller holds the choice and decides in onPress what opens.
 */
import { Text } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { choiceLabel, SelectBox } from '@/ui/SelectField';

interface SelectRowProps {
  label: string;
  /** Missing while nothing is chosen. */
  value?: string;
  placeholder?: string;
  onPress: () => void;
}

/** A line of a group that opens what there is to choose from. */
export const SelectRow = ({ label, value, placeholder, onPress }: SelectRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <SelectBox aria-label={choiceLabel(label, value)} iconSize={hp(2)} style={styles.row} onPress={onPress}>
      <Text style={texts.lead}>{label}</Text>
      <Text style={[texts.item, styles.value]}>{value ?? placeholder}</Text>
    </SelectBox>
  );
};

// Set on the function itself and not passed as a prop, so it can be read from an element's type
// without rendering the row.
SelectRow.isBare = true;

const createStyles = themed(() => ({
  row: {
    minHeight: 56,
    paddingHorizontal: wp(4),
    paddingVertical: hp(0.8),
  },
  value: { flex: 1, marginHorizontal: wp(2.5), textAlign: 'right' },
}));
