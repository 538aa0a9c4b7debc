import { createNavigationContainerRef, StackActions } from '@react-navigation/native';

/** The handle of the one root navigator, for code outside the screens. */
export const navigationRef = createNavigationContainerRef<ReactNavigation.RootParamList>();

type RouteName = keyof ReactNavigation.RootParamList;

/**
 * Opens a page for somebody who may be anywhere by now. The same page may be open for something else, with a text
 * typed: this one opens above it.
 */
export const openAbove = <Page extends RouteName>(page: Page, params: ReactNavigation.RootParamList[Page]) =>
  navigationRef.dispatch(StackActions.push(page, params));

let waitingReset: RouteName | undefined;

/** Leaves exactly one route on the stack; asked too early, it happens as soon as the navigator is there. */
export const resetRootTo = (name: RouteName) => {
  if (!navigationRef.isReady()) {
    waitingReset = name;
    return;
  }
  navigationRef.resetRoot({ index: 0, routes: [{ name }] });
};

export const runWaitingReset = () => {
  const name = waitingReset;
  waitingReset = undefined;
  if (name) resetRootTo(name);
};
