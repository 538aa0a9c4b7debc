import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(() => ({
  step: { gap: hp(2) },
  pair: { flexDirection: 'row', gap: wp(3) },
  half: { flex: 1, minWidth: 0 },
  /** Has room for the name of a country; what stands above one another begins at the same place. */
  wider: { flex: 1.3, minWidth: 0 },
  lines: { minHeight: hp(12), textAlignVertical: 'top' },
}));

/** What the steps of the store form share. */
export const useFormStyles = () => useStyles(createStyles);
