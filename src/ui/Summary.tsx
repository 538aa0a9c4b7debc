import { StyleSheet, Text, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LABEL_BESIDE, VALUE_BESIDE } from './besideEachOther';

/** The last two are whether the line stands out, as a total does, and a colour for its value. */
export type SummaryRow = [label: string, value: string, strong?: boolean, color?: string];

/** With larger texts than this an amount would break within its digits, so values stand below their labels. */
const LARGEST_BESIDE = 1.4;

/** What a transfer costs and brings, line by line, on a card whose ground `style` gives. */
export const Summary = ({ rows, style }: { rows: SummaryRow[]; style: StyleProp<ViewStyle> }) => {
  const styles = useStyles(createStyles);
  const isStacked = useWindowDimensions().fontScale > LARGEST_BESIDE;
  return (
    <View style={[styles.card, style]}>
      {rows.map(([label, value, strong, color]) => (
        <View key={label} style={[styles.row, isStacked && styles.stacked, strong && styles.strongRow]}>
          <Text style={[styles.label, strong && styles.strongLabel]}>{label}</Text>
          <Text
            style={[
              styles.value,
              isStacked && styles.valueBelow,
              strong && styles.strongValue,
              color ? { color } : null,
            ]}
          >
            {value}
          </Text>
        </View>
      ))}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  card: { paddingHorizontal: wp(4), paddingVertical: hp(0.8) },
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingVertical: hp(1.1) },
  strongRow: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
  label: { ...LABEL_BESIDE, color: colors.textMuted, fontSize: hp(1.65) },
  strongLabel: { color: colors.text },
  value: {
    ...VALUE_BESIDE,
    color: colors.text,
    fontSize: hp(1.65),
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
  },
  stacked: { flexDirection: 'column' },
  valueBelow: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', textAlign: 'left' },
  strongValue: { fontSize: hp(1.9), fontWeight: '800' },
}));
