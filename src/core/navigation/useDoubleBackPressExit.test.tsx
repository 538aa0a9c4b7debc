/*
 * Runs the hook beside a real stack navigator, with the back button, the clock and the toast
 * replaced. Listeners collect in an array, so navigator and hook compete for a press by the order
 * in which they subscribed.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';
import { useState } from 'react';
import { BackHandler } from 'react-native';
import { showToast } from '@/platform/toast';
import { navigationRef } from './navigationRef';
import { useDoubleBackPressExit } from './useDoubleBackPressExit';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));

const Stack = createStackNavigator();
const Empty = () => null;
const ROUTES = ['Splash', 'Login', 'Settings', 'AgentTabs'];

const App = () => {
  const [isReady, setReady] = useState(false);
  // `onReady` turns this to true, and the hook subscribes again. That makes it the newest
  // listener, asked before the navigator's own.
  useDoubleBackPressExit(isReady);
  return (
    <NavigationContainer ref={navigationRef} onReady={() => setReady(true)}>
      <Stack.Navigator>
        {ROUTES.map((name) => (
          <Stack.Screen key={name} name={name} component={Empty} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
};

/** Asks as Android does: the newest listener first. */
const listeners: Parameters<typeof BackHandler.addEventListener>[1][] = [];
/**
 * `some` stops at the first listener that returns true, which is how a press counts as handled.
 */
const pressBack = () => act(() => void [...listeners].reverse().some((listener) => listener({} as never)));
const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

test('back leads back from a screen, and out of the app from a home route', () => {
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener);
    return { remove: () => void listeners.splice(listeners.indexOf(listener), 1) };
  });
  const exit = jest.spyOn(BackHandler, 'exitApp').mockImplementation();
  jest.useFakeTimers();
  render(<App />);

  const open = (name: string) => act(() => navigationRef.navigate(name as never));
  open('Login');
  open('AgentTabs');
  // Login lies beneath, yet the press only warns: the stack stays as it was.
  pressBack();
  expect(showToast).toHaveBeenCalledTimes(1);
  expect(stack()).toEqual(['Splash', 'Login', 'AgentTabs']);

  open('Settings');
  // The hook returns false here, which leaves the press to the navigator and the time of the first
  // warning unchanged.
  pressBack();
  expect(stack()).toEqual(['Splash', 'Login', 'AgentTabs']);
  expect(exit).not.toHaveBeenCalled();

  // At 2001 ms after the warning the window of 2000 ms is over, so this press warns anew and
  // restarts it. The next comes exactly 2000 ms later and still counts, as the limit is inclusive.
  jest.setSystemTime(Date.now() + 2001);
  pressBack();
  expect(exit).not.toHaveBeenCalled();
  jest.setSystemTime(Date.now() + 2000);
  pressBack();
  expect(exit).toHaveBeenCalledTimes(1);
});
