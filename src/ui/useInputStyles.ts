import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  holder: { marginBottom: spacing.lg },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: spacing.px.md,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
  },
  failed: { borderColor: colors.error, backgroundColor: colors.errorLight },
  text: { color: colors.text, fontSize: typography.sizes.md },
  placeholder: { color: colors.lightGray },
  error: {
    marginTop: spacing.xs,
    marginLeft: spacing.xs,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
}));

/** The looks of a form's fields, alike for those that are typed in and those that are picked. */
export const useInputStyles = () => useStyles(createStyles);
