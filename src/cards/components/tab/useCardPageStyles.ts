/*
 * Holds the styles shared by the carousel, the benefits and the quick access tiles of the Cards
 * tab. Some measures depend on each other across files: the benefit gap is used here as a margin
 * and in the benefits strip to work out widths. Change such a value through its constant, not in
 * one place alone.
 */
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ON_PRIMARY_TINT } from '@/ui/cardTokens';
import { edgeToEdge, PAGE_MARGIN, whiteCard } from '@/ui/pageFrame';

/**
 * Fixed, unlike the sizes from hp and wp, so the room inside for the name and balance does not
 * grow on a larger screen.
 */
const CARD_HEIGHT = 220;
/**
 * The radius is half of this, which makes the disc a circle.
 */
const DISC = 48;

/**
 * Exported because the width of a benefit is the snapping step less this gap; with another margin
 * the strip would no longer come to rest in line.
 */
export const BENEFIT_GAP = wp(3);

/**
 * Several entries are laid over another and set only what differs. The current dot keeps a height
 * of 8 and widens to 24, which makes it a pill, and benefitDisc replaces the disc's primary
 * colour, which would vanish on a benefit of the same colour. The bone is as tall as the balance
 * text at its usual size, hp(3.2), so the card hardly shifts when the sum arrives. A dot is 8 high
 * with 8 of padding on both sides, and a hit slop of 10 brings the area to press to 44.
 */
const createStyles = themed(({ colors, typography, borderRadius, shadows }) => ({
  carousel: edgeToEdge,
  page: { paddingBottom: hp(2) },
  card: {
    height: CARD_HEIGHT,
    marginHorizontal: PAGE_MARGIN,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.dark,
    ...shadows.strong,
  },
  picture: { position: 'absolute', width: '100%', height: '100%', borderRadius: borderRadius.xl },
  face: { flex: 1, justifyContent: 'space-between', padding: 20 },
  name: {
    alignSelf: 'flex-end',
    maxWidth: '80%',
    color: colors.white,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
    letterSpacing: 1,
  },
  balanceHead: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  balanceLabel: {
    color: colors.white,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.semibold,
    letterSpacing: 1.5,
    opacity: 0.85,
  },
  balance: { marginTop: 2, color: colors.white },
  bone: { width: wp(35), height: hp(3.2), marginTop: 6, borderRadius: 6, backgroundColor: ON_PRIMARY_TINT },

  dots: { flexDirection: 'row', justifyContent: 'center' },
  dotArea: { padding: 8 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.border },
  currentDot: { width: 24, backgroundColor: colors.primary },

  actions: { gap: 12 },
  action: { marginVertical: 0 },

  panel: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    marginTop: hp(2.4),
    paddingVertical: hp(1),
    ...whiteCard,
  },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    backgroundColor: colors.primary,
  },

  sectionTitle: {
    marginTop: hp(2.8),
    marginBottom: hp(1.2),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  // The gap after the last benefit is part of this space.
  benefits: { paddingLeft: PAGE_MARGIN, paddingRight: PAGE_MARGIN - BENEFIT_GAP },
  benefit: {
    marginRight: BENEFIT_GAP,
    padding: 20,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.primary,
  },
  benefitDisc: { backgroundColor: ON_PRIMARY_TINT },
  benefitTitle: {
    marginTop: hp(1.4),
    color: colors.white,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.md,
  },
  benefitText: {
    marginTop: 6,
    color: colors.white,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
    opacity: 0.9,
  },
}));

/** The looks of the Cards tab. */
export const useCardPageStyles = () => useStyles(createStyles);
