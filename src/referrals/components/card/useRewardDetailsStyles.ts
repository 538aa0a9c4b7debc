/*
 * Holds the themed styles for a referral's card, the sheet with the network behind it, and the
 * status tag that both show. ReferralDetailCard, LevelSection and StatusTag share these entries:
 * names, name, date and figureText are used in the card and in the sheet's rows alike, so a change
 * to one of them shows in both places.
 */
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * StatusTag looks up success, warning and error by the result of statusLook, so these names must
 * match what that function returns; a search for their direct use finds nothing. They hold colors
 * and go over tag, as reachedBadge goes over badge, and paid and possible over figureText. The cap
 * on the width of tag, with the single line that StatusTag allows, cuts a long status short and
 * leaves room for the name. overflow hidden clips the background of a text to its round corners,
 * which iOS needs.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.px.sm },
  names: { flex: 1, gap: spacing.xs },
  name: { color: colors.text, fontSize: typography.sizes.lg, fontWeight: typography.weights.bold },
  date: { color: colors.textMuted, fontSize: typography.sizes.base },
  tag: {
    maxWidth: wp(40),
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: borderRadius.full,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.bold,
  },
  success: { backgroundColor: colors.successLight, color: '#065F46' },
  warning: { backgroundColor: colors.warningLight, color: colors.warnignTextDark },
  error: { backgroundColor: colors.errorLight, color: '#991B1B' },

  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.px.xs, marginTop: spacing.md },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: borderRadius.md,
    backgroundColor: colors.divider,
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.semibold,
  },
  reachedBadge: { backgroundColor: colors.primaryLight, color: colors.primary },

  figures: {
    flexDirection: 'row',
    gap: spacing.px.md,
    marginTop: spacing.md,
    paddingTop: spacing.md,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  // The amounts stand on one line, however many lines their labels take.
  figure: { flex: 1, justifyContent: 'space-between', gap: spacing.xs },
  figureText: { color: colors.text, fontSize: typography.sizes.lg, fontWeight: typography.weights.bold },
  paid: { color: '#10B981' },
  possible: { color: '#F59E0B' },
  open: { marginTop: spacing.lg, marginBottom: 0, paddingVertical: spacing.md },

  sheet: { paddingHorizontal: spacing.px.xl, paddingTop: spacing.sm, paddingBottom: spacing.xxxl },
  boxes: { flexDirection: 'row', gap: spacing.px.xs },
  box: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.sm,
    paddingHorizontal: spacing.px.xs,
    paddingVertical: spacing.md,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  boxText: { color: colors.textMuted, fontSize: typography.sizes.sm, textAlign: 'center' },
  section: { marginTop: spacing.xxl },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.sm,
    paddingVertical: spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  entryEnd: { alignItems: 'flex-end', gap: spacing.xs },
}));

/** The looks of one referral and of the network behind it. */
export const useRewardDetailsStyles = () => useStyles(createStyles);
