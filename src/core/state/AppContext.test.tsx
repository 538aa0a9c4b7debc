/*
 * Walks one mounted AppProvider through sign-outs and sign-ins by changing what the mocked useAuth
 * returns and rendering again, and reads the context after each step.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useContext } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { AppContext, AppProvider } from './AppContext';

jest.mock('@/core/auth/useAuth', () => ({ useAuth: jest.fn() }));

const signIn = (id: number | null) =>
  jest.mocked(useAuth).mockReturnValue({ user: id === null ? null : { id } } as ReturnType<typeof useAuth>);

test('the same user finds the drafts again, the next one never', () => {
  signIn(1);
  const { result, rerender } = renderHook(() => useContext(AppContext), { wrapper: AppProvider });
  act(() => result.current.setOfferTerms('Cash only'));
  act(() => result.current.setNotificationCount((count = 0) => count + 2));
  // The drafts outlast both sign-outs of user 1. User 2 gets the start values, so the count of 2
  // set above is 0 again.
  for (const [id, terms] of [
    [null, 'Cash only'],
    [1, 'Cash only'],
    [null, 'Cash only'],
    [2, ''],
  ] as const) {
    signIn(id);
    rerender({});
    expect(result.current.offerTerms).toBe(terms);
  }
  expect(result.current.notificationCount).toBe(0);
});
