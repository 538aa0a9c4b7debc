/*
 * Turns the theme's colours, spacing and type sizes into one set of styles for the bank account
 * card, and gives it out through a single hook, so that a change of a box here reaches whatever is
 * drawn with it.
 */
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { pageBody, whiteCard } from '@/ui/pageFrame';

/**
 * The order inside a style matters: whiteCard is spread last in card, so it wins over the gap and
 * padding before it, while the gap in skeletons wins over pageBody. In grows, flex with minWidth 0
 * takes the free width and may shrink below the width of its text. The badge needs overflow hidden
 * because iOS does not otherwise clip a text's background to its rounded corners. copied sets
 * nothing but a colour, so size and weight have to come from a style it is combined with.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  skeletons: { ...pageBody, gap: spacing.lg },
  card: {
    gap: spacing.lg,
    padding: 16,
    ...whiteCard,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.px.md },
  icon: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: colors.primaryLight,
  },
  grows: { flex: 1, minWidth: 0 },
  bank: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.semibold },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: spacing.px.sm,
    paddingVertical: spacing.xs,
    borderRadius: borderRadius.md,
    backgroundColor: colors.surfaceAlt,
    color: colors.primary,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.bold,
  },
  numberBox: {
    minHeight: 60,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.lightGray,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  caption: {
    color: colors.textMuted,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.semibold,
    letterSpacing: typography.letterSpacing.wider,
  },
  copied: { color: STATUS_COLORS.success },
  number: {
    marginTop: 2,
    color: colors.text,
    fontFamily: typography.fontFamilyMono,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.semibold,
  },
  holder: {
    marginTop: 2,
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.medium,
  },
  remove: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    minWidth: 96,
    minHeight: 44,
    paddingHorizontal: spacing.px.md,
    borderRadius: borderRadius.md,
    backgroundColor: colors.errorLight,
  },
  removeText: {
    color: colors.error,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
}));

/** The looks of a saved bank account and of its skeleton. */
export const useBankAccountStyles = () => useStyles(createStyles);
