import { Colors } from '@/core/theme/Colors';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ON_PRIMARY_TINT } from '@/ui/cardTokens';

const createStyles = themed(({ colors, spacing, typography, borderRadius, shadows }) => ({
  hero: { marginHorizontal: wp(4), marginVertical: hp(1) },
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
    marginHorizontal: wp(4),
    marginVertical: hp(1),
    padding: wp(4.5),
    // The line that tells of a copy lies in the lower margin, so that nothing moves.
    paddingBottom: 0,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.white,
    ...shadows.medium,
  },
  addressLabel: {
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  addressRow: { flexDirection: 'row', alignItems: 'center' },
  address: {
    flex: 1,
    color: colors.textMuted,
    fontFamily: typography.fontFamilyMono,
    fontSize: typography.sizes.base,
  },
  copy: { marginRight: -10 },
  copied: {
    minHeight: hp(2.8),
    color: colors.primary,
    fontSize: typography.sizes.sm,
  },
}));

/** The looks of the crypto tab. */
export const useCryptoNavigationStyles = () => useStyles(createStyles);
