/*
 * Holds the styles that the pages and fields of the send forms share, built from the theme and
 * read through one hook. Some of them work only as a pair, such as `searched` with `suggestions`.
 */
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * `suggestions` is taken out of the layout and starts at the bottom edge of `searched`, so the
 * fields below do not move when matches appear. The `zIndex` on `searched` keeps the list above
 * those later siblings. Its top margin is a difference of two spacings: with 4 and 16 it would be
 * -12, which pulls the list up towards the input. Two buttons of 48% leave 4% of the row as the
 * gap between them. Of the warning's colours only the background follows the theme.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius, shadows }) => ({
  header: {
    marginBottom: spacing.xxl,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  currency: {
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.bold,
  },
  most: {
    marginTop: -spacing.sm,
    marginBottom: spacing.md,
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    lineHeight: typography.lineHeights.normal,
  },
  /** Around a field whose suggestions lie over what follows it. */
  searched: { zIndex: 1 },
  suggestions: {
    position: 'absolute',
    top: '100%',
    left: 0,
    right: 0,
    marginTop: spacing.xs - spacing.lg,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.white,
    ...shadows.medium,
  },
  suggestion: {
    minHeight: 56,
    justifyContent: 'center',
    paddingHorizontal: spacing.px.md,
    paddingVertical: spacing.sm,
  },
  suggestedName: {
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  suggestedEmail: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.sm },
  addressBook: { alignSelf: 'flex-end', marginTop: -spacing.md, marginBottom: spacing.sm },
  warning: {
    marginBottom: spacing.lg,
    padding: spacing.px.lg,
    borderWidth: 1,
    borderColor: '#FDE68A',
    borderRadius: borderRadius.lg,
    backgroundColor: colors.warningLight,
  },
  warningText: {
    color: '#92400E',
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  failure: {
    marginTop: spacing.lg,
    color: colors.error,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.medium,
    textAlign: 'center',
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { width: '48%', paddingHorizontal: wp(2), paddingVertical: hp(1.6) },
}));

/** The looks of all legacy sends. */
export const useSendPaymentStyles = () => useStyles(createStyles);
