/*
 * Builds the style sheet of the USDC deposit components from the theme's colours, radii and type
 * sizes, with lengths scaled by wp and hp. The sheet is described once at module level, and
 * components get it through the hook.
 */
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

/** As wide as a camera needs the code, with the rest of the step still in sight. */
export const CODE_WIDTH = wp(40);

/**
 * The warning style sets only a background, so where it is combined with box it has to come later
 * in the style array to replace surfaceAlt.
 */
const createStyles = themed(({ colors, borderRadius, typography }) => ({
  block: { gap: hp(1.6), marginTop: hp(0.8) },
  strong: { color: colors.text, fontWeight: '700' },
  code: {
    alignSelf: 'center',
    padding: wp(2),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.white,
  },
  box: {
    gap: hp(0.8),
    padding: wp(3.5),
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  warning: { backgroundColor: colors.warningLight },
  warningText: { color: colors.warnignTextDark, fontSize: typography.sizes.base, lineHeight: hp(2.2) },
  strongWarning: { fontWeight: '700' },
}));

export const useUsdcStyles = () => useStyles(createStyles);
