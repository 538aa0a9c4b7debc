/*
 * Holds the themed styles for the invites: the page with its list, the card of one invite, the
 * detail sheet and the form. InviteItem, InviteDetail and InviteForm share the one hook, and sheet
 * frames both the detail and the form, so a change to it moves both. The page frame and the white
 * card come from shared pieces that are spread in and then adjusted.
 */
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { BELOW_LIST } from '@/ui/AddButton';
import { pageBody, pageHead, whiteCard } from '@/ui/pageFrame';

const createStyles = themed(({ colors, spacing, typography }) => ({
  head: { ...pageHead, gap: spacing.md },
  intro: {
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  middle: { flex: 1 },
  list: {
    ...pageBody,
    gap: spacing.lg,
    paddingBottom: BELOW_LIST,
  },

  card: {
    ...whiteCard,
    paddingTop: spacing.md,
    paddingHorizontal: spacing.px.lg,
  },
  line: { flexDirection: 'row', paddingVertical: spacing.xs },
  label: { width: '32%', paddingRight: 8, color: colors.textMuted, fontSize: typography.sizes.base },
  value: {
    flex: 1,
    minWidth: 0,
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  status: { color: STATUS_COLORS.success },
  view: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    marginTop: spacing.sm,
    borderTopWidth: 1,
    borderTopColor: colors.divider,
  },
  viewText: {
    color: colors.primary,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },

  sheet: { paddingHorizontal: spacing.px.xl, paddingTop: spacing.sm, paddingBottom: spacing.xxxl },
  detail: {
    gap: spacing.xs,
    paddingVertical: spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  detailLabel: { color: colors.textMuted, fontSize: typography.sizes.base },
  detailValue: {
    color: colors.text,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },

  formIntro: {
    marginBottom: spacing.lg,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  message: { marginBottom: spacing.xs },
  hint: { marginBottom: spacing.lg, color: colors.textMuted, fontSize: typography.sizes.sm },
  choice: { flexDirection: 'row', alignItems: 'center', gap: spacing.px.md, minHeight: 44 },
  choiceText: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
}));

/** The looks of the invites. */
export const useMyInviteStyles = () => useStyles(createStyles);
