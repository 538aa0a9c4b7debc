/*
 * Renders the least the app could start with, so that its start time is a floor to compare others
 * with. The fonts are read first and hold everything back; then the providers are mounted around a
 * navigator with a single screen, whose only content is one word. No request is made and no
 * feature is loaded, so the time goes to the libraries, the fonts and the bundle.
 */
import { BottomSheetModalProvider } from '@gorhom/bottom-sheet';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { useFonts } from 'expo-font';
import { StyleSheet, Text } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { fontFiles } from '@/core/app/fontFiles';

const Stack = createStackNavigator<{ Empty: undefined }>();
/**
 * Made outside the component, so a render never replaces the client and its cache.
 */
const queryClient = new QueryClient();

const Empty = () => <Text role="button">Ready</Text>;

/** What every start costs: our fonts, and our libraries' providers around one empty screen. */
export const App = () => {
  const [areFontsRead] = useFonts(fontFiles);
  // Until the fonts are read nothing is drawn, so "Ready" cannot appear before their cost is paid.
  if (!areFontsRead) return null;
  return (
    <GestureHandlerRootView style={styles.fill}>
      <SafeAreaProvider>
        <KeyboardProvider>
          <BottomSheetModalProvider>
            <QueryClientProvider client={queryClient}>
              <NavigationContainer>
                <Stack.Navigator screenOptions={{ headerShown: false }}>
                  <Stack.Screen name="Empty" component={Empty} />
                </Stack.Navigator>
              </NavigationContainer>
            </QueryClientProvider>
          </BottomSheetModalProvider>
        </KeyboardProvider>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
};

const styles = StyleSheet.create({ fill: { flex: 1 } });
