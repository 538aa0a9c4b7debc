/*
 * Holds the styles shared by the components for card requests, so that the list rows, the details
 * and their placeholders stay alike. The sheet is built from the theme's values, and components
 * reach it through the hook at the end. A change to an entry such as badge or details shows in
 * more than one component.
 */
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * Order matters in row: whiteCard is spread last, so its values replace those of the same name
 * above it. Entries with flex 1, such as words and title, take the width left by their neighbours,
 * which pushes the chevron or the badge to the far edge. The bones draw their own divider and
 * space their two halves apart, to resemble the lines of facts they stand in for. Sizes from wp,
 * hp and panelHeight are worked out from the screen, while plain numbers stay fixed.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  awaited: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 12,
    padding: 14,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.primaryLight,
  },
  awaitedText: { flex: 1, color: colors.text, fontSize: typography.sizes.base },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 12,
    padding: 14,
    ...whiteCard,
  },
  picture: { width: 80, height: 50 },
  words: { flex: 1, gap: 4 },
  // With a large font the badge goes below the name.
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  name: {
    flexGrow: 1,
    flexShrink: 1,
    minWidth: '45%',
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
  },
  // Shrinks, or a phone would take the name to need no room.
  badge: {
    flexShrink: 1,
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: borderRadius.full,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.bold,
  },
  type: { color: colors.textMuted, fontSize: typography.sizes.base },
  when: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  date: { color: colors.textMuted, fontSize: typography.sizes.sm },

  state: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: panelHeight(50),
    paddingHorizontal: wp(8),
  },
  stateText: {
    marginTop: spacing.lg,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },

  details: { paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xxxl },
  detailsHead: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: spacing.md },
  title: {
    flex: 1,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  section: {
    marginTop: spacing.xxl,
    marginBottom: spacing.xs,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.md,
  },
  bones: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingVertical: hp(1.3),
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
}));

/** The looks of the card requests. */
export const useRequestStyles = () => useStyles(createStyles);
