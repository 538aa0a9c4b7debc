/*
 * Holds one themed style sheet for the whole application for a store: the step marks, the form
 * card with its chips and switch, and the closing screen. StepIndicator, SoftwareStep and
 * StoreCreated share it through the hook, so an entry has to suit each of them that uses it.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * Width and height of a step's mark; half of it, 16, as the radius makes the square a circle.
 */
const MARK = 32;
/**
 * Made round the same way with a radius of 48; the icon of 64 in StoreCreated leaves 16 free on
 * each side.
 */
const BADGE = 96;

/**
 * The reached style is laid over marks and bars alike, so it should set nothing that fits only one
 * of them, such as a size. Three marks with two bars come to 3 × 32 + 2 × 56 = 208 across. The
 * negative top margin of the error draws it up into the space that the chips keep below them,
 * leaving spacing.lg less spacing.sm between the two.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  steps: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center' },
  mark: {
    width: MARK,
    height: MARK,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: MARK / 2,
    backgroundColor: colors.border,
  },
  reached: { backgroundColor: colors.primary },
  number: { color: colors.textMuted, fontSize: 14, fontWeight: '700' },
  reachedNumber: { color: colors.onPrimary },
  bar: { width: 56, height: 3, backgroundColor: colors.border },

  card: {
    ...whiteCard,
    marginTop: spacing.lg,
    padding: spacing.px.lg,
    paddingBottom: spacing.sm,
  },
  title: {
    marginBottom: spacing.lg,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  buttons: { flexDirection: 'row', gap: 12, marginTop: spacing.lg },
  button: { flex: 1, marginVertical: 0 },

  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginBottom: spacing.lg },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.full,
    backgroundColor: colors.white,
  },
  chosenChip: { borderColor: colors.primary, backgroundColor: colors.focusBg },
  chipText: { color: colors.text, fontSize: typography.sizes.base },
  chosenChipText: { color: colors.primary, fontWeight: typography.weights.bold },
  error: {
    marginTop: -spacing.sm,
    marginBottom: spacing.lg,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
  switchRow: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, marginBottom: spacing.sm },
  switchText: { flex: 1, color: colors.text, fontSize: typography.sizes.md },

  screen: { flex: 1, backgroundColor: colors.background },
  done: { flexGrow: 1, justifyContent: 'center', padding: spacing.px.xl },
  badge: {
    width: BADGE,
    height: BADGE,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE / 2,
    backgroundColor: colors.successLight,
  },
  doneTitle: {
    marginTop: spacing.xl,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    lineHeight: typography.lineHeights.relaxed,
    textAlign: 'center',
  },
  panel: {
    gap: spacing.md,
    marginTop: spacing.xxxl,
    padding: spacing.px.lg,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.surfaceAlt,
  },
  panelTitle: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.lg },
  panelText: {
    color: colors.text,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
}));

/** The looks of the application for a store. */
export const useStoreRegistrationStyles = () => useStyles(createStyles);
