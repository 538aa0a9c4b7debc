/*
 * Keeps one themed style sheet for the parts of the dashboard, together with the measures of an
 * offer card. The measures are exported because SpecialOffers needs them as plain numbers for its
 * snapping, while the sheet uses the same ones for the card itself. Components read the sheet
 * through the hook, during rendering.
 */
import { hp, legible, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ON_PRIMARY_TINT } from '@/ui/cardTokens';
import { PAGE_MARGIN } from '@/ui/pageFrame';

/**
 * The `dot` style fills the same space: 10 plus a margin of 13 on both sides is 36. Either can
 * take the other's place without moving its neighbours.
 */
const EYE = 36;

/** From the start of one special offer to that of the next. */
export const OFFER_GAP = 15;
/**
 * Worked out once, when the module loads, as SpecialOffers derives its snap interval from it
 * outside any component.
 */
export const OFFER_WIDTH = wp(70);

/**
 * The right padding of `offers` makes up what the last card's own margin lacks: with a PAGE_MARGIN
 * of 20 it is 5, and 15 + 5 gives 20 again. Math.max keeps it from going negative when the page
 * margin is smaller than the gap. `activeDot` sets only width and colour, so it has to follow
 * `offerDot` in a style array, from which it keeps the height and the round ends.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  page: { flex: 1, backgroundColor: colors.background },

  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    paddingHorizontal: PAGE_MARGIN,
    paddingVertical: hp(1.4),
  },
  greeting: { flex: 1 },
  hello: { color: colors.textMuted, fontSize: hp(1.6) },
  name: { marginTop: 2, color: colors.text, fontFamily: 'MontserratBold', fontSize: hp(2.3) },
  refer: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: wp(3.5),
    borderRadius: borderRadius.full,
    backgroundColor: colors.primaryLight,
  },
  referText: { color: colors.primary, fontSize: legible(hp(1.5)), fontWeight: '700' },

  picker: { borderRadius: borderRadius.full, backgroundColor: ON_PRIMARY_TINT },
  balanceHead: { marginTop: hp(1.8) },
  eye: {
    width: EYE,
    height: EYE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: EYE / 2,
    backgroundColor: ON_PRIMARY_TINT,
  },
  dot: { width: 10, height: 10, margin: 13, borderRadius: 5, backgroundColor: ON_PRIMARY_TINT },
  bone: { borderRadius: borderRadius.md, backgroundColor: ON_PRIMARY_TINT },
  allAssets: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    gap: 4,
  },
  allAssetsText: { color: colors.onPrimary, fontSize: hp(1.7), fontWeight: '700' },
  payments: { flexDirection: 'row', gap: wp(2.5), marginTop: hp(0.6) },
  payment: { flex: 1, paddingHorizontal: wp(1.5) },
  paymentText: { fontSize: legible(wp(3.4)) },

  actions: { flexDirection: 'row', gap: wp(2.5), marginTop: spacing.lg },

  sectionTitle: {
    marginTop: hp(2.8),
    marginBottom: hp(1.2),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  // The gap after the last offer is part of this space.
  offers: { paddingLeft: PAGE_MARGIN, paddingRight: Math.max(0, PAGE_MARGIN - OFFER_GAP) },
  offer: {
    overflow: 'hidden',
    width: OFFER_WIDTH,
    marginRight: OFFER_GAP,
    borderRadius: borderRadius.xl,
    // The ground behind the pictures, which do not fill every window.
    backgroundColor: '#E8E6F7',
  },
  offerImage: { width: '100%', height: panelHeight(20) },
  dots: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    marginTop: spacing.md,
  },
  offerDot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.border },
  activeDot: { width: 18, backgroundColor: colors.primary },
}));

/** The looks of the legacy home, its balance card included. */
export const useDashboardStyles = () => useStyles(createStyles);

/**
 * Derived from the hook, so it follows the sheet when a style is added or renamed.
 */
export type DashboardStyles = ReturnType<typeof useDashboardStyles>;
