/*
 * Root of the app: holds the splash screen, prepares the app, then mounts the providers around the
 * navigator. Loading the module already has effects, since it asks for the splash screen to stay
 * and imports the store and the clean-up steps for the end of a session. The component renders
 * nothing until prepareApp settles, and what needs the navigator waits for a second signal, its
 * onReady.
 */
import { BottomSheetModalProvider } from '@gorhom/bottom-sheet';
import { QueryClientProvider } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { queryClient } from '@/core/data/queryClient';
import { ApiClientProvider } from '@/core/http/ApiClientProvider';
import { devConsole } from '@/core/logging/devConsole';
import { useDoubleBackPressExit } from '@/core/navigation/useDoubleBackPressExit';
import { pushNotificationService } from '@/core/push/pushNotificationService';
import { AppProvider } from '@/core/state/AppContext';
import '@/core/state/coreStore';
import { ThemeProvider } from '@/core/theme/ThemeContext';
import { AlertHost } from '@/platform/alertDialog';
import { splashScreen } from '@/platform/splashScreen';
import { ActivityProvider } from './ActivityProvider';
import './forgetting';
import { MainNavigator } from './MainNavigator';
import { prepareApp } from './prepare';

const warn = (failure: unknown) => devConsole.warn(failure);

// Keeps the splash screen up while the app's code loads: after the first render it would be too late to ask for
// this.
splashScreen.hold().catch(warn);

export const App = () => {
  const [isReady, setReady] = useState(false);
  // Separate from isReady, because the navigator mounts only after preparation and reports its own
  // readiness later. Until then the hook for the double back press gets false.
  const [isNavigatorReady, setNavigatorReady] = useState(false);
  useDoubleBackPressExit(isNavigatorReady);

  useEffect(() => {
    void prepareApp().then(() => setReady(true));
    // The returned value is the effect's cleanup, so the listeners go when App unmounts. They are
    // set at once and do not wait for prepareApp.
    return pushNotificationService.setNotificationListeners();
  }, []);

  useEffect(() => {
    // Effects run after React has committed the render, so the splash screen goes once the real
    // tree is in place and not while App still returns null.
    if (isReady) splashScreen.hide().catch(warn);
  }, [isReady]);

  // Must stay below the hooks, which have to run on the first, empty render as well.
  if (!isReady) return null;
  return (
    <GestureHandlerRootView style={styles.fill}>
      <ActivityProvider>
        <SafeAreaProvider>
          <KeyboardProvider>
            <BottomSheetModalProvider>
              <QueryClientProvider client={queryClient}>
                <ApiClientProvider>
                  <AppProvider>
                    <ThemeProvider>
                      <MainNavigator onReady={() => setNavigatorReady(true)} />
                      <AlertHost />
                    </ThemeProvider>
                  </AppProvider>
                </ApiClientProvider>
              </QueryClientProvider>
            </BottomSheetModalProvider>
          </KeyboardProvider>
        </SafeAreaProvider>
      </ActivityProvider>
    </GestureHandlerRootView>
  );
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
