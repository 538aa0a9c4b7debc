/*
 * Checks who hears of an outcome once its screen is gone, and when. A mocked session token stands
 * for the person on the phone, `moneySetsOut` holds alerts back until its returned function is
 * called, and the calls of the mocked `showAlert` are counted. The last test closes a whole tree
 * of screens instead of one.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, render, renderHook } from '@testing-library/react-native';
import { useEffect, type ContextType, type PropsWithChildren } from 'react';
import { showAlert } from '@/platform/alerts';
import { moneySetsOut } from './moneyOnItsWay';
import { useTellAfterLeaving, useTellOfUnseenEnd } from './tellAfterLeaving';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outside variables only if
 * their names begin with "mock".
 */
let mockToken: string | undefined;
jest.mock('@/core/auth/confirmSession', () => ({
  rememberSession: async () => {
    const asked = mockToken;
    return async () => asked === mockToken;
  },
}));
jest.mock('@/platform/alerts');

const alerts = () => jest.mocked(showAlert).mock.calls.length;

// `shown` counts the alerts before and after the money has come to rest.
test.each([
  { person: 'is still there', isFocused: true, isGiven: false, shown: [0, 0] },
  { person: 'has left', shown: [1, 1] },
  { person: 'has left while money is on its way', isMoving: true, shown: [0, 1] },
  { person: 'has left, and somebody else has signed in', next: 'other', shown: [0, 0] },
  { person: 'has signed out', next: undefined, shown: [0, 0] },
  { person: 'signs out while money is on its way', isMoving: true, atRest: undefined, shown: [0, 0] },
])('an outcome whose person $person', async (given) => {
  const { isFocused = false, isGiven = true, isMoving = false, shown } = given;
  jest.mocked(showAlert).mockClear();
  mockToken = 'own';
  const navigation = { isFocused: () => isFocused } as ContextType<typeof NavigationContext>;
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext.Provider value={navigation}>{children}</NavigationContext.Provider>
  );
  const { result, unmount } = renderHook(useTellAfterLeaving, { wrapper });
  // The count of requests under way outlives a test, so each row that raises it must also call
  // `arrive`.
  const arrive = isMoving ? moneySetsOut() : () => undefined;
  await act(async () => undefined);
  unmount();

  // `in` tells a token set to `undefined`, which is a sign-out, from one that is not given.
  if ('next' in given) mockToken = given.next;
  const told = result.current('Offer Not Created', 'It is too low');
  await act(async () => undefined);
  const before = alerts();
  // The session is compared only when the alert is due, so a sign-out during the wait still
  // silences it.
  if ('atRest' in given) mockToken = given.atRest;
  arrive();
  await act(async () => undefined);
  expect([told, before, alerts()]).toEqual([isGiven, ...shown]);
});

const Payment = ({ isMoving }: { isMoving: boolean }) => {
  // The function from `moneySetsOut` is the effect's cleanup: closing the screen takes the money
  // back off the count.
  useEffect(() => (isMoving ? moneySetsOut() : undefined), [isMoving]);
  return null;
};

const Screens = ({ isMoving }: { isMoving: boolean }) => {
  useTellOfUnseenEnd();
  return <Payment isMoving={isMoving} />;
};

test('whose screens are all closed hears of money that was on its way', () => {
  jest.mocked(showAlert).mockClear();
  render(<Screens isMoving={false} />).unmount();
  expect(alerts()).toBe(0);
  // On unmount the layout cleanup of `Screens` runs before the effect cleanup of `Payment`, and so
  // still finds money under way.
  render(<Screens isMoving />).unmount();
  expect(alerts()).toBe(1);
});
