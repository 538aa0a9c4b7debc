/*
 * Builds the themed styles for the card, title and button of a new invoice, and hands them out
 * through a hook.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * whiteCard is spread first so that the paddings after it win.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  card: {
    ...whiteCard,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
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
