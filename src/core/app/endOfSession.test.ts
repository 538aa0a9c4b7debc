/*
 * Checks what a person sees, and what is left on the device, when a session ends by refusal, by
 * sign-out, or after a password change or deletion. The back end is played by answerWith, while
 * alerts and root resets are mocks whose calls are read. Importing './forgetting' registers the
 * real clean-up steps, which the test about the next person depends on. Most of the order under
 * test is this: clear the device, show one alert, and navigate after it is answered.
 */
import { dismissAllNotificationsAsync, unregisterForNotificationsAsync } from 'expo-notifications';
import { agentsClient } from '@/agent/core/data/clients';
import { circleStore, useCircleStore } from '@/circles/data/circleStore';
import { snapKit } from '@/circles/data/snapKit';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { legacyApiClient } from '@/core/http/legacyApiClient';
import { resetRootTo } from '@/core/navigation/navigationRef';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { presentAlert } from '@/platform/alertDialog';
import { showAlert } from '@/platform/alerts';
import * as files from '@/platform/files';
import { secureStore } from '@/platform/secureStore';
import { leaveAccount, leaveAfterAlert } from '@/core/auth/leaveAccount';
import './forgetting';

jest.mock('@/platform/alertDialog', () => ({ presentAlert: jest.fn() }));
jest.mock('@/core/navigation/navigationRef', () => ({ resetRootTo: jest.fn() }));

const alerts = () => jest.mocked(presentAlert).mock.calls;
const titles = () => alerts().map(([{ title }]) => title);
/**
 * Presses the first button of the latest alert by calling the callback that presentAlert was
 * given. No dialog closes by itself here, so a test that expects something after an alert must
 * call this.
 */
const answerAlert = () => {
  const [{ buttons }, onEnd] = alerts().at(-1)!;
  onEnd(buttons[0]);
};
/**
 * Real time, 20 ms, for the work that follows an alert or a request but gives the test no promise
 * to await.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 20));

/** A request as a screen makes it, with an alert of its own for a failure. */
const ask = (client: typeof apiClientV2, path = '/v1/things') =>
  client.get(path).catch(() => showAlert('Oops!'));

beforeEach(async () => {
  for (const level of ['log', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  answerWith(() => ({}));
  // Signs in afresh, since a test may have ended the session. The mocks are cleared after this, so
  // calls made by the set-up are not counted.
  await apiClientV2.setAuthTokens({ accessToken: 'a', client: 'c', uid: 'u', tokenType: 'Bearer' });
  jest.clearAllMocks();
});

afterEach(async () => {
  // Answering one alert can bring up the next, so this goes on until an answer adds no call.
  // Otherwise an open alert would reach into the next test.
  while (alerts().length > 0) {
    const shown = alerts().length;
    answerAlert();
    if (alerts().length === shown) break;
  }
  await settled();
});

test('a dead session is told alone, and its alert leads to the sign-in once the device is clear', async () => {
  answerWith(() => ({ status: 401 }));
  // Three requests fail together, and each has its own "Oops!" in its catch. The single title
  // below shows both that the end is told once and that those three stay silent.
  await Promise.all([ask(apiClientV2), ask(apiClientV2), ask(apiClientV2)]);
  expect(titles()).toEqual(['Session expired']);
  expect(await secureStore.get('auth_tokens')).toBeNull();
  expect(dismissAllNotificationsAsync).toHaveBeenCalled();
  // The tokens are gone while the alert is still open, but the sign-in must not appear before it
  // is answered.
  expect(resetRootTo).not.toHaveBeenCalled();
  answerAlert();
  await settled();
  expect(jest.mocked(resetRootTo).mock.calls).toEqual([['Login']]);
  expect(titles()).toHaveLength(1);
});

describe('a refusal by the agents back end ends the session only after a clear no of the main one', () => {
  const NOT_YOURS = { error: 'You are not authorized to perform this action' };
  // The columns are the name, what is added to the 401 of the agents back end, the answer of the
  // main one to the token check, the title shown, and how many checks are sent. A 500, a timeout
  // or a yes leaves the session standing.
  const cases: [string, Answer, Answer, string, number][] = [
    ['401', {}, { status: 401 }, 'Session expired', 1],
    ['403', {}, { status: 403 }, 'Session expired', 1],
    ['500', {}, { status: 500 }, 'Oops!', 1],
    ['no answer', {}, { lost: 'timeout' }, 'Oops!', 1],
    ['a yes', {}, {}, 'Oops!', 1],
    ['a no that is not asked for', { body: NOT_YOURS }, { status: 401 }, 'Oops!', 0],
  ];
  test.each(cases)('%s', async (_name, refusal, verdict, told, asked) => {
    // The spread can add to the refusal. In the last case it puts in a body that says the action
    // is not allowed; that speaks about the action and not the session, so no check is sent,
    // although the verdict would have been 401.
    const sent = answerWith(({ path }) =>
      path === '/auth/validate_token' ? verdict : { status: 401, ...refusal },
    );
    await Promise.all([ask(agentsClient), ask(agentsClient), ask(agentsClient)]);
    expect(titles()).toEqual([told]);
    // Three refusals at once share one check, hence 1 and not 3.
    expect(sent.filter(({ path }) => path === '/auth/validate_token')).toHaveLength(asked);
  });
});

test('the older client asks as well, and leaves a session alone that stands', async () => {
  const tell = () => showAlert('Oops!');
  // Read anew at each request, so changing it later turns the same refusal from one the session
  // survives into one that ends it.
  let verdict = 200;
  answerWith(({ path }) => ({ status: path === '/auth/validate_token' ? verdict : 401 }));
  await legacyApiClient.get('/v1/things').catch(tell);
  answerAlert();
  verdict = 401;
  await legacyApiClient.get('/v1/things').catch(tell);
  expect(titles()).toEqual(['Oops!', 'Session expired']);
});

test('leaving waits for the device and not for the server, and no refusal on the way says anything', async () => {
  // Records what the secure store holds at the moment the sign-out request arrives. It must be
  // null by then, although the request still carries the old token "a" in its header.
  const held: unknown[] = [];
  const sent = answerWith(async ({ path }) => {
    if (path !== '/auth/sign_out') return { status: 401 };
    held.push(await secureStore.get('auth_tokens'));
    // This promise never settles. If leaving waited for the server, the await of end below would
    // hang until the test times out.
    return new Promise<never>(() => undefined);
  });
  const end = leaveAccount('Splash');
  // Sent while leaving is under way, so these get their 401 in the middle of it. They still reject
  // to their callers, but no alert may follow.
  const late = [apiClientV2, agentsClient].map((client) => client.get('/v1/things').catch(() => 'refused'));
  await end;
  expect(jest.mocked(resetRootTo).mock.calls).toEqual([['Splash']]);
  expect(held).toEqual([null]);
  expect(sent.find(({ path }) => path === '/auth/sign_out')?.headers['access-token']).toBe('a');
  expect(unregisterForNotificationsAsync).toHaveBeenCalled();
  expect(await Promise.all(late)).toEqual(['refused', 'refused']);
  await apiClientV2.get('/v1/things').catch(() => undefined);
  expect(titles()).toEqual([]);
});

test('after a new password only that is told, although the server has closed the session', async () => {
  answerWith(() => ({ status: 401 }));
  // The alert is asked for before the refused request, so "Updated" is already the last word when
  // the 401 comes in.
  leaveAfterAlert('Updated', 'Password updated successfully!');
  await ask(apiClientV2);
  expect(titles()).toEqual(['Updated']);
  answerAlert();
  await settled();
  expect(jest.mocked(resetRootTo).mock.calls).toEqual([['Splash']]);
  expect(titles()).toEqual(['Updated']);
});

test.each<[string, () => unknown, string, string]>([
  ['a refused session', () => ask(apiClientV2), 'Session expired', 'Login'],
  ['a deleted account', () => leaveAfterAlert('Deleted', ''), 'Deleted', 'Splash'],
])('after %s an open alert leads only to the last word', async (_end, end, lastWord, route) => {
  answerWith(() => ({ status: 401 }));
  // Belongs to an alert that is open when the session ends. Its button is pressed below, yet its
  // action must not run, as it would lead into the account just left.
  const onPress = jest.fn();
  showAlert('Message to support', '', [{ text: 'Open message', onPress }]);
  await end();
  answerAlert();
  expect(onPress).not.toHaveBeenCalled();
  answerAlert();
  await settled();
  expect(titles()).toEqual(['Message to support', lastWord]);
  expect(jest.mocked(resetRootTo).mock.calls).toEqual([[route]]);
});

test('the next person finds neither the circles, the invoices nor the Snapchat account of the one before', async () => {
  const logout = jest.spyOn(snapKit, 'logout');
  const forgetDocuments = jest.spyOn(files, 'forgetDocuments');
  // Taken before the changes, to compare with afterwards. toMatchObject wants arrays of equal
  // length, so the added plan must be gone and not merely moved down the list.
  const { circles, streak } = useCircleStore.getState();
  circleStore.add({ ...circles[0]!, name: 'Private plan' });
  circleStore.send('crew');
  await leaveAccount('Splash');
  expect(logout).toHaveBeenCalled();
  expect(forgetDocuments).toHaveBeenCalledWith('invoice-');
  expect(useCircleStore.getState()).toMatchObject({ circles: [{ id: 'crew' }, { id: 'rent' }], streak });
});

test('the next session can expire again', async () => {
  await leaveAccount('Login');
  // New tokens start a new session, and the silence kept while leaving must end with the old one.
  // If it lasted, the 401 below would show no title.
  await apiClientV2.setAuthTokens({ accessToken: 'b', client: 'c', uid: 'u', tokenType: 'Bearer' });
  answerWith(() => ({ status: 401 }));
  await ask(apiClientV2);
  expect(titles()).toEqual(['Session expired']);
});
