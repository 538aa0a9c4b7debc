/*
 * Gives the two choice sheets, for currencies and for saved addresses, one common look.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * `line` draws a top border and is added from the second row on, so no rule appears under the
 * title. `middle` lets the loading spinner fill the sheet.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  content: { paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xxxl },
  middle: { flex: 1 },
  title: {
    marginBottom: spacing.sm,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  row: { minHeight: 56, justifyContent: 'center', paddingVertical: spacing.sm },
  line: { borderTopWidth: 1, borderTopColor: colors.divider },
  label: {
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  chosen: { color: colors.primary },
  address: {
    marginTop: 2,
    color: colors.textMuted,
    fontFamily: typography.fontFamilyMono,
    fontSize: typography.sizes.sm,
  },
}));

/** The looks of the lists to choose a currency or an address from. */
export const useBottomSheetStyles = () => useStyles(createStyles);
