/*
 * Lets the user pick a percentage either by touching a mark or by dragging a slider. Both ways end
 * in the same `onChange`, and the component keeps no value itself: the thumb and the highlighted
 * mark follow the `value` that the parent passes back.
 */
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Slider } from '@/platform/Slider';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/**
 * `createStyles` gives the first and last marks their edge alignment by the values 0 and 100, so a
 * change of these ends has to be made there too.
 */
const MARKERS = [0, 25, 50, 75, 100];

const labelOf = (percent: number) => (percent === 100 ? 'MAX' : `${percent}%`);

interface PercentageSliderProps {
  /** The share in percent, 0 to 100. */
  value: number;
  /**
   * Runs at a touch on a mark, while the thumb slides and again at its release, so the handler
   * must bear repeated calls with the same percent.
   */
  onChange: (percent: number) => void;
  disabled?: boolean;
}

/** Chooses a share of what can be spent. */
export const PercentageSlider = ({ value, onChange, disabled = false }: PercentageSliderProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // A typed amount can give a broken share. 49.6 rounds to 50 and lights the 50% mark, while 49.4
  // rounds to 49 and lights none.
  const percent = Math.round(value);
  return (
    <View style={[styles.block, disabled && styles.disabled]}>
      <View style={styles.markers}>
        {MARKERS.map((marker) => (
          <TouchableOpacity
            key={marker}
            role="button"
            aria-label={labelOf(marker)}
            aria-disabled={disabled}
            disabled={disabled}
            style={[styles.marker, marker === 0 && styles.first, marker === 100 && styles.last]}
            onPress={() => onChange(marker)}
          >
            <Text style={[styles.label, marker === percent && styles.chosen]}>{labelOf(marker)}</Text>
          </TouchableOpacity>
        ))}
      </View>
      <View style={styles.slider}>
        <Slider
          label="Share of your balance"
          value={percent}
          color={colors.primary}
          disabled={disabled}
          onSlide={onChange}
          onRelease={onChange}
        />
      </View>
    </View>
  );
};

/**
 * The row reaches 12 beyond the block on both sides, and the outer marks pad their text by the
 * same 12, so "0%" and "MAX" line up with the block's edges. These numbers have to change
 * together.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  block: { marginBottom: spacing.lg },
  disabled: { opacity: 0.5 },
  // Each mark stands over the place of the thumb at its value.
  markers: { flexDirection: 'row', justifyContent: 'space-between', marginHorizontal: -12 },
  marker: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  first: { alignItems: 'flex-start', paddingLeft: 12 },
  last: { alignItems: 'flex-end', paddingRight: 12 },
  label: {
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.semibold,
  },
  chosen: { color: colors.primary },
  slider: { flexDirection: 'row' },
}));
