import { ActivityIndicator } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';

/** In the place of what is still being read. */
export const Spinner = () => (
  <ActivityIndicator size="large" color={theme.colors.primary} style={{ flex: 1, paddingVertical: hp(6) }} />
);
