/*
 * Checks that the account calls do not take a 200 for success when its body says otherwise. Each
 * row of the table is run against four refusals and one HTML page, and the kept credentials must
 * come through all of it unchanged. A new call to the server is covered by adding a row.
 */
import { verificationRepository as verification } from '@/agent/profile/data/verification';
import { authRepository as auth } from '@/core/auth/AuthRepository';
import { keepCredentials, readCredentials } from '@/core/auth/biometricLogin';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { userApi } from '@/core/data/userApi';
import { userRepository as users } from '@/core/data/UserRepository';
import { refusalWords } from '@/core/errors/errorPipeline';
import { answerWith } from '@/core/testing/backEnd';
import { securityRepository as security } from './SecurityRepository';

const ada = { email: 'ada@example.com', password: 'Secret1!' };
const form = { ...ada, first_name: 'Ada', last_name: 'Okafor', terms_of_service: true };
const change = { current_password: 'Secret1!', password: 'Longer-1', password_confirmation: 'Longer-1' };
/**
 * Empty on purpose and cast to the right type, since only the handling of the answer is tested.
 */
const details = {} as Parameters<typeof users.updateKycForm>[0];

/**
 * Each call is wrapped in a function, so that it starts only after the answer has been set up and
 * can be repeated, five times for each row.
 */
const calls: [string, () => Promise<unknown>][] = [
  ['signing in', () => auth.login(ada.email, ada.password)],
  ['signing up', () => auth.signup(form)],
  ['asking for a confirmation', () => auth.confirmationRequest(ada.email, '')],
  ['confirming the address', () => auth.confirmAccount('token', '')],
  ['asking for a new password', () => auth.resetPasswordRequest(ada.email, '')],
  ['setting a forgotten password', () => auth.resetPassword('token', 'Longer-1', 'Longer-1', ada.email)],
  ['asking to be unlocked', () => auth.unlockRequest(ada.email)],
  ['unlocking', () => auth.confirmUnlock('token')],
  ['confirming the session', () => auth.validateToken()],
  ['reading the person', () => users.getInfo()],
  ['reading the profile', () => users.getProfile()],
  ['saving the profile', () => users.updateProfile({})],
  ['deleting the account', () => users.deleteAccount(ada.password)],
  ['reading the verification', () => users.getVerification()],
  ['reading its channel', () => users.kycChannel()],
  ['reading the details', () => users.kycStatus()],
  ['reading the verification in agent mode', () => verification.getVerification()],
  ['reading the details in agent mode', () => verification.hasDetails()],
  ['handing in the details', () => users.updateKycForm(details)],
  ['counting the notifications', () => userApi.getNotificationCount()],
  ['saving the currency', () => userApi.updateProfile({})],
  ['the second factor', () => userApi.verifyTwoFactor('123456')],
  ['changing the password', () => security.updatePassword(change)],
  ['asking for a setup key', () => security.enableTwoFactor()],
  ['switching the second factor on', () => security.verifyTwoFactor('123456')],
  ['switching it off', () => security.disableTwoFactor(ada.password)],
];

/**
 * Turns both outcomes into a value: the reason if the call rejects, the word 'believed' if it
 * resolves. A call that wrongly accepts a refusal then fails the comparison.
 */
const failureOf = (request: Promise<unknown>) =>
  request.then(
    () => 'believed',
    (failure: unknown) => failure,
  );

// Gives each row the same signed-in start, so that no row depends on what an earlier one did to
// the tokens or credentials. The console is muted because the failures here are expected.
beforeEach(async () => {
  for (const level of ['log', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  await TokenStorage.saveTokens({ accessToken: 'a', client: 'c', uid: 'u', tokenType: 'Bearer' });
  await keepCredentials(ada);
});

test.each(calls)('%s: a 200 is no yes when it refuses, or brings a page', async (name, call) => {
  // The shapes in which a refusal may come: a false flag with a message, the same with empty data,
  // a list of errors, and errors by field. In the last, the words must come from full_messages and
  // not from the field's 'is wrong'.
  for (const body of [
    { success: false, message: 'Not now' },
    { success: false, message: 'Not now', data: null },
    { status: 'error', errors: ['Not now'] },
    { status: 'error', errors: { field: ['is wrong'], full_messages: ['Not now'] } },
  ]) {
    answerWith(() => ({ body }));
    expect(refusalWords(await failureOf(call()))).toBe('Not now');
  }
  // A web page in place of data carries no refusal to quote, so only the kind of the failure is
  // checked.
  answerWith(() => ({ body: '<!doctype html><title>Welcome</title>' }));
  const page = await failureOf(call());
  // The link of a confirmation leads to the web app, whose page may come as the answer.
  if (name === 'confirming the address') expect(page).toBe('believed');
  else expect(page).toBeInstanceOf(Error);
  // Neither a refusal nor a page may cost the user the kept login, not even when deleting the
  // account or changing the password.
  expect(await readCredentials()).toEqual(ada);
});
