/*
 * Keeps the splash screen standing until the app hides it itself; `hold` has to come before it
 * would go by itself.
 */
import * as SplashScreen from 'expo-splash-screen';

export const splashScreen = {
  hold: async () => {
    await SplashScreen.preventAutoHideAsync();
  },
  hide: () => SplashScreen.hideAsync(),
};
