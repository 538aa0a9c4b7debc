/*
 * Builds from the theme the one set of styles that the offer steps and the footer under them
 * share. The style sheet itself stays private and is reached through the hook, so each caller gets
 * the looks of the current theme. A change to an entry such as heading or hint therefore shows
 * wherever the hook is used.
 */
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { PAGE_MARGIN, whiteCard } from '@/ui/pageFrame';

/**
 * The negative top margin of hint pulls it up towards the field that it explains. In card,
 * whiteCard is spread last, so a key that it shares with the lines above wins over them.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  heading: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  onlyHeading: { marginBottom: spacing.lg },
  subHeading: {
    marginTop: spacing.xs,
    marginBottom: spacing.lg,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  card: {
    gap: spacing.md,
    marginBottom: spacing.lg,
    padding: 16,
    ...whiteCard,
  },
  cardTitle: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.bold },
  label: { color: colors.textMuted, fontSize: typography.sizes.base },
  beside: { flexDirection: 'row', gap: spacing.px.md },
  half: { flex: 1, minWidth: 0 },
  hint: {
    marginTop: -spacing.sm,
    marginBottom: spacing.xl,
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    lineHeight: typography.lineHeights.normal,
  },
  footer: { paddingHorizontal: PAGE_MARGIN },
  footerColumn: { gap: spacing.sm, paddingTop: spacing.sm },
  error: {
    overflow: 'hidden',
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.error,
    color: colors.white,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.medium,
    lineHeight: typography.lineHeights.normal,
  },
  buttons: { flexDirection: 'row', gap: spacing.px.md },
  button: {
    flex: 1,
    marginVertical: 0,
    paddingHorizontal: wp(2),
    paddingVertical: hp(1.6),
    borderRadius: borderRadius.full,
  },
}));

/** The looks of the steps in which an offer is made. */
export const useCreateOfferStyles = () => useStyles(createStyles);
