/*
 * Builds one theme-dependent style sheet for the components of the activity detail and hands it
 * out through a hook. Each component calls the hook for itself instead of being passed styles, so
 * a change to a shared entry shows in several places: `label`, for one, is used by both the detail
 * rows and the currency boxes.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * The highlight's negative side margin is matched by equal padding, so its tint reaches past the
 * row while the text stays in line with the other rows. Its `0D` is an alpha of 13/255, about 5%,
 * and needs a six-digit hex colour before it. The tip is placed absolutely, so showing it does not
 * push the row's content aside.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  page: { gap: spacing.lg },
  card: { ...whiteCard, padding: spacing.px.lg },
  header: { alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.xl },
  date: { color: colors.textMuted, fontSize: typography.sizes.base },

  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 28,
    paddingHorizontal: 12,
    borderRadius: borderRadius.full,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
  statusText: { fontSize: typography.sizes.sm, fontWeight: typography.weights.bold, letterSpacing: 0.5 },

  section: {
    marginBottom: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.bold,
    letterSpacing: 0.8,
  },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingVertical: spacing.xs },
  highlight: {
    marginHorizontal: -spacing.px.xs,
    paddingHorizontal: spacing.px.xs,
    borderRadius: borderRadius.md,
    backgroundColor: `${colors.primary}0D`,
  },
  texts: { flex: 1, minWidth: 0 },
  label: { color: colors.textMuted, fontSize: typography.sizes.sm },
  value: {
    marginTop: 2,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.medium,
  },

  tip: {
    position: 'absolute',
    right: 0,
    bottom: 42,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: borderRadius.md,
    backgroundColor: colors.dark,
  },
  tipText: { color: colors.white, fontSize: typography.sizes.sm },

  currencies: { flexDirection: 'row', alignItems: 'center', gap: spacing.px.xs },
  currency: {
    flex: 1,
    minWidth: 0,
    alignItems: 'center',
    gap: 4,
    padding: spacing.px.md,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  code: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.lg },
  amount: { color: colors.textMuted, fontSize: typography.sizes.base, textAlign: 'center' },

  note: { color: colors.text, fontSize: typography.sizes.md, lineHeight: typography.lineHeights.normal },
}));

/** The looks of one transfer of a store in full. */
export const useStoreActivityDetailStyles = () => useStyles(createStyles);
