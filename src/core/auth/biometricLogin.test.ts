import {
  forgetCredentials,
  isBiometricLoginEnabled,
  keepCredentials,
  keepNewPassword,
  readCredentials,
  setBiometricLogin,
} from './biometricLogin';

const ada = { email: 'ada@example.com', password: 'one' };
const bob = { email: 'bob@example.com', password: 'two' };

beforeEach(async () => {
  await forgetCredentials();
  await keepCredentials(ada);
  await setBiometricLogin(true);
});

test('the finger of one person never opens the account of the next', async () => {
  await keepCredentials({ ...ada, email: 'Ada@Example.com ' });
  expect(await isBiometricLoginEnabled()).toBe(true);
  await keepCredentials(bob);
  expect(await isBiometricLoginEnabled()).toBe(false);
});

test('a new password replaces the saved one of its owner only', async () => {
  await keepNewPassword('ADA@example.com', 'new');
  expect(await readCredentials()).toEqual({ ...ada, password: 'new' });
  await keepNewPassword(bob.email, 'other');
  expect(await readCredentials()).toEqual({ ...ada, password: 'new' });
  expect(await isBiometricLoginEnabled()).toBe(true);
});

test('nothing is left of a deleted account', async () => {
  await forgetCredentials();
  expect([await readCredentials(), await isBiometricLoginEnabled()]).toEqual([null, false]);
});
