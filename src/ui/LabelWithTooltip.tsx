/*
 * Sets a field's label in a row and, where `tooltip` is a text that is not empty, puts a
 * `CustomTooltip` beside it with the label as its title.
 */
import { Text, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { CustomTooltip } from './CustomTooltip';

/** A field's label, with an explanation when there is one. */
export const LabelWithTooltip = ({ label, tooltip }: { label: string; tooltip?: string }) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      {tooltip ? (
        <View style={styles.tooltip}>
          <CustomTooltip title={label} content={tooltip} />
        </View>
      ) : null}
    </View>
  );
};

/**
 * Label and tooltip have the same bottom margin; with another one on either, centring in the row
 * would no longer keep them level.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: spacing.xs },
  label: {
    marginBottom: spacing.sm,
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
    letterSpacing: 0.2,
  },
  tooltip: { marginBottom: spacing.sm },
}));
