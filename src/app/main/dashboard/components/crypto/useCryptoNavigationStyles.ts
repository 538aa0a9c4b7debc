import { Colors } from '@/core/theme/Colors';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors, spacing, typography, borderRadius, shadows }) => ({
  card: {
    marginHorizontal: wp(4),
    marginTop: hp(1),
    marginBottom: hp(1),
    padding: wp(4.5),
    borderRadius: borderRadius.xl,
    backgroundColor: colors.white,
    ...shadows.medium,
  },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 44,
    paddingHorizontal: 14,
    borderRadius: borderRadius.full,
    backgroundColor: colors.surfaceAlt,
  },
  dot: { width: 12, height: 12, marginRight: 6, borderRadius: 6, backgroundColor: Colors.orange },
  pillText: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.bold },
  eye: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginRight: -10 },
  balance: { marginTop: spacing.lg, color: colors.textMuted, fontSize: typography.sizes.md },
  rate: { marginTop: spacing.md, color: colors.textMuted, fontSize: typography.sizes.base },
  actions: { flexDirection: 'row', gap: wp(2.5), marginTop: spacing.lg },
  action: { flex: 1, paddingHorizontal: 6 },
  // The line that says "copied" lies in the lower margin, so that nothing moves when it comes.
  addressCard: { paddingBottom: 0 },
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
