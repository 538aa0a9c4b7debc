/*
 * Holds the styles that the parts of a transfer's detail page share, built from the theme and
 * handed out through a single hook. As a hook, it has to be called while a component renders. The
 * banner and the detail rows both read from it, the rows partly by a name that comes with their
 * data.
 */
import { hp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/**
 * The radius is half of this, 36 for 72, which makes the square a circle; width, height and radius
 * all derive from it to keep it round.
 */
const BADGE = 72;

/**
 * The names success and error are looked up by the tone of a detail row, so renaming one breaks
 * that lookup. In card, whiteCard is spread last, so its values win over the paddings above it
 * wherever both set the same key.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: { flexGrow: 1 },
  badge: {
    alignSelf: 'center',
    width: BADGE,
    height: BADGE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BADGE / 2,
    backgroundColor: colors.primaryLight,
  },
  title: {
    marginTop: spacing.lg,
    marginBottom: spacing.xxl,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  banner: {
    flexDirection: 'row',
    marginBottom: spacing.lg,
    padding: spacing.px.lg,
    borderLeftWidth: 4,
    borderLeftColor: colors.warning,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.warningLight,
  },
  bannerTexts: { flex: 1, marginLeft: spacing.px.md },
  bannerTitle: {
    color: colors.warnignTextDark,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
  },
  bannerText: {
    marginTop: spacing.xs,
    color: colors.warnignTextDark,
    fontSize: typography.sizes.base,
    lineHeight: hp(2.3),
  },
  bannerHint: { fontStyle: 'italic' },
  card: {
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.xs,
    ...whiteCard,
  },
  success: { color: STATUS_COLORS.success },
  error: { color: colors.error },
  buttons: { marginTop: 'auto', paddingTop: spacing.xxl },
  button: { marginVertical: spacing.xs },
}));

/** The looks of a transfer in full. */
export const useActivityDetailsStyle = () => useStyles(createStyles);
