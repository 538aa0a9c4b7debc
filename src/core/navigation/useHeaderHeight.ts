import { getDefaultHeaderHeight } from '@react-navigation/elements';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';

/** The height that the platform gives a stack's header, and the insets beside it. */
export const useHeaderHeight = () => {
  const frame = useSafeAreaFrame();
  const insets = useSafeAreaInsets();
  return { headerHeight: getDefaultHeaderHeight(frame, false, insets.top), insets };
};
