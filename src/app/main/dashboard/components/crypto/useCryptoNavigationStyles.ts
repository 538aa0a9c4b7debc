/*
 * Builds the themed styles of the crypto tab: the pill with its dot, the balance and rate lines,
 * the row of actions and the card with the address. Components read them through the one hook at
 * the end.
 */
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ON_PRIMARY_TINT } from '@/ui/cardTokens';
import { whiteCard } from '@/ui/pageFrame';

/**
 * Most colours follow the theme passed in, but the dot takes its orange from the fixed Colors and
 * the pill its tint from ON_PRIMARY_TINT. The dot is round because its radius is half its side, 12
 * / 2 = 6. Action buttons share their row equally through flex, and addressLines takes the width
 * that the copy button leaves.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  pill: {
    gap: 4,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: borderRadius.full,
    backgroundColor: ON_PRIMARY_TINT,
  },
  dot: { width: 12, height: 12, marginRight: 6, borderRadius: 6, backgroundColor: Colors.orange },
  pillText: { color: colors.onPrimary, fontSize: typography.sizes.md, fontWeight: typography.weights.bold },
  balance: { marginTop: spacing.lg, fontSize: typography.sizes.md },
  rate: { marginTop: spacing.md },
  actions: { flexDirection: 'row', gap: wp(2.5), marginTop: spacing.lg },
  action: { flex: 1, paddingHorizontal: 6 },
  addressCard: {
    ...whiteCard,
    flexDirection: 'row',
    alignItems: 'center',
    // High enough for the line that tells of a copy: then nothing below moves.
    minHeight: 88,
    marginTop: spacing.lg,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  addressLines: { flex: 1 },
  addressLabel: {
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  address: {
    marginTop: 6,
    color: colors.textMuted,
    fontFamily: typography.fontFamilyMono,
    fontSize: typography.sizes.base,
  },
  // Its icon ends where the card's margin begins.
  copy: { marginRight: -12 },
  copied: { marginTop: 6, color: colors.primary, fontSize: typography.sizes.sm },
}));

/** The looks of the crypto tab. */
export const useCryptoNavigationStyles = () => useStyles(createStyles);
