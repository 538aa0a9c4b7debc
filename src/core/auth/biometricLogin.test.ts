/*
 * Checks whose credentials a fingerprint may repeat as people sign in, change passwords and delete
 * accounts. The tests share one secure store and one core store, and each starts with Ada saved
 * and biometric login on. They then act as Ada or Bob and read back both the credentials and the
 * switch, since the two have to fall together.
 */
import { useCoreStore } from '@/core/state/coreStore';
import { secureStore } from '@/platform/secureStore';
import {
  forgetAccount,
  hasCredentialsOf,
  isBiometricLoginEnabled,
  keepCredentials,
  keepNewPassword,
  readCredentials,
  setBiometricLogin,
} from './biometricLogin';

const ada = { email: 'ada@example.com', password: 'one' };
const bob = { email: 'bob@example.com', password: 'two' };

beforeEach(async () => {
  // This comes before the switch: if somebody else or nobody was saved, keeping Ada turns
  // biometric login off.
  await keepCredentials(ada);
  await setBiometricLogin(true);
});

test('the finger of one person never opens the account of the next', async () => {
  // Addresses are compared trimmed and in lower case, so this still counts as Ada and the switch
  // stays on.
  await keepCredentials({ ...ada, email: 'Ada@Example.com ' });
  expect(await isBiometricLoginEnabled()).toBe(true);
  await keepCredentials(bob);
  expect(await isBiometricLoginEnabled()).toBe(false);
});

test('a phone that refuses to keep the next person keeps nobody', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  // Only the first write fails. Ada's entries are removed before it, so the failure leaves nobody
  // rather than her.
  jest.spyOn(secureStore, 'set').mockRejectedValueOnce(new Error('keystore'));
  await keepCredentials(bob);
  expect([await readCredentials(), await isBiometricLoginEnabled()]).toEqual([null, false]);
  expect(await hasCredentialsOf(bob.email)).toBe(false);
});

test('a new password replaces the saved one of its owner only', async () => {
  await keepNewPassword('ADA@example.com', 'new');
  // The address keeps its saved spelling; only the password is replaced.
  expect(await readCredentials()).toEqual({ ...ada, password: 'new' });
  await keepNewPassword(bob.email, 'other');
  expect(await readCredentials()).toEqual({ ...ada, password: 'new' });
  expect(await isBiometricLoginEnabled()).toBe(true);
});

test('after a new password of somebody unnamed nothing old is kept', async () => {
  await keepNewPassword('', 'new');
  expect([await readCredentials(), await isBiometricLoginEnabled()]).toEqual([null, false]);
});

test('nothing is left of a deleted account, and all of another', async () => {
  const left = async () => [
    await readCredentials(),
    await isBiometricLoginEnabled(),
    useCoreStore.getState().rememberMe.lastUsedEmail,
  ];
  useCoreStore.getState().setRememberedEmail('Ada@example.com');
  await forgetAccount(bob.email);
  expect(await left()).toEqual([ada, true, 'Ada@example.com']);
  await forgetAccount(ada.email);
  expect(await left()).toEqual([null, false, null]);
});
