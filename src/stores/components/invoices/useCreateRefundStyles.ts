/*
 * Builds the themed styles for creating a refund and hands them out through a hook.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * The running style keeps the primary colour but dims it to an opacity of 0.6, which fades
 * whatever lies inside it too.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  content: { gap: spacing.lg },
  card: {
    ...whiteCard,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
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
