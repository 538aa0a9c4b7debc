/*
 * Builds the styles of the online wallet card from the theme and shares them through one hook, so
 * that placeholder and wallet can keep the same measures.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { pageBody, whiteCard } from '@/ui/pageFrame';

/**
 * The radius of icon and remove is half their side, 20 of 40 and 18 of 36, which makes them
 * circles; change both numbers together. The spread of whiteCard comes last and wins over the
 * members before it.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  skeletons: { ...pageBody, gap: spacing.lg },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.md,
    padding: 16,
    ...whiteCard,
  },
  icon: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: colors.primaryLight,
  },
  texts: { flex: 1, minWidth: 0, gap: 4 },
  kind: {
    color: colors.textMuted,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.semibold,
    letterSpacing: typography.letterSpacing.wider,
  },
  url: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.bold },
  caption: { color: colors.primary, fontSize: typography.sizes.base },
  remove: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: colors.errorLight,
  },
}));

/** The looks of a saved online wallet and of its skeleton. */
export const useOnlineWalletStyles = () => useStyles(createStyles);
