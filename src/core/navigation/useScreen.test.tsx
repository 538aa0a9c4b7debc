/*
 * Shows that alerts and callbacks given to a screen wait while another tab or screen is in front,
 * and are dropped once their own screen has closed. Two tabs lie in a stack beneath a screen that
 * can cover them. Each component leaves its hook's result in `screens`, so the test can act for it
 * even while it is out of sight.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';
import { presentAlert } from '@/platform/alertDialog';
import { showNextAlert } from '@/platform/alerts';
import { navigationRef } from './navigationRef';
import { useScreen } from './useScreen';

// Ends each alert at once with its first button, so that none stays open while the test goes on.
jest.mock('@/platform/alertDialog', () => ({
  presentAlert: jest.fn(({ buttons }, onEnd) => onEnd(buttons[0])),
}));

const Stack = createStackNavigator();
const Tab = createBottomTabNavigator();
const screens: Record<string, ReturnType<typeof useScreen>> = {};

const screenNamed = (name: string) =>
  function Screen() {
    const screen = useScreen();
    screens[name] = screen;
    return null;
  };
const [Home, Other, Over] = ['Home', 'Other', 'Over'].map(screenNamed) as [
  () => null,
  () => null,
  () => null,
];

const Tabs = () => (
  <Tab.Navigator>
    <Tab.Screen name="Home" component={Home} />
    <Tab.Screen name="Other" component={Other} />
  </Tab.Navigator>
);

const told = () => jest.mocked(presentAlert).mock.calls.map(([{ title }]) => title);
const go = (move: () => void) => act(async () => move());

test('what follows an answer waits for its tab or screen, and goes with it', async () => {
  jest.useFakeTimers();
  render(
    <NavigationContainer ref={navigationRef} onStateChange={showNextAlert}>
      <Stack.Navigator>
        <Stack.Screen name="Tabs" component={Tabs} />
        <Stack.Screen name="Over" component={Over} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await go(() => navigationRef.navigate('Tabs' as never));
  screens.Home!.showAlert('at once');
  expect(told()).toEqual(['at once']);

  const run = jest.fn();
  await go(() => navigationRef.navigate('Other' as never));
  await go(() => navigationRef.navigate('Over' as never));
  screens.Home!.showAlert('of a tab');
  screens.Home!.whenInFront(run);
  // The second pair of parentheses cancels this wait straight away, which is why `run` has been
  // called once at the end and not twice.
  screens.Home!.whenInFront(run)();
  screens.Over!.showAlert('of the screen in front');
  expect(told()).toEqual(['at once', 'of the screen in front']);

  // Kept in a variable because the next visit to Over puts a new result into `screens`.
  const closed = screens.Over!;
  await go(() => navigationRef.goBack());
  closed.showAlert('of a closed screen');
  closed.whenInFront(run);
  // The tabs are in front again, but with Other chosen, so what Home asked for still waits.
  expect(run).not.toHaveBeenCalled();
  await go(() => navigationRef.navigate('Home' as never));
  // This Over is a new route with a key of its own: what was asked of the closed one must not turn
  // up here.
  await go(() => navigationRef.navigate('Over' as never));
  expect(told()).toEqual(['at once', 'of the screen in front', 'of a tab']);
  expect(run).toHaveBeenCalledTimes(1);
});
