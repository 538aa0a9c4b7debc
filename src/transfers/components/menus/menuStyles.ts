/*
 * Gives the menu rows, their sheets and the notes in them one set of styles, built from the theme
 * and handed out by a hook.
 */
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * sheetContent and actions are separate areas of a sheet, one scrolling and one fixed, and share
 * the same side padding so that text and buttons line up; change both together. An action button
 * has no vertical margin, so the gap of actions alone sets the distance between buttons. The small
 * top margin of noteIcon lowers the icon towards the middle of the first line of text.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  lead: {
    marginBottom: spacing.lg,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  help: { marginTop: 24 },
  sheetContent: {
    flexGrow: 1,
    gap: spacing.lg,
    paddingHorizontal: spacing.px.xl,
    paddingTop: spacing.sm,
    paddingBottom: spacing.xl,
  },
  text: { color: colors.textMuted, fontSize: typography.sizes.md, lineHeight: typography.lineHeights.normal },
  note: { flexDirection: 'row', gap: wp(2.5) },
  noteIcon: { marginTop: hp(0.2) },
  noteText: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  benefits: {
    gap: spacing.md,
    padding: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  benefitsTitle: {
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  /** These buttons are always in sight, below the text that scrolls. */
  actions: {
    gap: spacing.md,
    paddingHorizontal: spacing.px.xl,
    paddingTop: spacing.sm,
    paddingBottom: spacing.xl,
  },
  action: { marginVertical: 0 },
}));

/** The looks of the menus of legacy mode and of what their rows open. */
export const useMenuStyles = () => useStyles(createStyles);
