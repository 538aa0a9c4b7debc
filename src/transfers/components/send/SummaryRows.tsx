import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Summary, type SummaryRow } from '@/ui/Summary';

/** The costs of a send, line by line; the last line is the total. */
export const SummaryRows = ({ rows }: { rows: [label: string, value: string][] }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const last = rows.length - 1;
  return (
    <Summary
      style={styles.card}
      rows={rows.map((row, place): SummaryRow => (place < last ? row : [...row, true, colors.primary]))}
    />
  );
};

const createStyles = themed(({ colors, borderRadius }) => ({
  card: { borderRadius: borderRadius.lg, backgroundColor: colors.hoverBg },
}));
