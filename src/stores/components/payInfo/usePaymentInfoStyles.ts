import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

const COPY = 44;
const ARROW = 7;

const createStyles = themed(({ colors, spacing, typography, borderRadius, shadows }) => ({
  content: { gap: spacing.lg },
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.lg },
  loadingText: { color: colors.textMuted, fontSize: typography.sizes.md },

  card: { ...whiteCard, padding: spacing.px.lg },
  label: { marginBottom: spacing.xs, color: colors.textMuted, fontSize: typography.sizes.base },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.px.md },
  value: {
    flex: 1,
    minWidth: 0,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
    lineHeight: typography.lineHeights.normal,
  },
  copy: { backgroundColor: colors.primaryLight },

  qr: { alignItems: 'center', gap: spacing.md },
  noLink: {
    paddingVertical: spacing.xxxl,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    textAlign: 'center',
  },
  copyLink: { alignSelf: 'stretch', marginVertical: 0 },

  panels: { flexDirection: 'row', gap: spacing.px.lg },
  panel: {
    flex: 1,
    gap: spacing.sm,
    padding: spacing.px.lg,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.hoverBg,
  },
  panelTitle: {
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
  },
  panelText: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },

  // As wide as the text may be: by itself the bubble would be no wider than the small button that it lies over.
  // It points into the button's free edge, so that it also fits under the header.
  tooltip: { position: 'absolute', right: 0, bottom: COPY - 10, width: 250, alignItems: 'flex-end' },
  bubble: {
    maxWidth: 250,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: borderRadius.md,
    backgroundColor: colors.text,
    ...shadows.medium,
  },
  bubbleText: { color: colors.surface, fontSize: typography.sizes.sm, textAlign: 'center' },
  arrow: {
    marginRight: COPY / 2 - ARROW,
    borderTopWidth: ARROW,
    borderTopColor: colors.text,
    borderLeftWidth: ARROW,
    borderLeftColor: 'transparent',
    borderRightWidth: ARROW,
    borderRightColor: 'transparent',
  },
}));

/** The looks of how a store is paid, the bubble over a held button included. */
export const usePaymentInfoStyles = () => useStyles(createStyles);
