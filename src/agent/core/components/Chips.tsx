import { ScrollView, Text } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { chosenWhen } from '@/platform/chosen';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface ChipProps {
  label: string;
  isChosen: boolean;
  /** Whether others can be chosen beside it: then it has a tick. */
  isTicked?: boolean;
  disabled?: boolean;
  /** False where a tap does more than choose: it is dropped when one types on. */
  onlyChooses?: boolean;
  onPress: () => void;
}

export const Chip = ({ label, isChosen, isTicked = false, ...touch }: ChipProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <TouchableOpacity
      role={isTicked ? 'checkbox' : 'button'}
      aria-label={label}
      {...(isTicked ? { 'aria-checked': isChosen } : chosenWhen(isChosen))}
      style={[styles.chip, isChosen && styles.chosen]}
      {...touch}
    >
      {isTicked && isChosen ? <Ionicons name="checkmark" size={hp(1.9)} color={colors.onPrimary} /> : null}
      <Text style={[styles.text, isChosen && styles.chosenText]}>{label}</Text>
    </TouchableOpacity>
  );
};

interface ChipsProps<Value> extends Pick<ChipProps, 'disabled' | 'onlyChooses'> {
  /** No two options may have the same label. */
  options: readonly { label: string; value: Value }[];
  value: Value;
  onChange: (value: Value) => void;
}

/** Lets the person choose one of a few options, in a row that scrolls where it is too long. */
export const Chips = <Value,>({ options, value, onChange, ...touch }: ChipsProps<Value>) => {
  const styles = useStyles(createStyles);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroller}
      contentContainerStyle={styles.row}
    >
      {options.map((option) => (
        <Chip
          key={option.label}
          label={option.label}
          isChosen={option.value === value}
          {...touch}
          onPress={() => onChange(option.value)}
        />
      ))}
    </ScrollView>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  // The chips run to the edges of the screen.
  scroller: { flexGrow: 0, flexShrink: 0, marginHorizontal: -wp(5) },
  row: { gap: wp(2), paddingHorizontal: wp(5) },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wp(1.5),
    minHeight: 44,
    paddingHorizontal: wp(4),
    borderRadius: 22,
    backgroundColor: colors.surfaceAlt,
  },
  chosen: { backgroundColor: colors.primary },
  text: { color: colors.text, fontSize: typography.sizes.base, fontWeight: '600' },
  chosenText: { color: colors.onPrimary },
}));
