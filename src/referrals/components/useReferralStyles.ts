/*
 * Holds the themed styles that the referral parts have in common: the loading panel, the hero, the
 * white card with its caption, the code line with its actions, and the steps. The card programme's
 * components take card and caption from here and add their own hook for the rest, so a change to
 * either reaches all of those cards at once. Sizes of touch targets and icons are fixed numbers,
 * while most gaps, fonts and colors follow the theme.
 */
import { panelHeight } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * iconButton is 44 high for the finger, but its margins of -10 make it count as 24 in a row, so it
 * doesn't stretch a heading beside it. The border of stepsButton appends 80 as a hex alpha of
 * about one half, so colors.primary must be a six-digit hex: "#112233" gives "#11223380", while a
 * name or rgb() would give no valid color. heroIcon and stepIcon are circles because the radius is
 * half the side, 32 of 64 and 20 of 40. In card the padding follows the spread so that it wins
 * over whiteCard.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  page: { gap: spacing.lg },
  loading: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.lg,
    // As high as the failure that may take the place of this part, or the page would jump.
    minHeight: panelHeight(40),
  },
  muted: {
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },

  hero: {
    alignItems: 'center',
    padding: spacing.px.xl,
    borderRadius: borderRadius.xxl,
    backgroundColor: colors.primary,
  },
  heroIcon: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: spacing.md,
    borderRadius: 32,
    backgroundColor: 'rgba(255, 255, 255, 0.16)',
  },
  heroTitle: {
    color: colors.white,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  heroText: {
    marginTop: spacing.sm,
    color: colors.primaryLight,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },

  card: { ...whiteCard, padding: spacing.px.lg },
  cardHead: { flexDirection: 'row', alignItems: 'center' },
  caption: {
    flexShrink: 1,
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.semibold,
    letterSpacing: typography.letterSpacing.wider,
  },
  iconButton: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginVertical: -10 },

  codeLine: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.sm,
    minHeight: 60,
    marginTop: spacing.sm,
    paddingLeft: spacing.px.lg,
    paddingRight: spacing.px.xs,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  code: {
    flex: 1,
    // A browser would not let a long code shrink, and push the button out of the box.
    minWidth: 0,
    color: colors.text,
    fontFamily: typography.fontFamilyMono,
    fontSize: typography.sizes.xxl,
    fontWeight: typography.weights.bold,
    letterSpacing: 3,
  },
  copy: { backgroundColor: colors.white },
  actions: { flexDirection: 'row', gap: spacing.px.sm, marginTop: spacing.md },
  share: { flex: 1, marginVertical: 0, paddingVertical: spacing.md },
  qrToggle: {
    width: 56,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
  },
  qr: {
    alignSelf: 'center',
    marginTop: spacing.lg,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
  },

  stepsButton: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.px.xs,
    minHeight: 52,
    borderWidth: 1.5,
    borderColor: `${colors.primary}80`,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.white,
  },
  stepsButtonText: {
    flexShrink: 1,
    color: colors.primary,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
  },
  steps: { gap: spacing.lg, marginTop: spacing.md },
  heading: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.lg },
  step: { flexDirection: 'row', gap: spacing.px.md },
  stepIcon: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: colors.primaryLight,
  },
  stepText: {
    flex: 1,
    alignSelf: 'center',
    color: colors.text,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  bold: { fontWeight: typography.weights.bold },

  tableHeading: {
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
}));

/** The looks that both referral programmes share. */
export const useReferralStyles = () => useStyles(createStyles);
