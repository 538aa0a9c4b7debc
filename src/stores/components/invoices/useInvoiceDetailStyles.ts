import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LABEL_BESIDE } from '@/ui/besideEachOther';

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: { flexGrow: 1, gap: spacing.lg, paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xl },
  middle: { flex: 1 },
  card: {
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.surface,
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
  unread: { paddingTop: spacing.md },
  note: { color: colors.text, fontSize: typography.sizes.base },
  retry: { alignSelf: 'flex-start', marginTop: 0 },
  button: { marginVertical: 0 },
}));

/** The looks of an invoice in full. */
export const useInvoiceDetailStyles = () => useStyles(createStyles);
