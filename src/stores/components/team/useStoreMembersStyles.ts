/*
 * Builds the theme-dependent styles shared by the team's member cards, its add and edit sheets and
 * the choice of role. The components call the hook and lay the styles for a state over a base
 * style, so a later entry in a style array overrides an earlier one.
 */
import { hp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { pageBody, pageHead, whiteCard } from '@/ui/pageFrame';

/**
 * `whiteCard`, `pageHead` and `pageBody` are spread first, so the properties after them win.
 * `facts` takes the room that the 44-wide actions leave, and its `minWidth: 0` lets a long email
 * shrink instead of pushing them off the card. `state` has the error colour by default, and
 * `active` replaces it with the success colour. `chosen` repaints the border as well as the
 * background, since `chip` sets a border colour of its own.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  header: { ...pageHead, gap: spacing.md },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  add: { marginVertical: 0 },

  middle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.lg,
    padding: spacing.px.xl,
  },
  note: {
    color: colors.textMuted,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.medium,
    textAlign: 'center',
  },
  list: { ...pageBody, gap: spacing.lg },

  card: {
    ...whiteCard,
    flexDirection: 'row',
    alignItems: 'center',
    padding: spacing.px.lg,
  },
  facts: { flex: 1, minWidth: 0, gap: 2 },
  role: {
    color: colors.primary,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.bold,
    letterSpacing: 0.5,
  },
  name: { color: colors.text, fontSize: typography.sizes.lg, fontWeight: typography.weights.semibold },
  email: { color: colors.textMuted, fontSize: typography.sizes.base },
  state: {
    marginTop: spacing.xs,
    color: colors.error,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.bold,
  },
  active: { color: STATUS_COLORS.success },
  action: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: 0.4 },

  sheet: { paddingHorizontal: spacing.px.xl, paddingTop: spacing.md, paddingBottom: hp(4) },
  sheetTitle: {
    marginBottom: spacing.lg,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  who: { marginBottom: spacing.lg, gap: 2 },
  roles: { flexDirection: 'row', gap: spacing.px.md },
  rolesTitle: {
    marginBottom: spacing.sm,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  chip: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primary },
  chipText: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.semibold },
  chosenText: { color: colors.onPrimary },
  error: {
    marginTop: spacing.xs,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
  save: { marginTop: spacing.xl, marginBottom: 0 },
}));

/** The looks of a store's team. */
export const useStoreMembersStyles = () => useStyles(createStyles);
