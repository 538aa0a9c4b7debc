import { ScrollView, Text } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface ChipsProps<Value> {
  /** No two options may have the same label. */
  options: readonly { label: string; value: Value }[];
  value: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
}

/** Lets the person choose one of a few options, in a row that scrolls where it is too long. */
export const Chips = <Value,>({ options, value, onChange, disabled }: ChipsProps<Value>) => {
  const styles = useStyles(createStyles);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroller}
      contentContainerStyle={styles.row}
    >
      {options.map((option) => {
        const isChosen = option.value === value;
        return (
          <TouchableOpacity
            key={option.label}
            role="button"
            aria-selected={isChosen}
            disabled={disabled}
            style={[styles.chip, isChosen && styles.chosen]}
            onPress={() => onChange(option.value)}
          >
            <Text style={[styles.text, isChosen && styles.chosenText]}>{option.label}</Text>
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  // The chips run to the edges of the screen.
  scroller: { flexGrow: 0, flexShrink: 0, marginHorizontal: -wp(5) },
  row: { gap: wp(2), paddingHorizontal: wp(5) },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: wp(4),
    borderRadius: 22,
    backgroundColor: colors.surfaceAlt,
  },
  chosen: { backgroundColor: colors.primary },
  text: { color: colors.text, fontSize: typography.sizes.base, fontWeight: '600' },
  chosenText: { color: colors.onPrimary },
}));
