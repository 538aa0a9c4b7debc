/*
 * Builds the themed styles for the block of latest transfers: its container and header, the link
 * to view them all, the card and the rows within it. The components get them through one hook, so
 * rows and frame share the same looks.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * Side of the round disc behind a row's arrow. The radius is derived from it, 48 / 2 = 24, so the
 * disc stays a circle when this number changes.
 */
const DISC = 48;

/**
 * In a row, names grows to take the free width and so pushes the amount to the far end. The line
 * is a top border kept apart from row, so that the first row can go without it.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  container: { marginTop: spacing.lg },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 44, marginBottom: spacing.xs },
  headerText: {
    flex: 1,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  loading: { opacity: 0.5 },
  viewAll: { minHeight: 44, justifyContent: 'center', paddingLeft: spacing.px.md },
  viewAllText: {
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
    textDecorationLine: 'underline',
  },
  card: whiteCard,
  row: { paddingHorizontal: 20, paddingVertical: 16 },
  line: { borderTopWidth: 1, borderTopColor: colors.divider },
  inner: { flexDirection: 'row', alignItems: 'center' },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
  },
  // With a large font the amount takes a line of its own.
  texts: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
    rowGap: 2,
    marginLeft: 12,
  },
  names: { flexGrow: 1, flexShrink: 1 },
  title: {
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  date: { marginTop: 4, color: colors.textMuted, fontSize: typography.sizes.sm },
  // Shrinks, or a phone would take the names to need no room.
  amount: {
    flexShrink: 1,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
    fontVariant: ['tabular-nums'],
  },
}));

/** The looks of the latest transfers. */
export const useAccountActivityStyles = () => useStyles(createStyles);
