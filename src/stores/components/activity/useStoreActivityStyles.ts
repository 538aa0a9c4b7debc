/*
 * Gathers the styles that the transfer card and the filter sheet share, built from the theme's
 * colours, spacing and type sizes. The factory stays private and components reach it through the
 * hook at the end, so they follow the theme and do not hold on to fixed values. A change to one
 * entry can therefore show in more than one component; the entries for facts, for instance, serve
 * every line of a card.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { pageHead, whiteCard } from '@/ui/pageFrame';

/**
 * Order counts wherever a shared look is spread: it comes first, so that the entries after it win,
 * as the zero bottom margin does over the page head. The chosen variants hold colours only and
 * must be listed after their base style; a chip thus keeps its size when it is pressed. Chips and
 * the card's foot are at least 44 high to stay easy to hit, and rows that wrap use gaps, which
 * leave no stray margin at a line's end.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.md },
  loadingText: { color: colors.textMuted, fontSize: typography.sizes.base },
  rows: { flexGrow: 0 },
  search: { ...pageHead, marginBottom: 0 },
  // As high without its spinner, so that nothing moves when the spinner comes.
  end: { height: 56, alignItems: 'center', justifyContent: 'center' },

  card: {
    ...whiteCard,
    marginBottom: spacing.lg,
    paddingHorizontal: spacing.px.lg,
    paddingTop: spacing.lg,
  },
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: spacing.px.md,
  },
  date: { color: colors.textMuted, fontSize: typography.sizes.base },
  amount: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
    fontVariant: ['tabular-nums'],
  },
  type: {
    marginTop: spacing.xs,
    marginBottom: spacing.sm,
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  fact: { marginTop: 2, color: colors.text, fontSize: typography.sizes.base },
  factLabel: { color: colors.textMuted },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.px.xl },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    marginTop: spacing.md,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  status: { fontSize: typography.sizes.sm, fontWeight: typography.weights.bold, letterSpacing: 0.5 },
  more: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  moreText: {
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },

  sheet: { paddingHorizontal: spacing.px.xl, paddingBottom: spacing.lg },
  section: {
    marginTop: spacing.lg,
    marginBottom: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.px.xs },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: spacing.px.md,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.full,
    backgroundColor: colors.surface,
  },
  chosenChip: { borderColor: colors.primary, backgroundColor: colors.primary },
  chipText: { color: colors.text, fontSize: typography.sizes.base, fontWeight: typography.weights.medium },
  chosenChipText: { color: colors.white },
  buttons: {
    flexDirection: 'row',
    gap: spacing.px.md,
    marginBottom: 20,
    paddingHorizontal: spacing.px.xl,
    paddingTop: spacing.md,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  button: { flex: 1, marginVertical: 0 },
}));

/** The looks of a store's activity. */
export const useStoreActivityStyles = () => useStyles(createStyles);
