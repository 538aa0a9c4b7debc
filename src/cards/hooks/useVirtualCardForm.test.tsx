/*
 * Checks that a saved passport picture is dropped once its file is gone, both when the form opens
 * on a draft and when the picture is asked for to be sent. The draft reaches the hook through a
 * hand-made `AppContext`, and the mocked `pickedFiles.has` decides whether the file still exists.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AppContext, NO_VIRTUAL_CARD_STATE } from '@/core/state/AppContext';
import { pickedFiles } from '@/platform/pickedFiles';
import { useVirtualCardForm } from './useVirtualCardForm';

jest.mock('@/core/auth/useAuth', () => ({ useAuth: () => ({ user: null }) }));
jest.mock('@/platform/pickedFiles', () => ({ pickedFiles: { has: jest.fn() } }));

const passportImage = { uri: 'file:///cache/passport.jpg', name: 'passport.jpg' };
const draft = { ...NO_VIRTUAL_CARD_STATE, passportImage, termsAccepted: true };

/**
 * The setter does nothing, so what the hook writes back cannot change the draft, and both renders
 * start from the same one.
 */
const Draft = ({ children }: PropsWithChildren) => (
  <AppContext value={{ virtualCardState: draft, setVirtualCardState: jest.fn() } as never}>
    {children}
  </AppContext>
);

test('a draft asks again for a picture whose file is gone, also when it goes before the form is sent', () => {
  const isThere = jest.mocked(pickedFiles.has).mockReturnValue(false);
  expect(renderHook(useVirtualCardForm, { wrapper: Draft }).result.current.passportImage).toBeNull();

  isThere.mockReturnValue(true);
  const { result } = renderHook(useVirtualCardForm, { wrapper: Draft });
  expect(result.current.passportImage).toBe(passportImage);
  // The picture passed the check on opening, so only the second check, inside `passportToSend`,
  // can notice the loss.
  isThere.mockReturnValue(false);
  act(() => expect(result.current.passportToSend()).toBeNull());
  expect(result.current.passportImage).toBeNull();
});
