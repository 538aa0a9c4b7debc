import { useEffect } from 'react';
import { AGENT_HOME_ROUTE, LEGACY_HOME_ROUTE } from '@/core/state/appMode';
import { leaveApp, onBackPress } from '@/platform/backButton';
import { showToast } from '@/platform/toast';
import { navigationRef } from './navigationRef';

const SECOND_PRESS_WITHIN_MS = 2000;
// Sign-in leaves "Login" beneath the home routes; to the user they are the bottom of the stack.
const HOME_ROUTES: string[] = [AGENT_HOME_ROUTE, LEGACY_HOME_ROUTE];

const canGoBackOneScreen = () => {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  const root = navigationRef.getRootState();
  return !HOME_ROUTES.includes(root?.routes[root.index]?.name ?? '');
};

/**
 * The hardware back button at the bottom of the stack: the first press warns, the second leaves the app.
 * Whoever subscribes last is asked first, so it is installed again once the navigator is there.
 */
export const useDoubleBackPressExit = (isNavigatorReady: boolean) => {
  useEffect(() => {
    let lastPress = 0;
    return onBackPress(() => {
      if (canGoBackOneScreen()) return false;
      const now = Date.now();
      if (lastPress !== 0 && now - lastPress <= SECOND_PRESS_WITHIN_MS) {
        leaveApp();
      } else {
        lastPress = now;
        showToast('Press back again to exit');
      }
      return true;
    });
  }, [isNavigatorReady]);
};
