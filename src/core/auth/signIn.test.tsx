/*
 * Runs the sign-in and sign-out hooks against a scripted back end and checks what is left
 * afterwards: the stored tokens and user, the requests in their order, the alerts and the status
 * on the screen. Alerts, device and push are mocked here; the stores, the HTTP client and the
 * query cache are shared by the tests, so the set-up empties them before each one. Several tests
 * hold an answer back or delay a request to force an order of events that would otherwise be left
 * to chance.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { showAlert } from '@/platform/alerts';
import { plainStore } from '@/platform/plainStore';
import { secureStore } from '@/platform/secureStore';
import { signOut } from './signOut';
import { TokenStorage } from './tokenStorage';
import { useAuth } from './useAuth';
import { useLoginFlow } from './useLoginFlow';
import { userStorage } from './userStorage';

jest.mock('@/platform/alerts', () => ({ showAlert: jest.fn() }));
jest.mock('@/platform/device', () => ({ isPhysicalDevice: true }));
jest.mock('@/platform/push', () => ({
  push: {
    isAllowed: async () => true,
    getToken: async () => 'push-token',
    dismissAll: async () => undefined,
  },
}));

const inOneHour = () => String(Math.floor(Date.now() / 1000) + 3600);

/**
 * A complete answer to a sign-in. Fields passed in are spread last, so they replace the defaults:
 * an id of null takes the place of 7.
 */
const signedIn = (user: object = {}): Answer => ({
  headers: {
    'access-token': 'the-token',
    client: 'the-client',
    uid: 'ada@example.com',
    expiry: inOneHour(),
    'token-type': 'Bearer',
  },
  body: { data: { id: 7, email: 'ada@example.com', ...user } },
});

const lines: unknown[][] = [];

beforeEach(async () => {
  lines.length = 0;
  for (const level of ['log', 'warn', 'error'] as const) {
    jest.spyOn(console, level).mockImplementation((...line) => void lines.push(line));
  }
  jest.mocked(showAlert).mockClear();
  answerWith(() => ({}));
  await apiClientV2.clearAuthTokens();
  await plainStore.remove('user_data');
  queryClient.clear();
});

test('five refusals on one session give one alert and leave nothing of it on the device', async () => {
  answerWith(({ path }) => (path === '/auth/sign_in' ? signedIn() : { status: 401 }));
  const { result } = renderHook(() => useAuth(), withQueries);
  await act(() => result.current.login('ada@example.com', 'x'));
  expect(result.current.sessionStatus).toBe('authenticated');

  // Five requests start between 0 and 60 ms, so that refusals can also arrive while the session is
  // being ended or after it has gone. None of these may raise a second alert.
  const late = Promise.all(
    [0, 1, 5, 20, 60].map(async (ms) => {
      await new Promise((resolve) => setTimeout(resolve, ms));
      await apiClientV2.get('/v1/users/me').catch(() => undefined);
    }),
  );
  await act(() => late);
  expect(jest.mocked(showAlert).mock.calls.map(([title]) => title)).toEqual(['Session expired']);
  expect(await Promise.all([secureStore.get('auth_tokens'), plainStore.get('user_data')])).toEqual([
    null,
    null,
  ]);
  expect(globalThis.expo.modules.WebData.clear).toHaveBeenCalled();
  // What is on the screen goes with the alert, not behind it.
  expect(result.current.user?.id).toBe(7);
  // Presses the first button of the alert. Until then the user stays on the screen, although both
  // stores are already empty.
  act(() => jest.mocked(showAlert).mock.lastCall?.[2]?.[0]?.onPress?.());
  await waitFor(() => expect(result.current.sessionStatus).toBe('firstTime'));
});

test('only the latest sign-in leaves a session, whichever answer comes last', async () => {
  // Holds the resolver of Ada's answer, so that the test decides when it arrives.
  let answerAda: (answer: Answer) => void = () => undefined;
  const sent = answerWith(({ path, body }) => {
    if (path !== '/auth/sign_in') return {};
    const { email } = body as { email: string };
    if (email === 'ada@example.com') return new Promise((resolve) => (answerAda = resolve));
    return { ...signedIn({ id: 8, email }), headers: { ...signedIn().headers, 'access-token': 'bobs' } };
  });
  const ada = renderHook(() => useLoginFlow(), withQueries);
  const bob = renderHook(() => useLoginFlow(), withQueries);
  const late = ada.result.current.handlers.handleSignIn('ada@example.com', 'x', true);
  // Ada's request must be out before her answer is given; until then answerAda is still the empty
  // function and the answer would be lost.
  await waitFor(() => expect(sent.map(({ path }) => path)).toContain('/auth/sign_in'));
  await act(() => bob.result.current.handlers.handleSignIn('bob@example.com', 'y', true));
  // Ada's answer comes after Bob's session is complete. It is dropped, which handleSignIn reports
  // as undefined rather than as a failure.
  answerAda(signedIn());
  expect(await act(() => late)).toBeUndefined();
  const stored = await Promise.all([
    secureStore.get('auth_tokens'),
    secureStore.get('userCredentials'),
    plainStore.get('user_data'),
  ]);
  expect(stored.map((text) => JSON.parse(text ?? '{}'))).toMatchObject([
    { accessToken: 'bobs' },
    { email: 'bob@example.com' },
    { id: 8 },
  ]);
  // The server closes the session that nobody took.
  expect(sent.at(-1)).toMatchObject({ path: '/auth/sign_out', headers: { 'access-token': 'the-token' } });
});

test('a refusal while nobody is signed in says nothing', async () => {
  answerWith(() => ({ status: 401 }));
  await apiClientV2.post('/v1/users/notification_tokens', {}).catch(() => undefined);
  expect(showAlert).not.toHaveBeenCalled();
});

test('a screen that stays open hears of the next sign-in', async () => {
  answerWith(({ path }) => (path === '/auth/sign_in' ? signedIn() : {}));
  const beneath = renderHook(() => useAuth(), withQueries);
  const inFront = renderHook(() => useAuth(), withQueries);
  await act(() => inFront.result.current.login('ada@example.com', 'x'));
  await act(() => inFront.result.current.signout());
  await waitFor(() => expect(beneath.result.current.sessionStatus).toBe('firstTime'));
  await act(() => inFront.result.current.login('ada@example.com', 'x'));
  await waitFor(() => expect(beneath.result.current.user?.id).toBe(7));
});

// Each row gives extra user fields, the expected result and the full list of requests. With a
// second factor pending, the push token is not sent.
test.each([
  [
    'an earlier session is ended first, and the phone gets the notifications of the new one',
    {},
    { requiresTwoFa: false },
    ['/auth/sign_out', '/auth/sign_in', '/v1/users/notification_tokens'],
  ],
  [
    'a second factor is asked for',
    { otp_required_for_login: 'true' },
    { requiresTwoFa: true },
    ['/auth/sign_out', '/auth/sign_in'],
  ],
])('%s', async (_name, user, expected, paths) => {
  const sent = answerWith(({ path }) => (path === '/auth/sign_in' ? signedIn(user) : {}));
  // The earlier session had passed its second factor; that mark must not carry over to the new
  // one.
  await TokenStorage.saveTokens({ accessToken: 'old', client: 'c', uid: 'u', tokenType: 'Bearer' });
  await TokenStorage.markTwoFactorPassed();
  const { result } = renderHook(() => useLoginFlow(), withQueries);
  const answer = await act(() => result.current.handlers.handleSignIn('ada@example.com', 'x', true));
  expect(answer).toMatchObject(expected);
  // The push registration is not awaited by the sign-in, so its request may come after the result.
  // The count is awaited before the order is compared.
  await waitFor(() => expect(sent).toHaveLength(paths.length));
  expect(sent.map(({ path }) => path)).toEqual(paths);
  expect(await TokenStorage.hasPassedTwoFactor()).toBe(false);
  expect(result.current.state.loading).toBe(false);
});

test('a sign-in lets an earlier sign-out go first, but waits no longer than people notice', async () => {
  // The sign-out request is never answered, so only a limit on the waiting lets a later sign-in
  // through.
  const sent = answerWith(({ path }) =>
    path === '/auth/sign_out' ? new Promise(() => undefined) : signedIn(),
  );
  await TokenStorage.saveTokens({ accessToken: 'old', client: 'c', uid: 'u', tokenType: 'Bearer' });
  const { result } = renderHook(() => useAuth(), withQueries);
  await act(() => result.current.signout());
  let isWanted = true;
  const left = result.current.login('ada@example.com', 'x', () => isWanted).catch(({ code }) => code);
  await new Promise((resolve) => setTimeout(resolve, 20));
  // After 20 ms the sign-in is still held up by the sign-out. No longer wanted, it ends without
  // its request ever being sent.
  isWanted = false;
  expect(await act(() => left)).toBe('SIGN_IN_DROPPED');
  expect(sent.map(({ path }) => path)).toEqual(['/auth/sign_out']);
  await act(() => result.current.login('ada@example.com', 'x'));
  expect(await secureStore.get('auth_tokens')).toContain('the-token');
});

// Each row spoils one part of a good answer. The second has a token and a uid but no client, which
// is not enough for a session.
test.each([
  ['session headers', { ...signedIn(), headers: {} }],
  ['all of them', { ...signedIn(), headers: { 'access-token': 'the-token', uid: 'ada@example.com' } }],
  ['a user id', signedIn({ id: null })],
  ['JSON', { ...signedIn(), body: '<html></html>' }],
])('an answer without %s signs nobody in', async (_missing, answer) => {
  answerWith(({ path }) => (path === '/auth/sign_in' ? answer : {}));
  const { result } = renderHook(() => useAuth(), withQueries);
  await act(() =>
    expect(result.current.login('ada@example.com', 'x')).rejects.toMatchObject({ code: 'NO_SESSION' }),
  );
  expect(result.current.errors.login).toBe('Login failed');
  expect(await Promise.all([secureStore.get('auth_tokens'), plainStore.get('user_data')])).toEqual([
    null,
    null,
  ]);
});

test('a locked account gives nothing by password, and no tokens by fingerprint', async () => {
  const lock = 'Your account has been locked due to an excessive number of unsuccessful sign in attempts.';
  // The lock text sits in an ordinary 401, so the flow has to tell it from a wrong password by its
  // words.
  answerWith(() => ({ status: 401, body: { errors: [lock] } }));
  const { result } = renderHook(() => useLoginFlow(), withQueries);
  const { handleSignIn, handleAutoLogin, clearLockedFlag } = result.current.handlers;
  expect(await act(() => handleSignIn('a@b.c', 'x', false))).toBeUndefined();
  expect(result.current.state.isLocked).toBe(true);
  act(clearLockedFlag);
  expect(result.current.state.isLocked).toBe(false);
  // The replay gives a result without tokens, and without an errorMessage, since the isLocked flag
  // already says why.
  expect(await act(() => handleAutoLogin('a@b.c', 'x'))).toEqual({ requiresTwoFa: false, email: 'a@b.c' });
});

test('no log line of a sign-in holds the password or the session, whatever fails', async () => {
  // Switches the sign-in from accepted to refused halfway. All other paths fail with 500, and both
  // kinds of failure carry a secret in the body that could slip into a log line.
  let refused = false;
  answerWith(({ path }) => {
    if (path !== '/auth/sign_in') return { status: 500, body: { error: 'down', token: 'the-token' } };
    return refused ? { status: 401, body: { errors: ['Invalid'], password: 'my-password' } } : signedIn();
  });
  const { result } = renderHook(() => useLoginFlow(), withQueries);
  await act(() => result.current.handlers.handleSignIn('ada@example.com', 'my-password', false));
  await apiClientV2.get('/v1/users/settings').catch(() => undefined);
  refused = true;
  await act(() =>
    result.current.handlers.handleSignIn('ada@example.com', 'my-password', false).catch(() => undefined),
  );
  const written = JSON.stringify(lines);
  // Proves that the failure was logged at all; with an empty log the checks below would pass for
  // nothing.
  expect(written).toContain('Failed to log in user');
  for (const secret of ['my-password', 'the-token', 'the-client']) expect(written).not.toContain(secret);
});

/**
 * Token and email of the session as storage gives them. The parameters let freshly loaded copies
 * of both classes be asked instead.
 */
const storedSession = async (tokens = TokenStorage, users = userStorage) => [
  (await tokens.getTokens())?.accessToken,
  (await users.getUser())?.email,
];

/** What the app finds when it is started again. */
const sessionAfterRestart = () => {
  let found: ReturnType<typeof storedSession> | undefined;
  // Fresh modules have lost whatever the running ones kept in memory, while the two stores are
  // handed over with their contents. The callback is synchronous, so the promise is carried out in
  // a variable for the caller to await.
  jest.isolateModules(() => {
    jest.doMock('@/platform/plainStore', () => ({ plainStore }));
    jest.doMock('@/platform/secureStore', () => ({ secureStore }));
    found = storedSession(require('./tokenStorage').TokenStorage, require('./userStorage').userStorage);
  });
  return found;
};

// The pattern is tested against names such as 'secure:auth_tokens'; a match makes set and remove
// throw. The last column is what a restart finds: Ada's old value where the refused store could
// not remove it, otherwise nothing. With plain writes refused, her tokens go but her user record
// stays, which gives undefined and 'ada'.
test.each([
  ['takes nothing', /:/, ['ada', 'ada']],
  ['takes only secrets', /^plain:/, [undefined, 'ada']],
  ['takes no secrets', /^secure:/, ['ada', undefined]],
  ['keeps the mark of a second factor', /two_factor_passed/, [undefined, undefined]],
])('a full phone that %s keeps nobody out, and mixes no two people', async (_name, refused, left) => {
  answerWith(({ path, body }) => {
    if (path !== '/auth/sign_in') return {};
    const { email } = body as { email: string };
    // The token equals the email, so a token of one person beside the record of another shows at
    // once.
    return { ...signedIn({ email }), headers: { ...signedIn().headers, 'access-token': email } };
  });
  const { result } = renderHook(() => useLoginFlow(), withQueries);
  const signIn = (email: string) => act(() => result.current.handlers.handleSignIn(email, 'x', false));
  await signIn('ada');
  await TokenStorage.markTwoFactorPassed();
  const full = Object.entries({ plain: plainStore, secure: secureStore }).flatMap(([kind, store]) =>
    (['set', 'remove'] as const).map((change) => {
      // Taken before the spy replaces it; otherwise the mock would call itself.
      const carryOut = store[change] as typeof store.set;
      return jest.spyOn(store, change).mockImplementation(async (name: string, value?: string) => {
        if (refused.test(`${kind}:${name}`)) throw new Error('full');
        await carryOut(name, value ?? '');
      });
    }),
  );
  for (const email of ['bob', 'eve']) {
    await signIn(email);
    // The running app has the new session even where the store refused it.
    expect(await storedSession()).toEqual([email, email]);
    expect(await TokenStorage.hasPassedTwoFactor()).toBe(false);
    expect(await sessionAfterRestart()).toEqual(left);
    await act(() => signOut());
    expect(await storedSession()).toEqual([undefined, undefined]);
  }
  full.forEach((spy) => spy.mockRestore());
  // With room again, the next look removes what was left.
  await Promise.all([storedSession(), TokenStorage.hasPassedTwoFactor()]);
  expect(await sessionAfterRestart()).toEqual([undefined, undefined]);
  await signIn('bob');
  expect(await sessionAfterRestart()).toEqual(['bob', 'bob']);
});

test('tokens whose person the phone no longer knows are an expired session, not a first visit', async () => {
  await TokenStorage.saveTokens({ accessToken: 'old', client: 'c', uid: 'u', tokenType: 'Bearer' });
  const { result } = renderHook(() => useAuth(), withQueries);
  await waitFor(() => expect(result.current.sessionStatus).toBe('expired'));
  expect(result.current.isAuthenticated).toBe(false);
});

test('tokens of an older version move to the secure store', async () => {
  // Without the mark the next read looks into the plain store again.
  await secureStore.remove('auth_tokens_migrated');
  await plainStore.set('auth_tokens', '{"accessToken":"old"}');
  expect(await TokenStorage.getTokens()).toEqual({ accessToken: 'old' });
  expect(await plainStore.get('auth_tokens')).toBeNull();
});
