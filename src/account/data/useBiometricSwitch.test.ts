import { act, renderHook } from '@testing-library/react-native';
import { isBiometricLoginEnabled } from '@/core/auth/biometricLogin';
import { showAlert, type AlertButton } from '@/platform/alerts';
import { biometrics } from '@/platform/biometrics';
import { useBiometricSwitch } from './useBiometricSwitch';

jest.mock('@/platform/alerts');
jest.mock('@/platform/biometrics');

const reader = jest.mocked(biometrics);
const lastAlert = () => jest.mocked(showAlert).mock.lastCall ?? [];

test('a fingerprint switches the sign-in by fingerprint on, and only a confirmation switches it off', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  reader.hasHardware.mockResolvedValue(true);
  reader.isEnrolled.mockResolvedValue(true);
  reader.confirm
    .mockResolvedValueOnce(false)
    .mockRejectedValueOnce(new Error('busy'))
    .mockResolvedValue(true);
  const { result } = renderHook(() => useBiometricSwitch());
  const tap = () => act(() => result.current.handleBiometricSetup());

  await tap();
  expect(lastAlert()).toEqual([]);
  await tap();
  expect(lastAlert()).toEqual(['Error', 'An error occurred while setting up biometrics.']);
  expect(await isBiometricLoginEnabled()).toBe(false);
  await tap();
  expect(lastAlert()).toEqual(['Success', 'Biometric authentication enabled.']);
  expect(await isBiometricLoginEnabled()).toBe(true);

  reader.isEnrolled.mockResolvedValueOnce(false);
  await tap();
  expect(lastAlert()[0]).toBe('Biometrics Unavailable');
  expect(result.current.isEnabled).toBe(true);

  await tap();
  const buttons = lastAlert()[2] as AlertButton[];
  expect(result.current.isEnabled).toBe(true);
  await act(async () => buttons.find(({ text }) => text === 'Disable')!.onPress!());
  expect(result.current.isEnabled).toBe(false);
  expect(await isBiometricLoginEnabled()).toBe(false);
});
