/*
 * Holds one themed style sheet for the invoice and refund list: its header and tabs, the cards
 * with their facts and actions, and the sheet with its save button. InvoiceCard, ListTabs and
 * RecordFacts each call the hook for themselves instead of passing styles down, so a change to an
 * entry here can show in several of them.
 */
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LABEL_BESIDE } from '@/ui/besideEachOther';
import { pageBody, pageHead, whiteCard } from '@/ui/pageFrame';

/**
 * Variants hold only what differs, as they are laid over a base: activeTab over tab, activeTabText
 * over tabText, secondAction over action. An active tab thus keeps its minimum height of 44 and
 * gains just a background. Both actions have a flex of 1 and split their row in halves, with the
 * left border of the second as the line between them. The name grows, which pushes the status
 * badge to the far end of its row. The 20 by 20 of actionMark has to follow the icon size in
 * InvoiceCard.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  header: { ...pageHead, gap: spacing.md },
  tabs: {
    flexDirection: 'row',
    padding: 4,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderRadius: borderRadius.md,
  },
  activeTab: { backgroundColor: colors.primary },
  tabText: {
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  activeTabText: { color: colors.onPrimary },
  create: { marginVertical: 0 },

  middle: { flex: 1 },
  list: { ...pageBody, gap: spacing.lg },

  card: whiteCard,
  facts: { padding: spacing.px.lg, gap: spacing.xs },
  top: { flexDirection: 'row', alignItems: 'center', marginBottom: spacing.xs },
  caption: {
    color: colors.textMuted,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.semibold,
    letterSpacing: 0.5,
  },
  id: {
    marginTop: 2,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  name: { ...LABEL_BESIDE, flexGrow: 1 },
  amount: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  line: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  additional: {
    marginTop: spacing.sm,
    paddingHorizontal: spacing.px.md,
    paddingVertical: spacing.sm,
    borderRadius: borderRadius.md,
    backgroundColor: colors.warningLight,
  },
  additionalText: { color: colors.warnignTextDark, fontSize: typography.sizes.base },
  actions: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: colors.divider },
  action: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
  },
  secondAction: { borderLeftWidth: 1, borderLeftColor: colors.divider },
  actionText: {
    color: colors.primary,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  actionMark: { width: 20, height: 20 },

  sheet: { paddingHorizontal: spacing.px.xl, paddingTop: spacing.md, paddingBottom: hp(4) },
  sheetTitle: {
    marginBottom: spacing.lg,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  save: { marginTop: spacing.sm },
}));

/** The looks of a store's invoices and refunds. */
export const useInvoiceListStyles = () => useStyles(createStyles);
