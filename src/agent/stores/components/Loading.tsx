import { ActivityIndicator } from 'react-native';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';

/** Stands in for a screen that is still being read. */
export const Loading = () => {
  const { colors } = useTheme();
  return (
    <ActivityIndicator
      aria-label="Loading"
      size="large"
      color={colors.primary}
      style={{ marginTop: hp(10) }}
    />
  );
};
