/*
 * Builds the theme-dependent styles of the store report: a row of range choices, wrapping metric
 * boxes and round badges. The hook hands one module-level factory to `useStyles`, so components
 * deal with finished styles and not with the theme.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * The `chosen…` styles hold only a colour and have to be laid over `range` and `rangeText`. Two
 * metrics of 48% fill a line and leave 4% between them.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  ranges: {
    flexDirection: 'row',
    gap: 4,
    padding: 4,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  range: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadius.md,
  },
  chosenRange: { backgroundColor: colors.primary },
  rangeText: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  chosenRangeText: { color: colors.onPrimary },
  metrics: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: spacing.lg },
  metric: {
    ...whiteCard,
    width: '48%',
    padding: spacing.px.lg,
  },
  badge: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: colors.primaryLight,
  },
  label: {
    marginTop: spacing.md,
    marginBottom: spacing.xs,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
  },
}));

/** The looks of the store report. */
export const useStoreReportStyles = () => useStyles(createStyles);
