import {
  NavigationContext,
  NavigationRouteContext,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';
import { use } from 'react';
import { showAlert, type AlertButton, type AlertOwner } from '@/platform/alerts';
import { navigationRef } from './navigationRef';

type State = NavigationState | PartialState<NavigationState> | undefined;

const holds = (state: State, key: string): boolean =>
  state?.routes.some((route) => route.key === key || holds(route.state, key)) ?? false;

const doNothing = () => undefined;

/**
 * The screen around a component, for what follows a request: the person may have gone elsewhere meanwhile,
 * and an answer acts only on the screen that asked. It works in tabs and in sheets as well.
 */
export const useScreen = () => {
  const navigation = use(NavigationContext);
  const key = use(NavigationRouteContext)?.key;

  const owner: AlertOwner = {
    key,
    isInFront: () => navigation?.isFocused() ?? true,
    isClosed: () => key !== undefined && navigationRef.isReady() && !holds(navigationRef.getRootState(), key),
  };

  return {
    isInFront: owner.isInFront,
    isClosed: owner.isClosed,
    /**
     * Runs now, or when the person is back on this screen; never once it has closed. The function that it
     * returns cancels a run that still waits.
     */
    whenInFront: (run: () => void): (() => void) => {
      if (!navigation || navigation.isFocused()) {
        run();
        return doNothing;
      }
      const stopListening = navigation.addListener('focus', () => {
        // Another run that waited may have led off the screen again.
        if (!navigation.isFocused()) return;
        stopListening();
        run();
      });
      return stopListening;
    },
    /** Waits like `whenInFront`. */
    showAlert: (
      title: string,
      message?: string,
      buttons?: AlertButton[],
      options?: { cancelable?: boolean; isOutcome?: boolean },
    ) => showAlert(title, message, buttons, { ...options, owner }),
  };
};
