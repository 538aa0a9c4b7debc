/*
 * Drives useDepositAccount through whole courses of opening an account, with a simulated back end,
 * fake timers and a stored user 7. The helper open mounts the hook, whose first load runs by
 * itself, so a verified person may already be past onboarding when it returns. Answers are
 * functions called at each request, which lets a test change the state of the server halfway. The
 * review flag in plainStore outlives a mounted hook, so it is checked directly as well as through
 * the phase.
 */
import { act, renderHook } from '@testing-library/react-native';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { UNREACHABLE } from '@/core/http/HttpFailure';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { isDisconnected } from '@/platform/connection';
import { plainStore } from '@/platform/plainStore';
import { useDepositAccount } from './useDepositAccount';

const FLAG = 'qs-deposit-under-review:7';
const bankDetails = { accountNumber: '42' };

let token = 'ada';

beforeEach(() => {
  token = 'ada';
  jest.replaceProperty(apiClientV2, 'authProvider', {
    // Read at each call, so a test can change who is signed in while a step is running.
    getTokens: () => Promise.resolve({ accessToken: token }),
  } as never);
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest
    .spyOn(userStorage, 'getUser')
    .mockResolvedValue({ id: 7, first_name: 'Ada', last_name: 'Moreno', email: 'ada@example.com' } as never);
});
afterEach(async () => {
  queryClient.clear();
  // A flag left behind would put the next test's person under review.
  await plainStore.remove(FLAG);
  jest.useRealTimers();
});

/** Opens the screen's hook before a back end that answers by the end of the path. */
const open = async (answers: Record<string, () => Answer>) => {
  const sent = answerWith(({ path }) => {
    // The first matching end wins. Because of its slash, "/status" does not match a path that ends
    // in "/kyc-status", so the two are answered and counted apart.
    const name = Object.keys(answers).find((end) => path.endsWith(end));
    return name ? answers[name]!() : { body: { data: {} } };
  });
  const { result } = renderHook(() => useDepositAccount(), withQueries);
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  // Long enough for the first load and the steps that follow at once, and far short of the second
  // look after 3000 ms.
  await pass(100);
  return { result, sent, pass, reads: () => sent.filter(({ path }) => path.endsWith('/status')).length };
};

const data = (value: unknown) => () => ({ body: { data: value } });

test('a verified person gets an account at once; it is looked for twelve times, three seconds apart', async () => {
  const { result, sent, pass, reads } = await open({
    '/kyc-status': data({ state: 'verified' }),
    '/onboarding': data({ status: 'verified' }),
    // For an account that is ready, the status has to be "active" in small letters: this one is not.
    '/deposit-account': data({ status: 'ACTIVE', bankDetails }),
  });
  expect(result.current).toMatchObject({ phase: 'creating', busy: true });
  const onboarding = sent.find(({ path }) => path.endsWith('/onboarding'));
  expect(onboarding?.body).toMatchObject({ firstName: 'Ada', email: 'ada@example.com', country: 'US' });
  await pass(10 * 3000);
  // The load reads the status once, and looks follow at 0, 3 and so on up to 30 seconds: 1 + 11 =
  // 12. The last look, at 33 seconds, makes 13 and ends the wait.
  expect([reads(), result.current.phase]).toEqual([12, 'creating']);
  await pass(3000);
  expect([reads(), result.current.phase]).toEqual([13, 'agreement']);
  expect(result.current.error).toMatch(/^Your deposit account is still being set up/);
});

test('a person verified elsewhere whose details are refused gets the form, not an endless review', async () => {
  let answer: Answer = { status: 422, body: { message: 'City is missing' } };
  const { result } = await open({
    '/kyc-status': data({ state: 'verified' }),
    '/onboarding': () => answer,
  });
  expect(result.current).toMatchObject({ phase: 'form', error: 'City is missing', busy: false });
  // A 502 is no refusal: the details may have arrived, so a review is shown without an error.
  answer = { status: 502 };
  await act(() => result.current.checkReview());
  expect(result.current).toMatchObject({ phase: 'under_review', error: '' });
});

test.each([
  [{ data: { message: 'No account yet' } }, 'creating', ''],
  [{ data: null }, 'creating', ''],
  [{ status: 'error', message: 'Try later' }, 'error', 'Try later'],
  [{ data: null, status: 'error', message: 'Try later' }, 'error', 'Try later'],
])('a verified person whose account reads %j is led to "%s"', async (body, phase, error) => {
  const { result, sent } = await open({
    '/deposit-account/status': () => ({ body }),
    '/kyc-status': data({ state: 'verified' }),
    '/onboarding': data({ status: 'verified' }),
  });
  expect(result.current).toMatchObject({ phase, error });
  // The two POSTs are the onboarding and the creation. An answer marked as an error must not be
  // read as "no account", or a new one would be asked for.
  expect(sent.filter(({ method }) => method === 'POST')).toHaveLength(phase === 'error' ? 0 : 2);
});

test('details that have not left the phone are under no review', async () => {
  jest.mocked(isDisconnected).mockResolvedValue(true);
  const { result } = await open({
    '/kyc-status': data({ state: 'verified' }),
    '/onboarding': () => ({ lost: 'network' }),
  });
  // Put back before the checks, so that a failing one does not leave later tests without a
  // connection.
  jest.mocked(isDisconnected).mockResolvedValue(false);
  // The turn began with the first load, so it falls back to "error"; one begun from the form would
  // fall back to the form.
  expect(result.current).toMatchObject({ phase: 'error', error: UNREACHABLE, busy: false });
  expect(await plainStore.get(FLAG)).toBeNull();
});

test('a review goes on, although the profile that a check sends is refused', async () => {
  const { result } = await open({
    '/deposit-account/status': data({ status: 'under_review' }),
    '/onboarding': () => ({ status: 422, body: { message: 'City is missing' } }),
  });
  await act(() => result.current.checkReview());
  expect(result.current).toMatchObject({ phase: 'under_review', error: 'City is missing', busy: false });
});

test.each<[string, object, unknown, object]>([
  ['the account was opened', { status: 'active', bankDetails }, undefined, { phase: 'active', bankDetails }],
  [
    'the person was turned down',
    {},
    { state: 'rejected', error: 'Documents unreadable' },
    { phase: 'form', error: 'City is missing' },
  ],
])(
  'a check on a review tells that %s meanwhile, although the profile is refused',
  async (_case, ...facts) => {
    // In the second case the words shown are those of the refused profile, not the reason that the
    // identity check gives.
    const [account, kyc, told] = facts;
    let now: object = { status: 'under_review' };
    let check: unknown = { state: 'verifying' };
    const { result } = await open({
      '/deposit-account/status': () => ({ body: { data: now } }),
      '/kyc-status': () => ({ body: { data: check } }),
      '/onboarding': () => ({ status: 422, body: { message: 'City is missing' } }),
    });
    expect(result.current.phase).toBe('under_review');
    // The server's state changes only once the review is on screen, so it is the reading after the
    // refused profile that discovers it.
    [now, check] = [account, kyc];
    await act(() => result.current.checkReview());
    expect(result.current).toMatchObject(told);
    expect(await plainStore.get(FLAG)).toBeNull();
  },
);

test('what one person began does not go on under the session of the next', async () => {
  const { sent } = await open({
    '/kyc-status': data({ state: 'verified' }),
    '/onboarding': () => {
      // The session changes while the onboarding is being answered. That answer would lead on to
      // the creation, but create first asks whether the session is still the same.
      token = 'bob';
      return { body: { data: { status: 'verified' } } };
    },
  });
  expect(sent.filter(({ method }) => method === 'POST').map(({ path }) => path.split('/').pop())).toEqual([
    'onboarding',
  ]);
});

test('a review is remembered until the account is seen open', async () => {
  let account: unknown = { status: 'under_review' };
  const first = await open({ '/status': () => ({ body: { data: account } }) });
  expect(first.result.current.phase).toBe('under_review');
  expect(await plainStore.get(FLAG)).toBe('1');
  // An empty account says nothing of a review; the remembered flag alone keeps the phase.
  account = {};
  await act(() => first.result.current.checkStatus());
  expect(first.result.current.phase).toBe('under_review');
  account = { status: 'ACTIVE', bankDetails };
  await act(() => first.result.current.checkStatus());
  expect(first.result.current).toMatchObject({ phase: 'active', bankDetails });
  expect(await plainStore.get(FLAG)).toBeNull();
});

test('one step runs at a time, and a failed one leaves the form as it is', async () => {
  const { result, sent } = await open({
    '/onboarding': () => ({ status: 422, body: { message: 'Paused' } }),
  });
  expect(result.current.phase).toBe('form');
  await act(() => result.current.start());
  expect(result.current.mark('birthDate').error).toBe('Date of birth is required.');
  act(() => {
    result.current.setField('birthDate', '1990-01-01');
    // Names and email come from the stored user and the country from the form's default, so these
    // fields and the birth date are what is left to fill.
    for (const name of ['idDocNumber', 'street', 'city', 'stateProvince', 'postalCode'] as const) {
      result.current.setField(name, 'X');
    }
  });
  await act(async () => {
    // Both calls are made before the hook is drawn again, so only the guard inside it can hold
    // back the second. The count of one also shows that the empty form sent nothing.
    await Promise.all([result.current.start(), result.current.start()]);
  });
  expect(sent.filter(({ path }) => path.endsWith('/onboarding'))).toHaveLength(1);
  expect(result.current).toMatchObject({ phase: 'form', error: 'Paused', busy: false });
});
