/*
 * Tests how a flow holds back taps, the back button and the swipe while steps change or money
 * moves. Fake timers step through the waiting times to the millisecond, and a stubbed navigation
 * context records the calls to `setOptions`. Two kinds of press surface are tapped, because both
 * have to respect the hold.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { fakeFocus } from '@/core/testing/fakeFocus';
import { onBackPress } from '@/platform/backButton';
import { Pressable } from '@/platform/Pressable';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { guardScreen } from './ErrorBoundary';
import { FlowGuard, StepBack } from './FlowStep';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
// Stands in for the subscription and returns an unsubscribe that does nothing; a test fetches the
// registered handler from the mock's calls and runs it itself.
jest.mock('@/platform/backButton', () => ({ onBackPress: jest.fn(() => () => undefined) }));

const setOptions = jest.fn();
const onPress = jest.fn();

/** How many of the two press surfaces take a tap. */
const taps = () => {
  // Clears earlier presses, so the result counts this round alone: 0 when both are held, 2 when
  // both get through.
  onPress.mockClear();
  for (const name of ['Link', 'Card']) fireEvent.press(screen.getByText(name));
  return onPress.mock.calls.length;
};

/**
 * `type` is what the navigator's state reports, which lets a test tell a stack from a tab.
 */
const flow = (step: string, isMoving = false, type = 'stack') => (
  <NavigationContext value={{ setOptions, isFocused: () => true, getState: () => ({ type }) } as never}>
    <FlowGuard step={step} isMoving={isMoving}>
      <TouchableOpacity onPress={onPress}>
        <Text>Link</Text>
      </TouchableOpacity>
      <Pressable onPress={onPress}>
        <Text>Card</Text>
      </Pressable>
    </FlowGuard>
  </NavigationContext>
);

/**
 * Wrapped in `act` so that state set by a timer is drawn before the next check.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('a new step takes no tap in its first moments', () => {
  jest.useFakeTimers();
  const { rerender } = render(flow('form'));
  wait(400);
  expect(taps()).toBe(2);
  rerender(flow('review'));
  expect(taps()).toBe(0);
  // The hold is counted from the change of step: still on at 399 ms, over at 400.
  wait(399);
  expect(taps()).toBe(0);
  wait(1);
  expect(taps()).toBe(2);
});

test('after a long wait taps are held for longer, also on the screen that follows', () => {
  jest.useFakeTimers();
  const navigation = {
    ...fakeFocus().navigation,
    isFocused: () => true,
    canGoBack: () => true,
    goBack: () => undefined,
  };
  // The card is a sibling of the guard, not its child, so a hold can reach it only through what
  // `guardScreen` puts around both.
  const screenWith = (isBusy: boolean) =>
    guardScreen({
      route: { name: 'Send' },
      navigation,
      children: [
        <FlowGuard key="form" step="form" isBusy={isBusy} />,
        <Pressable key="next" onPress={onPress}>
          <Text>Card</Text>
        </Pressable>,
      ],
    });
  const isTaken = () => {
    onPress.mockClear();
    fireEvent.press(screen.getByText('Card'));
    return onPress.mock.calls.length === 1;
  };
  const { rerender } = render(screenWith(true));
  // A wait of 500 ms leaves taps free at once, while the one of 1000 ms below holds them for 1200.
  wait(500);
  rerender(screenWith(false));
  expect(isTaken()).toBe(true);
  rerender(screenWith(true));
  wait(1000);
  rerender(screenWith(false));
  expect(isTaken()).toBe(false);
  wait(1199);
  expect(isTaken()).toBe(false);
  wait(1);
  expect(isTaken()).toBe(true);
});

// A stack has its gesture turned off and on again, exactly once each; a tab gets no call at all.
test.each([
  ['stack', [[{ gestureEnabled: false }], [{ gestureEnabled: true }]]],
  ['tab', []],
])('while money is on its way neither a tap, nor back, nor the swipe of a %s leads off', (type, swipe) => {
  jest.useFakeTimers();
  setOptions.mockClear();
  const { rerender } = render(flow('code', false, type));
  wait(400);
  rerender(flow('code', true, type));
  expect(taps()).toBe(0);
  // True tells the system that the press was dealt with, so back does not leave the screen.
  expect(jest.mocked(onBackPress).mock.lastCall?.[0]()).toBe(true);
  rerender(flow('code', false, type));
  expect(taps()).toBe(2);
  expect(setOptions.mock.calls).toEqual(swipe);
});

test('while there is an earlier step no swipe closes the flow, also after an answer', () => {
  const navigation = { setOptions, isFocused: () => true, getState: () => ({ type: 'stack' }) } as never;
  const step = (isMoving: boolean, hasEarlier = true) => (
    <NavigationContext value={navigation}>
      <FlowGuard step="review" isMoving={isMoving}>
        {hasEarlier ? <StepBack onBack={onPress} /> : null}
      </FlowGuard>
    </NavigationContext>
  );
  const { rerender } = render(step(false));
  rerender(step(true));
  rerender(step(false));
  // The end of the move must not turn the swipe back on while `StepBack` is still mounted; that
  // happens once it is gone.
  expect(setOptions).toHaveBeenLastCalledWith({ gestureEnabled: false });
  rerender(step(false, false));
  expect(setOptions).toHaveBeenLastCalledWith({ gestureEnabled: true });
});
