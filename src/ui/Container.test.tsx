/*
 * Checks the header of `Container`: the lock that back and bell share, the back button at the foot
 * of the stack, and the unread badge. `show` fakes the timers, the session and the navigation and
 * then renders; `comeToFront` plays the focus that reaches the frame through `navigation`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useAuth } from '@/core/auth/useAuth';
import { useAppNavigation } from '@/core/navigation/hooks';
import { AppProvider } from '@/core/state/AppContext';
import { answerWith } from '@/core/testing/backEnd';
import { fakeFocus } from '@/core/testing/fakeFocus';
import { Container } from './Container';

jest.mock('@expo/vector-icons/SimpleLineIcons', () => 'Icon');
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@/core/auth/useAuth', () => ({ useAuth: jest.fn() }));
jest.mock('@/core/logging/devConsole');
jest.mock('@/core/navigation/hooks', () => ({ useAppNavigation: jest.fn() }));

const { navigation, comeToFront } = fakeFocus();
/**
 * Serves both as the `navigation` prop and as what `useAppNavigation` returns.
 */
const stack = {
  ...navigation,
  canGoBack: jest.fn(() => true),
  goBack: jest.fn(),
  navigate: jest.fn(),
};

const show = (accessToken: string | undefined, customBackNavigation?: () => void) => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(useAuth).mockReturnValue({ tokens: { accessToken } } as ReturnType<typeof useAuth>);
  jest.mocked(useAppNavigation).mockReturnValue(stack as never);
  render(<Container title="Settings" navigation={stack} customBackNavigation={customBackNavigation} />, {
    wrapper: AppProvider,
  });
};

const tapBack = () => fireEvent.press(screen.getByRole('button', { name: 'Go back' }));
const tapBell = () => fireEvent.press(screen.getByRole('button', { name: /^Notifications/ }));

test('back and bell share one lock of a second, which a focus lifts', () => {
  show(undefined);
  tapBell();
  tapBell();
  tapBack();
  // The second tap on the bell and the one on the arrow fall within the same second, so three taps
  // navigate once.
  expect([stack.navigate.mock.calls, stack.goBack.mock.calls]).toEqual([[['NotificationList']], []]);
  act(() => jest.advanceTimersByTime(1000));
  tapBack();
  // The back press has locked the header again; the focus lifts that with no time passing, so the
  // next tap on the bell counts.
  act(() => comeToFront());
  tapBell();
  expect([stack.navigate.mock.calls.length, stack.goBack.mock.calls.length]).toEqual([2, 1]);
});

test('at the foot of the stack the back button does nothing, and locks nothing', () => {
  const leave = jest.fn();
  show(undefined, leave);
  // Says no just once. The second tap follows with no time passed and still gets through, which
  // shows that the lock was given back.
  stack.canGoBack.mockReturnValueOnce(false);
  tapBack();
  expect(leave).not.toHaveBeenCalled();
  tapBack();
  expect([leave.mock.calls.length, stack.goBack.mock.calls.length]).toEqual([1, 0]);
});

test.each([
  [7, '7'],
  [100, '99+'],
  [0, null],
  [undefined, null],
])('%p unread shows %p', async (unread_count, badge) => {
  answerWith(() => ({ body: { unread_count } }));
  show('token');
  await act(async () => {
    comeToFront();
    await jest.advanceTimersByTimeAsync(10);
  });
  // A small count is drawn as a number and a capped one as the text '99+', hence the turn from '7'
  // to 7. Without a badge the query finds nothing, and null is compared.
  expect(screen.queryByText(/^\d+\+?$/, { includeHiddenElements: true })?.props.children ?? null).toEqual(
    badge === '7' ? 7 : badge,
  );
});

test('nobody asks for the count while signed out', async () => {
  const sent = answerWith(() => ({ body: {} }));
  show(undefined);
  await act(async () => comeToFront());
  expect(sent).toEqual([]);
});
