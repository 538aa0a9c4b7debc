/*
 * Gives the deposit pages their common styles through one hook, which has to be called while a
 * component renders.
 */
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * The gap of content spaces its children, so help sets its own vertical margin to zero to avoid
 * adding to it. In facts, whiteCard comes last and wins over the padding if both set it.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  content: { gap: spacing.lg },
  lead: { color: colors.textMuted, fontSize: typography.sizes.md, lineHeight: typography.lineHeights.normal },
  help: { marginVertical: 0 },
  caption: {
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.semibold,
    letterSpacing: 1,
    textAlign: 'center',
  },
  plainCaption: { color: colors.textMuted, fontSize: typography.sizes.md, textAlign: 'center' },
  facts: { paddingHorizontal: 16, ...whiteCard },
  active: { color: STATUS_COLORS.success },
}));

/** The looks of the pages on which the user's own addresses stand. */
export const useDepositStyles = () => useStyles(createStyles);
