import { Text } from 'react-native';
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
  return (
    <SelectBox aria-label={choiceLabel(label, value)} iconSize={hp(2)} style={styles.row} onPress={onPress}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{value ?? placeholder}</Text>
    </SelectBox>
  );
};

SelectRow.isBare = true;

const createStyles = themed(({ colors, typography }) => ({
  row: {
    minHeight: 56,
    paddingHorizontal: wp(4),
    paddingVertical: hp(0.8),
  },
  label: { color: colors.textMuted, fontSize: typography.sizes.md },
  value: {
    flex: 1,
    marginHorizontal: wp(2.5),
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: '600',
    textAlign: 'right',
  },
}));
