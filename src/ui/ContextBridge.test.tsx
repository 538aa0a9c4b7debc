/*
 * Checks that content drawn above the navigator still belongs to the screen that opened it.
 * `Opener` wraps `Content` with the bridge and passes it through `draw` to `Host`, and `Content`
 * puts what `useScreen` returns into `sheet`, where the test can ask it.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react-native';
import { useEffectEvent, useLayoutEffect, useState, type ReactNode } from 'react';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { useContextBridge } from './ContextBridge';

const Stack = createStackNavigator();
const Empty = () => null;

let sheet: ReturnType<typeof useScreen>;

const Content = () => {
  const screen = useScreen();
  useLayoutEffect(() => {
    sheet = screen;
  });
  return null;
};

/**
 * Does nothing until `Host` puts its setter here. `Host` stands before the navigator in `App`, so
 * its layout effect runs before the one in which `Opener` draws.
 */
let draw = (_content: ReactNode) => {};

const Opener = () => {
  const bridge = useContextBridge();
  const open = useEffectEvent(() => draw(bridge(<Content />)));
  useLayoutEffect(() => open(), []);
  return null;
};

/** Draws what a screen hands it above the navigator, as the host of the sheets does. */
const Host = () => {
  const [content, setContent] = useState<ReactNode>(null);
  useLayoutEffect(() => {
    draw = setContent;
  }, []);
  return content;
};

const App = () => (
  <>
    <Host />
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Opener" component={Opener} />
        <Stack.Screen name="Over" component={Empty} />
      </Stack.Navigator>
    </NavigationContainer>
  </>
);

test('the content of a sheet belongs to the screen that opened it', async () => {
  jest.useFakeTimers();
  render(<App />);
  expect(sheet.isInFront()).toBe(true);
  await act(async () => navigationRef.navigate('Over' as never));
  const run = jest.fn();
  // The content is still drawn, but 'Over' now covers its screen, so the call has to wait for the
  // way back.
  sheet.whenInFront(run);
  expect(run).not.toHaveBeenCalled();
  await act(async () => navigationRef.goBack());
  expect(run).toHaveBeenCalledTimes(1);
});
