import { CommonActions, type NavigationProp } from '@react-navigation/native';
import { useCoreStore } from './coreStore';

export type AppMode = 'agent' | 'legacy';

export const AGENT_HOME_ROUTE = 'AgentTabs';
export const LEGACY_HOME_ROUTE = 'BottomNavigator';

const modeOf = (currentApp: string | null): AppMode => (currentApp === 'dashboard' ? 'legacy' : 'agent');
const homeOf = (mode: AppMode) => (mode === 'legacy' ? LEGACY_HOME_ROUTE : AGENT_HOME_ROUTE);

export const getAppMode = (): AppMode => modeOf(useCoreStore.getState().currentApp);

export const useAppMode = (): AppMode => useCoreStore((state) => modeOf(state.currentApp));

export const setAppMode = (mode: AppMode) =>
  useCoreStore.getState().setCurrentApp(mode === 'legacy' ? 'dashboard' : 'liquidity');

const restored = () =>
  new Promise<void>((resolve) => {
    if (useCoreStore.persist.hasHydrated()) {
      resolve();
      return;
    }
    const unsubscribe = useCoreStore.persist.onFinishHydration(() => {
      unsubscribe();
      resolve();
    });
  });

/** The home route of the chosen mode, once the choice has been read from the device. */
export const resolveHomeRoute = async () => {
  await restored();
  return homeOf(getAppMode());
};

/** Writes the mode and leaves its home as the only route. A tab hands the reset on to the root stack. */
export const switchAppMode = (
  navigation: Pick<NavigationProp<ReactNavigation.RootParamList>, 'dispatch'>,
  mode: AppMode,
) => {
  setAppMode(mode);
  navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: homeOf(mode) }] }));
};
