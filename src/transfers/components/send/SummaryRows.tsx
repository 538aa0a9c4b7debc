import { Text, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LABEL_BESIDE, VALUE_BESIDE } from '@/ui/besideEachOther';

/** What a send costs, line by line; the last line counts. */
export const SummaryRows = ({ rows }: { rows: [label: string, value: string][] }) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.card}>
      {rows.map(([label, value], place) => {
        const isLast = place === rows.length - 1;
        return (
          <View key={label} style={[styles.row, isLast && styles.lastRow]}>
            <Text style={[styles.label, isLast && styles.lastLabel]}>{label}</Text>
            <Text style={[styles.value, isLast && styles.lastValue]}>{value}</Text>
          </View>
        );
      })}
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  card: {
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: spacing.sm },
  lastRow: { marginTop: spacing.xs, borderTopWidth: 1, borderTopColor: colors.border },
  label: { ...LABEL_BESIDE, color: colors.textMuted, fontSize: typography.sizes.base },
  lastLabel: { color: colors.text, fontWeight: typography.weights.semibold },
  value: {
    ...VALUE_BESIDE,
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
    fontVariant: ['tabular-nums'],
  },
  lastValue: {
    color: colors.primary,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.bold,
  },
}));
