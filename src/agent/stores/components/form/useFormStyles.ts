import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors, typography }) => ({
  step: { gap: hp(2) },
  pair: { flexDirection: 'row', gap: wp(3) },
  half: { flex: 1, minWidth: 0 },
  lines: { minHeight: hp(12), textAlignVertical: 'top' },
  waiting: { alignSelf: 'flex-start', minHeight: 52 },
  lead: { color: colors.textMuted, fontSize: typography.sizes.md, lineHeight: hp(2.5) },
}));

/** What the steps of the store form share. */
export const useFormStyles = () => useStyles(createStyles);
