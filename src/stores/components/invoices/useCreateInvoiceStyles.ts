import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  card: {
    marginHorizontal: spacing.px.xl,
    marginBottom: spacing.xl,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.surface,
  },
  title: {
    marginTop: spacing.sm,
    marginBottom: spacing.lg,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  button: { marginVertical: spacing.sm },
}));

/** The looks of a new invoice. */
export const useCreateInvoiceStyles = () => useStyles(createStyles);
