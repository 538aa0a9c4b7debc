import { BottomSheetModalProvider } from '@gorhom/bottom-sheet';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { StyleSheet, Text } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import { SafeAreaProvider } from 'react-native-safe-area-context';

const Stack = createStackNavigator<{ Empty: undefined }>();
const queryClient = new QueryClient();

const Empty = () => <Text role="button">Ready</Text>;

/** What our libraries alone cost: their providers around one empty screen. */
export const App = () => (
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

const styles = StyleSheet.create({ fill: { flex: 1 } });
