import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { onBackPress } from '@/platform/backButton';
import { useSwipeOff } from './useSwipeOff';

/**
 * Keeps the person on a screen while its answer is under way: neither the back button nor a swipe leads off.
 * A reset of the stack still does, as after a dead session.
 */
export const useStayWhile = (isWaiting: boolean) => {
  const navigation = use(NavigationContext);
  useSwipeOff(isWaiting);
  useEffect(() => {
    if (!isWaiting || !navigation) return undefined;
    return onBackPress(() => navigation.isFocused());
  }, [isWaiting, navigation]);
};
