/*
 * Builds the root stack from the screens table and ties navigation to the rest of the app. Once
 * the container is ready, it runs a reset that had to wait and hands out the means to open routes
 * from elsewhere. After that, each change of state counts as session activity, lets the next alert
 * show and, if a screen was closed, holds taps for a moment.
 */
import { CommonActions, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { sessionManager } from '@/core/auth/sessionManager';
import { useTellOfUnseenEnd } from '@/core/flow/tellAfterLeaving';
import { logger } from '@/core/logging/logger';
import { navigationRef, runWaitingReset } from '@/core/navigation/navigationRef';
import { NO_SWIPE_BACK } from '@/core/navigation/noSwipeBack';
import { showNextAlert } from '@/platform/alerts';
import { listenForNavigator } from '@/platform/backButton';
import { holdTapsBriefly } from '@/platform/heldTaps';
import { offerRoutes } from '@/platform/openRoute';
import { BEHIND_PANELS, useIsCovered } from '@/platform/panelFocus';
import { guardScreen } from '@/ui/ErrorBoundary';
import { screens, type RootRoutes } from './routes';

const Stack = createStackNavigator<RootRoutes>();

/** In a browser a screen would otherwise grow with its content, past a page that cannot be scrolled. */
const FULL_HEIGHT = { flex: 1 };

/** Begins in the margin of a page: further in, a finger may be on a slider. */
const BACK_SWIPE = {
  gestureEnabled: true,
  gestureDirection: 'horizontal',
  gestureResponseDistance: 16,
} as const;

/**
 * The result tells the caller whether the step back was taken here. On the first screen, or before
 * the container is ready, it is false and the navigator is left alone.
 */
const goBack = () => {
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
  navigationRef.goBack();
  return true;
};

/** The one root stack. "Splash" is registered first, so every start begins there. */
export const MainNavigator = ({ onReady }: { onReady?: () => void }) => {
  const routeName = useRef('Splash');
  // Number of routes on the root stack at the last change, kept in a ref because updating it must
  // not cause a render.
  const depth = useRef(1);
  const isCovered = useIsCovered();

  useEffect(() => listenForNavigator(goBack), []);
  useTellOfUnseenEnd();

  // Nothing can be dispatched before this point, which is why the waiting reset runs here. It goes
  // before offerRoutes and onReady, so whoever acts on those comes after it.
  const handleReady = () => {
    routeName.current = 'Splash';
    logger.debug('[Navigation] Navigation ready. Initial route:', { route: routeName.current });
    sessionManager.registerActivity();
    runWaitingReset();
    offerRoutes(
      (name, params) => navigationRef.dispatch(CommonActions.navigate(name, params)),
      () => navigationRef.getRootState()?.routes.map(({ name }) => name) ?? [],
    );
    onReady?.();
  };

  const handleChange = (state: NavigationState | undefined) => {
    // Compare before depth is overwritten on the next line. Going from 3 routes to 2 gives 2 < 3,
    // a close; replacing a screen keeps the number and is none. Without a state, Number(undefined)
    // is NaN, the comparison is false, and depth becomes 0.
    const isClosed = Number(state?.routes.length) < depth.current;
    depth.current = state?.routes.length ?? 0;
    if (isClosed) holdTapsBriefly();
    routeName.current = navigationRef.getCurrentRoute()?.name ?? 'unknown';
    logger.debug('[Navigation] Route changed to:', { route: routeName.current });
    sessionManager.registerActivity();
    showNextAlert();
  };

  // While a panel covers the app, the whole stack is hidden from Android screen readers. Screens
  // are given through getComponent, so a screen's module is asked for when it is first rendered.
  // Options of a single screen win over screenOptions, which is how the names in NO_SWIPE_BACK
  // lose the swipe.
  return (
    <View
      id={BEHIND_PANELS}
      importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
      style={FULL_HEIGHT}
    >
      <NavigationContainer ref={navigationRef} onReady={handleReady} onStateChange={handleChange}>
        <Stack.Navigator
          screenLayout={guardScreen}
          screenOptions={{ ...BACK_SWIPE, headerShown: false, cardStyle: FULL_HEIGHT }}
        >
          {(Object.keys(screens) as (keyof RootRoutes)[]).map((name) => (
            <Stack.Screen
              key={name}
              name={name}
              getComponent={screens[name]}
              options={NO_SWIPE_BACK.has(name) ? { gestureEnabled: false } : undefined}
            />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </View>
  );
};
