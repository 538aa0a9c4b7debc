/*
 * Holds the looks that messages, the greeting and the typing dots share. The plain entries
 * describe a bubble of support on the left; the `own` entries are laid over them for the user's
 * messages, so they have to come later in a style array to win.
 */
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { raised } from '@/ui/cardTokens';

const ROUND = 18;
/**
 * The tighter corner is at the bottom on the writer's side. `ownBubble` therefore also sets the
 * left one back to `ROUND`, or it would have two.
 */
const CORNER = 6;

const createStyles = themed(({ colors, typography }) => ({
  row: { maxWidth: '82%', alignSelf: 'flex-start', alignItems: 'flex-start' },
  ownRow: { alignSelf: 'flex-end', alignItems: 'flex-end' },
  name: {
    marginBottom: hp(0.4),
    marginLeft: wp(1.5),
    color: colors.textMuted,
    fontSize: typography.sizes.base,
  },
  bubble: {
    gap: hp(1),
    maxWidth: '100%',
    paddingHorizontal: wp(3.8),
    paddingVertical: hp(1.2),
    borderRadius: ROUND,
    borderBottomLeftRadius: CORNER,
    backgroundColor: colors.surface,
    ...raised(colors.dark),
  },
  ownBubble: {
    borderBottomLeftRadius: ROUND,
    borderBottomRightRadius: CORNER,
    backgroundColor: colors.primary,
  },
  text: { color: colors.text, fontSize: typography.sizes.md, lineHeight: hp(2.5) },
  ownText: { color: colors.onPrimary },
}));

/** The looks of all bubbles in the chat. */
export const useBubbleStyles = () => useStyles(createStyles);
