/*
 * Builds the theme-dependent styles that the dialogs of a trade share, from the close button and
 * the round badge down to the action button. A dialog calls the hook during its render and picks
 * the entries it needs.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * Side length of the badge. The radius is half of it, 64 / 2 = 32, which turns the square into a
 * circle.
 */
const BADGE = 64;

/**
 * The error badge holds a background only, so it has to follow the plain badge in a style array to
 * win over its colour.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  close: {
    alignSelf: 'flex-end',
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: -12,
    marginRight: -12,
  },
  badge: {
    alignSelf: 'center',
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: spacing.lg,
    borderRadius: BADGE / 2,
    backgroundColor: colors.primaryLight,
  },
  errorBadge: { backgroundColor: colors.error },
  title: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  text: {
    marginTop: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
  rows: { marginTop: spacing.lg },
  notice: {
    marginTop: spacing.lg,
    padding: 14,
    borderRadius: borderRadius.lg,
    color: colors.text,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  button: { marginTop: spacing.lg, marginBottom: 0 },
}));

/** What the dialogs of a trade have in common. */
export const useDialogStyles = () => useStyles(createStyles);
