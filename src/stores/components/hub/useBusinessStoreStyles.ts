/*
 * Holds the theme-dependent styles that the carousel, the quick access card and the hub's
 * placeholder share through one hook. A change here therefore moves the placeholder along with the
 * real parts, apart from the sizes that it sets for itself.
 */
import { panelHeight } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { PAGE_MARGIN, whiteCard } from '@/ui/pageFrame';

/**
 * Halved for the radius, 20, which makes a circle. The placeholder writes its own 40, so change
 * both.
 */
const DISC = 40;

/**
 * Slides are as wide as the window, so `slide` puts the page margin back around the panel.
 * `currentDot` is laid over `dot`, and its 12 equals the fixed height of the `dots` row, so the
 * row does not move when the page changes.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  slide: { paddingHorizontal: PAGE_MARGIN },
  panel: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: panelHeight(32),
    padding: spacing.px.xl,
    borderRadius: borderRadius.xxl,
  },
  picture: { width: 240, height: 120 },
  panelTitle: {
    marginTop: spacing.lg,
    color: colors.white,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  panelText: {
    marginTop: spacing.sm,
    color: colors.white,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
  dots: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 12,
    marginTop: spacing.lg,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.border },
  currentDot: { width: 12, height: 12, borderRadius: 6, backgroundColor: colors.primary },

  register: { marginVertical: spacing.lg },

  card: {
    ...whiteCard,
    paddingHorizontal: 16,
    paddingTop: 16,
    paddingBottom: 4,
  },
  cardTitle: {
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 60 },
  line: { borderBottomWidth: 1, borderBottomColor: colors.divider },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    backgroundColor: colors.primaryLight,
  },
  rowTitle: { flex: 1, color: colors.text, fontSize: 15, fontWeight: '600' },
}));

/** The looks of the store hub and of its placeholder. */
export const useBusinessStoreStyles = () => useStyles(createStyles);
