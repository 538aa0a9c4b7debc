import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { moneySetsOut } from '@/core/flow/moneyOnItsWay';
import { onBackPress } from '@/platform/backButton';

/**
 * Keeps the person on a screen while its money is on the way: neither the back button nor a swipe leads off.
 * A reset of the stack still does, as after a dead session.
 */
export const useStayWhile = (isMoving: boolean) => {
  const navigation = use(NavigationContext);
  useEffect(() => (isMoving ? moneySetsOut() : undefined), [isMoving]);
  useEffect(() => {
    if (!isMoving || !navigation) return undefined;
    const stopListening = onBackPress(() => navigation.isFocused());
    // Tabs lie on a route that never has the swipe.
    const canSwipe = navigation.getState().type === 'stack';
    if (canSwipe) navigation.setOptions({ gestureEnabled: false });
    return () => {
      stopListening();
      if (canSwipe) navigation.setOptions({ gestureEnabled: true });
    };
  }, [isMoving, navigation]);
};
