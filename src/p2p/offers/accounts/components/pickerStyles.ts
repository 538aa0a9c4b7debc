/*
 * Gives the picker pages their margins and a tinted note box, all taken from the theme.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * With flexGrow instead of flex, content fills a taller parent and can still grow beyond it when
 * there is more to show.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: { flexGrow: 1, paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xxxl },
  failure: { paddingHorizontal: spacing.px.xl },
  note: {
    flexDirection: 'row',
    gap: spacing.px.md,
    padding: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.focusBg,
  },
  noteText: {
    flex: 1,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
}));

/** The looks of the pages about where a broker is paid. */
export const usePickerStyles = () => useStyles(createStyles);
