/*
 * Builds the themed styles for the full view of an invoice, its refund blocks included, and hands
 * them out through a hook.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LABEL_BESIDE } from '@/ui/besideEachOther';
import { whiteCard } from '@/ui/pageFrame';

/**
 * Shared pieces are spread first, so the entries after them win: the title takes LABEL_BESIDE and
 * then grows to fill what its row leaves free.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: { gap: spacing.lg },
  middle: { flex: 1 },
  card: {
    ...whiteCard,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
  },
  top: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  title: {
    ...LABEL_BESIDE,
    flexGrow: 1,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  refund: {
    marginBottom: spacing.md,
    paddingHorizontal: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  note: { color: colors.text, fontSize: typography.sizes.base },
  button: { marginVertical: 0 },
}));

/** The looks of an invoice in full. */
export const useInvoiceDetailStyles = () => useStyles(createStyles);
