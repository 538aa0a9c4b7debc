/*
 * Renders a controlled group of radio rows: `selectedItem` decides which row is marked, and a
 * press only reports the value of its row. The mark moves when the parent passes the new value
 * back. The type parameter ties the options, the selection and the callback to the same set of
 * strings.
 */
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { whiteCard } from '@/ui/pageFrame';

interface RadioOption<Value extends string> {
  label: string;
  /**
   * Serves as the React key and as the mark of selection, so it has to be unique within the
   * options; two rows with the same value would both look chosen.
   */
  value: Value;
  description?: string;
}

interface RadioGroupProps<Value extends string> {
  options: RadioOption<Value>[];
  /**
   * When it matches no option, no row is marked.
   */
  selectedItem: Value;
  /**
   * Also called when the row already chosen is pressed again.
   */
  onSelectedItem: (value: Value) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A few choices, each with an explanation. */
export const RadioGroup = <Value extends string>({
  options,
  selectedItem,
  onSelectedItem,
  containerStyle,
}: RadioGroupProps<Value>) => {
  const styles = useStyles(createStyles);
  return (
    <View role="radiogroup" style={[styles.group, containerStyle]}>
      {options.map(({ label, value, description }) => {
        const isSelected = value === selectedItem;
        return (
          <TouchableOpacity
            key={value}
            role="radio"
            aria-checked={isSelected}
            style={styles.option}
            onPress={() => onSelectedItem(value)}
          >
            <View style={[styles.circle, isSelected && styles.selected]}>
              {isSelected ? <View style={styles.dot} /> : null}
            </View>
            <View style={styles.texts}>
              <Text style={styles.label}>{label}</Text>
              {description ? <Text style={styles.description}>{description}</Text> : null}
            </View>
          </TouchableOpacity>
        );
      })}
    </View>
  );
};

/**
 * Each radius is half the width, which makes the shapes round. The 22 wide circle has a border of
 * 2 on both sides, which leaves 18 inside, so the dot of 10 has 4 around it. `whiteCard` is spread
 * last and wins over the paddings of the group if it sets them too.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  group: {
    marginBottom: spacing.lg,
    paddingHorizontal: 16,
    paddingVertical: spacing.xs,
    ...whiteCard,
  },
  option: { flexDirection: 'row', gap: spacing.px.md, minHeight: 44, paddingVertical: spacing.md },
  circle: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.lightGray,
    borderRadius: 11,
  },
  selected: { borderColor: colors.primary },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: colors.primary },
  texts: { flex: 1, gap: 2 },
  label: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.semibold },
  description: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
}));
