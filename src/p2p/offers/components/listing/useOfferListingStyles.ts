/*
 * Holds the styles shared by a list of offers, its cards and the skeleton shown before them, so
 * that card and skeleton keep the same frame. The factory reads the theme, and components get the
 * result through the hook at the end.
 */
import { hp, legible } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * Half of it, 20, is the radius that turns the square into a circle. The skeleton writes these two
 * numbers out itself, so change them together.
 */
const AVATAR = 40;
/**
 * React Native counts the border as part of the width, so 12 less 1.5 on either side leaves 9 for
 * the colour. The border has the colour of the card's surface and so sets the dot apart from the
 * avatar.
 */
const DOT = 12;

/**
 * `whiteCard` is spread last in `card`, so its keys would win over the ones before it. The card,
 * the notice and the pages are all 92% wide and centred, which lines up their edges. In `foot`, a
 * long limit sends the payment method to a second line, and `rowGap` then keeps the two apart.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  body: { flex: 1, backgroundColor: colors.background },
  list: { flexGrow: 1, paddingTop: spacing.sm, paddingBottom: 24 },
  notice: { alignSelf: 'center', width: '92%' },
  pages: { alignSelf: 'center', width: '92%', justifyContent: 'flex-end', marginTop: 0 },

  card: {
    alignSelf: 'center',
    width: '92%',
    marginBottom: spacing.lg,
    padding: 16,
    ...whiteCard,
  },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  trader: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  avatar: {
    width: AVATAR,
    height: AVATAR,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: AVATAR / 2,
    backgroundColor: colors.primaryLight,
  },
  initials: { color: colors.primary, fontSize: 14, fontWeight: '700' },
  dot: {
    position: 'absolute',
    right: -1,
    bottom: -1,
    width: DOT,
    height: DOT,
    borderWidth: 1.5,
    borderColor: colors.surface,
    borderRadius: DOT / 2,
  },
  name: { flex: 1, color: colors.text, fontSize: typography.sizes.md, fontWeight: '700' },
  standing: { flexShrink: 1, alignItems: 'flex-end', gap: 1 },
  standingText: {
    color: colors.textMuted,
    fontSize: typography.sizes.xs,
    lineHeight: typography.sizes.xs * 1.4,
    textAlign: 'right',
  },
  online: { color: STATUS_COLORS.success, fontWeight: '600' },
  trades: { flexDirection: 'row', alignItems: 'center', gap: 4 },

  priceBlock: { flexDirection: 'row', alignItems: 'flex-end', gap: 12, marginTop: spacing.md },
  prices: { flex: 1 },
  priceLabel: {
    color: colors.textMuted,
    fontSize: typography.sizes.xs,
    fontWeight: '600',
    letterSpacing: 0.5,
  },
  price: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  code: { fontSize: legible(hp(1.5)) },
  available: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.sm },

  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    rowGap: 6,
    marginTop: spacing.md,
    paddingTop: spacing.md,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  limit: { flexShrink: 1, color: colors.text, fontSize: typography.sizes.sm },
  method: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: borderRadius.sm,
    backgroundColor: colors.primaryLight,
    color: colors.primary,
    fontSize: typography.sizes.xs,
    fontWeight: '600',
  },
}));

/** The looks of a list of offers and of its cards. */
export const useOfferListingStyles = () => useStyles(createStyles);
