import { useSafeAreaInsets } from 'react-native-safe-area-context';

const LEAST_SPACE = 24;

/** How much room the header of a page leaves at its top, for the status bar. */
export const useStatusBarSpace = () => Math.max(useSafeAreaInsets().top, LEAST_SPACE);
