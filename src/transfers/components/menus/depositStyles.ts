import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors, spacing, typography, components }) => ({
  content: {
    gap: spacing.lg,
    paddingHorizontal: spacing.px.xl,
    paddingTop: spacing.sm,
    paddingBottom: spacing.xxxl,
  },
  lead: { color: colors.textMuted, fontSize: typography.sizes.md, lineHeight: typography.lineHeights.normal },
  // The notice keeps the distance from the edge that this page has already.
  notice: { marginHorizontal: -wp(5) },
  help: { marginVertical: 0 },
  caption: {
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.semibold,
    letterSpacing: 1,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  plainCaption: { color: colors.textMuted, fontSize: typography.sizes.md, textAlign: 'center' },
  facts: { ...components.card.elevated, paddingVertical: 0 },
  active: { color: colors.success },
}));

/** The looks of the pages on which the user's own addresses stand. */
export const useDepositStyles = () => useStyles(createStyles);
