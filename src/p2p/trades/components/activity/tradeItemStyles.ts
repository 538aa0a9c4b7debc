/*
 * Holds the themed styles that TradeItem and TradeActivitySkeleton share, so that the grey cards
 * keep the layout of the real ones. A card is a stack of bands, and a band is a row with a left
 * and a right part. The automatic left margin of the right part keeps it at the far edge even when
 * the footer wraps. In the card, whiteCard is spread last, so its values win over the ones above
 * it.
 */
import { wp } from '@/core/theme/size';
import { themed } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * Sets both the icon drawn in TradeItem and the box around it, which have to match. With the
 * hitSlop of 14 given there, the touch area is 16 + 2 × 14 = 44 wide and high.
 */
export const ID_ICON = 16;

/** The looks of a trade's card, and of the grey one that stands in for it. */
export const tradeItemThemedStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  list: { flexGrow: 1, paddingTop: spacing.lg, paddingBottom: 24 },
  notice: { alignSelf: 'center', width: '92%' },
  card: {
    alignSelf: 'center',
    width: '92%',
    marginBottom: spacing.lg,
    padding: 16,
    ...whiteCard,
  },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing.px.md,
  },
  price: { marginVertical: spacing.lg },
  left: { flexShrink: 1, gap: 2 },
  right: { flexShrink: 1, alignItems: 'flex-end', gap: 2, marginLeft: 'auto' },
  badge: {
    overflow: 'hidden',
    alignSelf: 'flex-start',
    paddingHorizontal: spacing.px.md,
    paddingVertical: spacing.xs,
    borderRadius: borderRadius.md,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.bold,
    letterSpacing: typography.letterSpacing.wide,
  },
  name: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.semibold },
  muted: { color: colors.textMuted, fontSize: typography.sizes.sm },
  label: {
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    letterSpacing: typography.letterSpacing.wide,
  },
  amount: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  detail: { color: colors.textMuted, fontSize: typography.sizes.base },
  footer: {
    flexWrap: 'wrap',
    rowGap: spacing.sm,
    paddingTop: spacing.md,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  // A long state breaks into lines before the id beside it does; with a large font each has lines of its own.
  state: { flexGrow: 1, flexShrink: 1, flexBasis: wp(25) },
  idLine: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  copy: { width: ID_ICON, height: ID_ICON },
  id: {
    flexShrink: 1,
    textAlign: 'right',
    color: colors.textMuted,
    fontFamily: typography.fontFamilyMono,
    fontSize: typography.sizes.sm,
  },
}));
