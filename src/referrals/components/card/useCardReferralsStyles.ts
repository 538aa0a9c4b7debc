/*
 * Holds the themed styles for the card programme's summary parts: the reward figures, the tabs
 * with their list, the level boxes and the event rows. RewardsCard and NetworkSummary both draw
 * from it, so a change to an entry here can show in more than one card. Frames and captions come
 * from useReferralStyles instead.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * chosenTab and chosenTabText hold just the colors that differ, so they must come after tab and
 * tabText in a style array. A tab of 44 with the padding of 4 above and below makes the bar at
 * least 52 high. tabular-nums gives digits one width, so amounts don't shift sideways when they
 * change. The dot is round because its radius of 5 is half its side of 10; change them together.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  total: { marginVertical: spacing.md },
  figures: {
    flexDirection: 'row',
    gap: spacing.px.md,
    paddingTop: spacing.md,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  figure: { flex: 1, gap: spacing.xs },
  figureText: {
    color: colors.text,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.bold,
    fontVariant: ['tabular-nums'],
  },

  tabs: {
    flexDirection: 'row',
    gap: 4,
    padding: 4,
    borderRadius: borderRadius.full,
    backgroundColor: colors.surfaceAlt,
  },
  tab: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadius.full,
  },
  chosenTab: { backgroundColor: colors.primary },
  tabText: {
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  chosenTabText: { color: colors.white },
  list: { gap: spacing.md },

  levels: { flexDirection: 'row', gap: spacing.px.sm },
  level: {
    flex: 1,
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.px.xs,
    paddingVertical: spacing.lg,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.primaryLight,
  },
  levelCount: { color: colors.primary, fontFamily: 'MontserratBold', fontSize: typography.sizes.xxl },
  levelText: {
    color: colors.darkGray,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
    textAlign: 'center',
  },
  rows: { paddingBottom: spacing.xs },
  heading: {
    marginBottom: spacing.xs,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.md,
  },
  state: { flexDirection: 'row', alignItems: 'center' },
  dot: { width: 10, height: 10, marginRight: spacing.px.sm, borderRadius: 5 },
  stateText: { color: colors.textMuted, fontSize: typography.sizes.base },
}));

/** The looks of what the card programme has brought. */
export const useCardReferralsStyles = () => useStyles(createStyles);
