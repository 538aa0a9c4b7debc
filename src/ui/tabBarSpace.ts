import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { wp } from '@/core/theme/size';

/** The size of the round button in the middle of the legacy tab bar, which stands out above the bar. */
export const CENTRE_SIZE = wp(16);
export const CENTRE_BOTTOM = 32;

/** How much room the pages of the tabs leave at their end, so that the last row scrolls clear of the bar. */
export const useTabBarSpace = () => CENTRE_BOTTOM + CENTRE_SIZE + useSafeAreaInsets().bottom;
