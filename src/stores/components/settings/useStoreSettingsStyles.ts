/*
 * Builds the theme-dependent styles of the store settings: the logo row, the notes and warnings,
 * and the retry button. Components get them through the hook, which passes the module-level
 * factory to `useStyles`.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * Used for both width and height, which keeps the logo square.
 */
const LOGO = 100;

/**
 * `noLogo` has no size of its own, so it must be combined with `logo`.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },

  logoRow: { flexDirection: 'row', alignItems: 'center', gap: 20, marginBottom: spacing.xl },
  logo: { width: LOGO, height: LOGO, borderRadius: borderRadius.xl },
  noLogo: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.surfaceAlt },
  logoButton: { flex: 1, marginVertical: 0 },

  note: {
    marginBottom: spacing.sm,
    color: colors.warnignTextDark,
    fontSize: typography.sizes.sm,
    lineHeight: typography.lineHeights.normal,
  },
  missing: {
    marginBottom: spacing.xl,
    paddingTop: spacing.md,
    paddingHorizontal: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.warningLight,
  },
  missingText: {
    color: colors.warnignTextDark,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  retry: { alignSelf: 'flex-start', marginTop: 0 },
}));

/** The looks of a store's settings. */
export const useStoreSettingsStyles = () => useStyles(createStyles);
