/*
 * Checks when the offer of the fingerprint sign-in appears and how each outcome of accepting it
 * ends. The reader, the alerts and the signed-in user are mocked, while biometricLogin itself
 * runs, so its stored setting can be read afterwards. Each test starts with a working reader, kept
 * credentials and the sign-in turned off.
 */
import { act, renderHook } from '@testing-library/react-native';
import { isBiometricLoginEnabled, keepCredentials, setBiometricLogin } from '@/core/auth/biometricLogin';
import { useAuth } from '@/core/auth/useAuth';
import { showAlert } from '@/platform/alerts';
import { biometrics } from '@/platform/biometrics';
import { useBiometricPrompt } from './useBiometricPrompt';

jest.mock('@/core/auth/useAuth');
jest.mock('@/platform/alerts');
jest.mock('@/platform/biometrics');

const reader = jest.mocked(biometrics);
const ada = { email: 'ada@example.com', password: 'one' };

const open = async () => {
  const { result } = renderHook(() => useBiometricPrompt());
  // The check on mount is asynchronous; this empty act lets it finish, so that isVisible is final
  // when a test reads it.
  await act(async () => undefined);
  return result;
};

beforeEach(async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.mocked(useAuth).mockReturnValue({ user: { email: ada.email } } as never);
  jest.mocked(showAlert).mockClear();
  // Tests replace these answers with mockResolvedValue or mockRejectedValue, which hold beyond a
  // single call, so they are put back before each test.
  reader.hasHardware.mockResolvedValue(true);
  reader.isEnrolled.mockResolvedValue(true);
  reader.confirm.mockResolvedValue(true);
  await keepCredentials(ada);
  await setBiometricLogin(false);
});

test('it is offered to whoever has a reader and does not use it', async () => {
  expect((await open()).current.isVisible).toBe(true);
  // Holds for one call only: the next opening finds the reader again.
  reader.hasHardware.mockResolvedValueOnce(false);
  expect((await open()).current.isVisible).toBe(false);
  reader.hasHardware.mockRejectedValueOnce(new Error('busy'));
  expect((await open()).current.isVisible).toBe(false);
  // The reader is there again by now, so it is the stored setting alone that hides the offer.
  await setBiometricLogin(true);
  expect((await open()).current.isVisible).toBe(false);
});

test('whoever declines the reader is told nothing', async () => {
  reader.confirm.mockResolvedValue(false);
  const prompt = await open();
  await act(() => prompt.current.handleEnableBiometrics());
  expect(prompt.current.isVisible).toBe(false);
  expect(showAlert).not.toHaveBeenCalled();
  expect(await isBiometricLoginEnabled()).toBe(false);
});

test.each([
  ['Success', true, () => undefined],
  ['Biometrics Unavailable', false, () => reader.isEnrolled.mockResolvedValue(false)],
  ['Error', false, () => reader.confirm.mockRejectedValue(new Error('busy'))],
])('"%s" closes the offer once it is read', async (title, isOn, prepare) => {
  prepare();
  const prompt = await open();
  await act(() => prompt.current.handleEnableBiometrics());
  const [shown, , buttons, options] = jest.mocked(showAlert).mock.lastCall!;
  // Closed beside its button, the alert would leave the offer open.
  expect(options).toMatchObject({ cancelable: false });
  // The alert is up and the offer still open behind it; only the press of the button below closes
  // it.
  expect([shown, prompt.current.isVisible]).toEqual([title, true]);
  act(() => buttons![0]!.onPress!());
  expect(prompt.current.isVisible).toBe(false);
  expect(await isBiometricLoginEnabled()).toBe(isOn);
});
