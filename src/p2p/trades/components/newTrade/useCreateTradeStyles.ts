/*
 * Holds the styles for the parts of the page that takes an offer, so that the amount box, the
 * facts and the account selector look alike. Components get them through the hook at the end,
 * while the exported width is a plain constant that the amount box needs to work out a font size.
 */
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { PAGE_MARGIN, whiteCard } from '@/ui/pageFrame';

/**
 * Diameter of the arrow's circle, with a radius of 32 / 2 = 16. The strip it sits in is only 1
 * high and centres it, so the circle reaches (32 - 1) / 2 = 15.5 beyond the line on both sides,
 * and its own background covers the line behind it.
 */
const ARROW = 32;

/** The width that an amount has beside the code of its currency. */
export const AMOUNT_WIDTH = wp(52);

/**
 * Where whiteCard is spread last, its values win over those written before it. Several entries
 * only adjust another one and must come after it in a style array: tooMuch after amount, terms
 * after card, tag after termsText. The code label hides its overflow so that its background is
 * clipped to the rounded corners. Tabular figures give the digits in captions equal widths, so the
 * text doesn't shift as numbers change.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  box: {
    paddingHorizontal: 16,
    ...whiteCard,
  },
  side: { paddingVertical: spacing.lg },
  sideLabel: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.medium,
  },
  amountRow: { flexDirection: 'row', alignItems: 'center' },
  amount: {
    flex: 1,
    // Lets the field shrink: a browser gives every field a width of its own.
    minWidth: 0,
    minHeight: 48,
    padding: 0,
    color: colors.text,
    fontFamily: 'MontserratBold',
  },
  tooMuch: { color: colors.error },
  code: {
    overflow: 'hidden',
    marginLeft: spacing.px.md,
    paddingHorizontal: spacing.px.md,
    paddingVertical: spacing.xs,
    borderRadius: borderRadius.xxl,
    backgroundColor: colors.primaryLight,
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.bold,
  },
  caption: {
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontVariant: ['tabular-nums'],
  },
  between: { height: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.border },
  arrow: {
    width: ARROW,
    height: ARROW,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: ARROW / 2,
    backgroundColor: colors.surface,
  },
  problem: { marginTop: spacing.lg },
  title: {
    marginTop: spacing.xxxl,
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  card: {
    paddingHorizontal: 16,
    paddingVertical: spacing.xs,
    ...whiteCard,
  },
  status: {
    flex: 1,
    textAlign: 'right',
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  terms: { paddingVertical: spacing.md },
  termsText: {
    color: colors.text,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  tag: { marginTop: spacing.xs, color: colors.textMuted },
  selector: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.md,
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: spacing.md,
    ...whiteCard,
  },
  selectorTexts: { flex: 1, gap: 2 },
  selectorLabel: { color: colors.textMuted, fontSize: typography.sizes.sm },
  selectorText: {
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  change: { color: colors.primary, fontSize: typography.sizes.base, fontWeight: typography.weights.semibold },
  sheet: { paddingHorizontal: PAGE_MARGIN },
  sheetTitle: {
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  add: { marginVertical: 0 },
  account: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.md,
    minHeight: 56,
    paddingVertical: spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  accountText: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
}));

/** The looks of the page that takes an offer. */
export const useCreateTradeStyles = () => useStyles(createStyles);
