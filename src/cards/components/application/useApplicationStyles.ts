/*
 * Holds the styles that the steps of the card application share, from the progress bar to the
 * preview sections. The style sheet is built from the theme, so colours, spacing and type sizes
 * are taken from there and not fixed in the components. Components get the result by calling the
 * hook at the end.
 */
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * One side of a preview thumbnail. It serves as width and height, which keeps the picture square,
 * and is worked out once when the module loads.
 */
const THUMBNAIL = wp(25);

/**
 * Some entries only work on top of another and must come later in a style array: trackDone
 * replaces just the background of trackPart. The parts of the track share the width evenly through
 * flex, so the number of steps can change without a new size here. In section, whiteCard is spread
 * last and wins over entries of the same name before it. The edit button is 44 wide around an icon
 * of 22, which leaves 11 on each side; the right margin of -12 takes that gap back, so the icon
 * sits close to the edge of the rows.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: 4,
  },
  step: { color: colors.textMuted, fontSize: typography.sizes.sm },
  chosen: { color: colors.text, fontSize: typography.sizes.sm, fontWeight: typography.weights.bold },
  track: { flexDirection: 'row', gap: 6, marginTop: spacing.sm },
  trackPart: { flex: 1, height: 4, borderRadius: 2, backgroundColor: colors.border },
  trackDone: { backgroundColor: colors.primary },
  title: {
    marginTop: spacing.lg,
    marginBottom: spacing.lg,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  subtitle: {
    marginTop: spacing.sm,
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.md,
  },

  flag: { marginRight: 10, fontSize: 22 },
  phone: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10 },
  // With a large font the number takes a line of its own.
  phoneNumber: { minWidth: 160, flex: 1 },

  tile: {
    overflow: 'hidden',
    minHeight: 112,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginBottom: spacing.lg,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: colors.secondary,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.focusBg,
  },
  tileText: {
    paddingHorizontal: 16,
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
    textAlign: 'center',
  },
  tilePicture: { width: '100%', height: 200 },

  network: {
    minHeight: 56,
    justifyContent: 'center',
    marginBottom: spacing.lg,
    paddingHorizontal: spacing.px.md,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  networkText: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.bold },

  section: {
    marginBottom: spacing.lg,
    paddingHorizontal: 16,
    paddingBottom: 8,
    ...whiteCard,
  },
  sectionHead: { flexDirection: 'row', alignItems: 'center', minHeight: 52 },
  sectionTitle: { flex: 1, color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.md },
  edit: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginRight: -12 },
  missing: { color: colors.textMuted, fontWeight: typography.weights.normal },
  thumbnails: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingBottom: 8 },
  thumbnail: { width: THUMBNAIL, height: THUMBNAIL, borderRadius: borderRadius.lg },
}));

/** The looks of the application for a physical card. */
export const useApplicationStyles = () => useStyles(createStyles);
