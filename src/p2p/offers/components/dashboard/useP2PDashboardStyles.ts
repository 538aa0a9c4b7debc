/*
 * Builds the styles of the market's home from the theme and hands them out through one hook.
 * Colours, font sizes and most spacing come from the theme, so they follow it, while gaps, touch
 * heights and the padding of a trade row are plain numbers. The hook has to be called while a
 * component renders, like other React hooks.
 */
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ON_PRIMARY_TINT } from '@/ui/cardTokens';
import { SUM_LINE } from '@/ui/LargeSum';

/**
 * The heights of 44 are minimums, so larger text can still stretch a row. Only `escrow` has a
 * fixed height: it has to stay equal to the line of the sum, or what lies below would jump when
 * the sum comes in.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  // As high as the sum that takes the place of this line.
  escrow: { flexDirection: 'row', alignItems: 'center', gap: 12, height: hp(4.2) * SUM_LINE },
  bone: { backgroundColor: ON_PRIMARY_TINT },

  actions: { flexDirection: 'row', gap: 8 },
  shade: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },

  section: { marginTop: spacing.lg },
  sectionHead: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginBottom: spacing.xs },
  sectionTitle: {
    flex: 1,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  viewAll: { minHeight: 44, justifyContent: 'center', paddingLeft: spacing.px.md },
  viewAllText: {
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
    textDecorationLine: 'underline',
  },

  trade: { gap: 6, minHeight: 44, paddingHorizontal: 20, paddingVertical: 16 },
  line: { borderTopWidth: 1, borderTopColor: colors.divider },
  tradeHead: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
  muted: { color: colors.textMuted, fontSize: typography.sizes.sm },
  sum: {
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
    fontVariant: ['tabular-nums'],
  },
  side: { color: colors.primary, fontWeight: typography.weights.bold },
}));

/** The looks of the market's home. */
export const useP2PDashboardStyles = () => useStyles(createStyles);
