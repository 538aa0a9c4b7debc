import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ON_PRIMARY_PATTERN, ON_PRIMARY_TINT, raised } from '@/ui/cardTokens';

/** As the banner leaves on each side. */
const EDGE = wp(2.5);
const DISC = 55;

const createStyles = themed(({ colors, spacing, typography, borderRadius, shadows }) => ({
  balance: {
    overflow: 'hidden',
    marginTop: hp(1),
    marginHorizontal: EDGE,
    padding: wp(5),
    borderRadius: borderRadius.round,
    backgroundColor: colors.primary,
    ...raised(colors.primary),
  },
  circle: {
    position: 'absolute',
    top: -wp(16),
    right: -wp(12),
    width: wp(48),
    height: wp(48),
    borderRadius: borderRadius.full,
    backgroundColor: ON_PRIMARY_PATTERN,
  },
  balanceLabel: { color: colors.onPrimary, fontSize: hp(1.6), opacity: 0.85 },
  escrow: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: hp(6) },
  escrowSum: { color: colors.onPrimary },
  available: { color: colors.onPrimary, fontSize: hp(1.8), lineHeight: hp(2.6), fontWeight: '600' },
  bone: { backgroundColor: ON_PRIMARY_TINT },

  actions: { flexDirection: 'row', gap: wp(2.5), marginHorizontal: EDGE },
  action: {
    flex: 1,
    alignItems: 'center',
    paddingHorizontal: 2,
    paddingVertical: hp(1.4),
    borderRadius: borderRadius.xl,
    backgroundColor: colors.white,
    ...shadows.subtle,
  },
  pressed: { transform: [{ scale: 0.96 }] },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    backgroundColor: colors.primary,
  },
  actionText: {
    marginTop: hp(0.8),
    color: colors.text,
    fontSize: legible(hp(1.4)),
    fontWeight: '600',
    textAlign: 'center',
  },
  actionNote: { color: colors.textMuted, fontSize: 10, lineHeight: 13, textAlign: 'center' },

  section: { marginTop: spacing.lg, marginHorizontal: EDGE },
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

  trades: { borderRadius: borderRadius.xl, backgroundColor: colors.white, ...shadows.medium },
  noTrades: { minHeight: 0, paddingVertical: spacing.xxxl },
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
  side: { color: colors.primary, fontWeight: typography.weights.bold, textTransform: 'uppercase' },
}));

/** The looks of the market's home. */
export const useP2PDashboardStyles = () => useStyles(createStyles);
