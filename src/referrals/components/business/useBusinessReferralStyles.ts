/*
 * Builds the themed styles for two figure boxes or more in a row and for a table of stores with
 * dates and payment badges. The style sheet is made once from the theme by themed, and components
 * reach it through the hook, so colors and spacing follow the theme that useStyles finds. The two
 * payment badges are the exception, with fixed colors written as hex.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * Several entries are meant to be laid over another in a style array, where the later one wins:
 * firstRow after row drops the top line, and paid or pending after badge replaces its text color.
 * The side padding of a badge comes from paid and pending, as badge sets none. storeCell raises
 * the flex of cell from 1 to 2, so beside three plain cells a store gets two fifths of the width
 * left after the gaps.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  figures: { flexDirection: 'row', gap: spacing.px.md, marginTop: spacing.md },
  figure: {
    flex: 1,
    gap: spacing.xs,
    padding: spacing.px.md,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  figureText: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    lineHeight: typography.lineHeights.relaxed,
  },
  table: { paddingHorizontal: spacing.px.xs },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 48,
    paddingVertical: spacing.sm,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  firstRow: { borderTopWidth: 0 },
  headRow: { minHeight: 36 },
  headText: {
    color: colors.textMuted,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.bold,
  },
  cell: { flex: 1, minWidth: 0 },
  storeCell: { flex: 2 },
  wrappedRow: { flexWrap: 'wrap', columnGap: spacing.px.lg, rowGap: spacing.xs, paddingHorizontal: 4 },
  wrappedCell: { maxWidth: '100%' },
  storeLine: { width: '100%' },
  text: { color: colors.text, fontSize: typography.sizes.xs },
  store: { fontWeight: typography.weights.semibold },
  // Tight letters let a whole date fit on its line also on a small phone.
  date: { letterSpacing: -0.3 },
  badge: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingVertical: 3,
    borderRadius: borderRadius.sm,
    color: colors.text,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.semibold,
  },
  paid: { paddingHorizontal: 5, backgroundColor: '#D1FAE5', color: '#065F46' },
  pending: { paddingHorizontal: 5, backgroundColor: '#FEF3C7', color: '#92400E' },
}));

/** The looks of what the business programme has brought. */
export const useBusinessReferralStyles = () => useStyles(createStyles);
