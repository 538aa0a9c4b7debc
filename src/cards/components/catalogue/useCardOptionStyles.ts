/*
 * Holds the measures and styles of the card catalogue: the swiped cards, the feature rows, the
 * dialog and the coupon sheet. The card's measures are worked out once when the module loads, and
 * the styles are built from the theme on top of them. FULL_SIZE is exported because the swipe
 * animation has to reckon with the same distance that the layout produces.
 */
import { hp, panelHeight, wp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { edgeToEdge, whiteCard } from '@/ui/pageFrame';

/**
 * The base of the card's other measures: height, step width and the upper padding of upright cards
 * all follow from it.
 */
const CARD_WIDTH = wp(75);
/**
 * Keeps the proportions fixed: a width of 300 gives a height of 195.
 */
const CARD_HEIGHT = CARD_WIDTH * 0.65;
/**
 * Stands on both sides of a card. Margins in React Native do not collapse, so two neighbours lie
 * two margins apart, which is why FULL_SIZE adds it twice: 300 + 2 * 12 = 324. A gap added to the
 * row elsewhere would throw the animation off.
 */
const CARD_MARGIN = wp(3);

/** The distance from one card to the next. */
export const FULL_SIZE = CARD_WIDTH + 2 * CARD_MARGIN;

/**
 * The diameter of the round spot behind a feature's icon; half of it, 20, is the corner radius
 * that makes the square a circle.
 */
const DISC = 40;

/**
 * Several entries refine another and must follow it in a style array: uprightPicture narrows
 * picture to 80% and starts it at 10%, which centres it, and oldFee and newFee change
 * featureValue. The veil fills the card above the picture and darkens it, so that the white title
 * and price stand out. In features, whiteCard is spread last and wins over the padding if it names
 * the same entry. The info button is 44 wide around an icon of 22, and its margin of -10 takes
 * back most of the 11 left beside the icon.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  carousel: { ...edgeToEdge, flexGrow: 0, height: CARD_HEIGHT + panelHeight(6) },
  carouselContent: { alignItems: 'center' },
  card: {
    overflow: 'hidden',
    width: CARD_WIDTH,
    height: CARD_HEIGHT,
    marginHorizontal: CARD_MARGIN,
    borderRadius: borderRadius.xl,
    backgroundColor: '#8a7ecb',
  },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  uprightPicture: { left: '10%', width: '80%' },
  veil: {
    flex: 1,
    justifyContent: 'space-between',
    padding: wp(4),
    backgroundColor: 'rgba(0, 0, 0, 0.2)',
  },
  uprightText: { paddingTop: CARD_WIDTH * 0.05 },
  cardHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  cardTitle: {
    flexShrink: 1,
    color: colors.white,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: borderRadius.full,
    backgroundColor: colors.primary,
    color: colors.white,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.bold,
  },
  cardPrice: { color: colors.white, fontFamily: 'MontserratBold', fontSize: typography.sizes.xxl },

  dots: { flexDirection: 'row', justifyContent: 'center', marginBottom: hp(1) },
  dotArea: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.border },
  currentDot: { width: 12, backgroundColor: colors.primary },

  heading: {
    marginBottom: hp(1.2),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  features: {
    paddingHorizontal: 14,
    ...whiteCard,
  },
  feature: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, paddingVertical: 10 },
  line: { borderBottomWidth: 1, borderBottomColor: colors.divider },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    backgroundColor: colors.primaryLight,
  },
  featureTexts: { flex: 1 },
  featureLabel: { color: colors.textMuted, fontSize: typography.sizes.base },
  featureValues: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', gap: 8, marginTop: 2 },
  featureValue: {
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
  },
  oldFee: {
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.normal,
    textDecorationLine: 'line-through',
  },
  newFee: { color: STATUS_COLORS.success },
  info: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginRight: -10 },

  actions: { gap: 12, marginTop: hp(3) },
  action: { marginVertical: 0 },
  // A fact that stays on the page has to be read.
  redeemed: { opacity: 1 },
  redeemedText: { color: colors.text },

  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.overlay },
  dialog: { width: wp(86), padding: 24, borderRadius: borderRadius.xxl, backgroundColor: colors.white },
  dialogTitle: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.lg },
  dialogText: {
    marginTop: 8,
    marginBottom: 20,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },

  sheet: { flex: 1, paddingHorizontal: spacing.px.xl, paddingTop: 4 },
  sheetTitle: {
    marginBottom: hp(2),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  sheetButtons: { flexDirection: 'row', gap: 12 },
  sheetButton: { flex: 1, marginVertical: 0 },
}));

/** The looks of the card catalogue. */
export const useCardOptionStyles = () => useStyles(createStyles);
