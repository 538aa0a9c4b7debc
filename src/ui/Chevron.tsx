import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';

/** The end of a row that leads on. The glyph is narrower than its box: the margin brings it to the row's edge. */
export const Chevron = () => {
  const { colors } = useTheme();
  return <Ionicons name="chevron-forward" size={18} color={colors.lightGray} style={{ marginRight: -5 }} />;
};
