/*
 * Walks the hook through one long story: kept credentials of another account, a refused, a failing
 * and a good fingerprint, and at last the way off. Sign-in state, alerts and reader are mocked,
 * but the biometric login module is the real one, so what a step stores is still there for the
 * next and the steps cannot be reordered.
 */
import { act, renderHook } from '@testing-library/react-native';
import { isBiometricLoginEnabled, keepCredentials } from '@/core/auth/biometricLogin';
import { useAuth } from '@/core/auth/useAuth';
import { showAlert, type AlertButton } from '@/platform/alerts';
import { biometrics } from '@/platform/biometrics';
import { useBiometricSwitch } from './useBiometricSwitch';

jest.mock('@/core/auth/useAuth');
jest.mock('@/platform/alerts');
jest.mock('@/platform/biometrics');

const reader = jest.mocked(biometrics);
/**
 * Without an alert since the last mockClear there is no last call, and all three values are
 * undefined. The refused fingerprint is checked that way.
 */
const lastAlert = () => {
  const [title, message, buttons] = jest.mocked(showAlert).mock.lastCall ?? [];
  return { title, message, buttons };
};

const ada = { email: 'ada@example.com', password: 'one' };

test('a fingerprint switches the sign-in by fingerprint on, and only a confirmation switches it off', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  reader.hasHardware.mockResolvedValue(true);
  reader.isEnrolled.mockResolvedValue(true);
  // Answers are used up in this order: refused, then broken, then good. The first tap must not
  // reach the reader, or the later steps would each get the wrong answer.
  reader.confirm
    .mockResolvedValueOnce(false)
    .mockRejectedValueOnce(new Error('busy'))
    .mockResolvedValue(true);
  jest.mocked(useAuth).mockReturnValue({ user: { email: 'Ada@example.com' } } as never);
  const { result } = renderHook(() => useBiometricSwitch());
  const tap = () => act(() => result.current.handleBiometricSetup());

  await keepCredentials({ ...ada, email: 'bob@example.com' });
  await tap();
  expect(lastAlert().message).toContain('No saved credentials found.');
  expect(reader.confirm).not.toHaveBeenCalled();
  jest.mocked(showAlert).mockClear();
  await keepCredentials(ada);

  await tap();
  expect(lastAlert().title).toBeUndefined();
  await tap();
  expect(lastAlert().message).toBe('An error occurred while setting up biometrics.');
  expect(await isBiometricLoginEnabled()).toBe(false);
  await tap();
  expect(lastAlert().message).toBe('Biometric authentication enabled.');
  expect(await isBiometricLoginEnabled()).toBe(true);

  reader.isEnrolled.mockResolvedValueOnce(false);
  await tap();
  expect(lastAlert().title).toBe('Biometrics Unavailable');
  expect(result.current.isEnabled).toBe(true);

  await tap();
  const buttons = lastAlert().buttons as AlertButton[];
  expect(result.current.isEnabled).toBe(true);
  // The mocked alert shows no buttons, so the test presses one itself. onPress does not return the
  // promise of its work; the async act lets that work finish before the state is read.
  await act(async () => buttons.find(({ text }) => text === 'Disable')!.onPress!());
  expect(result.current.isEnabled).toBe(false);
  expect(await isBiometricLoginEnabled()).toBe(false);
});
