import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { NO_SWIPE_BACK } from './noSwipeBack';

/** How many parts of a screen hold back its swipe. */
const holders = new WeakMap<object, number>();

/** Keeps a swipe from closing the screen. */
export const useSwipeOff = (isOff: boolean) => {
  const navigation = use(NavigationContext);
  const name = use(NavigationRouteContext)?.name ?? '';
  useEffect(() => {
    // Tabs lie on a route that never has the swipe.
    if (!isOff || navigation?.getState().type !== 'stack' || NO_SWIPE_BACK.has(name)) return undefined;
    const hold = (change: number) => {
      const count = (holders.get(navigation) ?? 0) + change;
      holders.set(navigation, count);
      navigation.setOptions({ gestureEnabled: count === 0 });
    };
    hold(1);
    return () => hold(-1);
  }, [isOff, navigation, name]);
};
