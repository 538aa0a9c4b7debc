import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: { gap: spacing.xl, paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xl },
  card: {
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.surface,
  },
  title: {
    marginTop: spacing.sm,
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  button: { marginVertical: spacing.sm },
  running: { backgroundColor: colors.primary, opacity: 0.6 },
}));

/** The looks of a refund. */
export const useCreateRefundStyles = () => useStyles(createStyles);
