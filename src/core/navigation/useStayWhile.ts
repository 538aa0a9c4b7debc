import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { onBackPress } from '@/platform/backButton';
import { NO_SWIPE_BACK } from './noSwipeBack';

/**
 * Keeps the person on a screen while its answer is under way: neither the back button nor a swipe leads off.
 * A reset of the stack still does, as after a dead session.
 */
export const useStayWhile = (isWaiting: boolean) => {
  const navigation = use(NavigationContext);
  const name = use(NavigationRouteContext)?.name ?? '';
  useEffect(() => {
    if (!isWaiting || !navigation) return undefined;
    const stopListening = onBackPress(() => navigation.isFocused());
    // Tabs lie on a route that never has the swipe.
    const canSwipe = navigation.getState().type === 'stack' && !NO_SWIPE_BACK.has(name);
    if (canSwipe) navigation.setOptions({ gestureEnabled: false });
    return () => {
      stopListening();
      if (canSwipe) navigation.setOptions({ gestureEnabled: true });
    };
  }, [isWaiting, navigation, name]);
};
