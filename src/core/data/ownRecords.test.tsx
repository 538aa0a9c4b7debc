/*
 * Runs the hooks for a person's profile, verification, identity details and wallet summary against
 * a scripted back end, down to the requests they send. The hooks share one query client with these
 * tests, which sign a person in by writing the session into its cache. Some tests change the
 * scripted answers halfway to tell a fresh read from a kept one, or hold answers open to show what
 * does not wait for them.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { showAlert } from '@/platform/alerts';
import { fakeFocus } from '@/core/testing/fakeFocus';
import { withQueries } from '@/core/testing/withQueries';
import { AUTH_SESSION_KEY, queryClient } from './queryClient';
import { useDashboardData, useDashboardSync } from './useDashboardData';
import { useVerificationCheck } from './useVerificationCheck';
import { useUpdateUser, useUser, useUserKYC, useUserVerification } from './userHooks';

jest.mock('@/platform/alerts');

const signIn = (id: number) =>
  queryClient.setQueryData(AUTH_SESSION_KEY, {
    tokens: { accessToken: `token ${id}`, client: 'c', uid: 'u', expiry: 9_999_999_999, tokenType: 'Bearer' },
    user: { id, email: 'ada@example.com', first_name: 'Ada', last_name: 'Moreno' },
  });

/**
 * Looks the answer up at each request, so a test can change the answers object later. What is not
 * listed gets a 404, which ifAny takes for "none yet" where that status is named.
 */
const respond = (answers: Record<string, Answer>) =>
  answerWith(
    ({ method, path }) => answers[`${method} ${path}`] ?? { status: 404, body: { error: 'Nothing' } },
  );

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // The cache outlives a test, so it is emptied first; the other way round, clearing would remove
  // the session too.
  queryClient.clear();
  signIn(7);
});

test('a deleted account is not read again', async () => {
  const sent = respond({
    'GET /v1/users/settings': { body: { data: { id: 7 } } },
    'DELETE /v1/users/settings': { body: { success: true } },
  });
  const { result } = renderHook(() => useUser(), withQueries);
  await waitFor(() => expect(result.current.profileQuery.data).toEqual({ id: 7 }));
  await act(() => result.current.deleteAccountMutation.mutateAsync('Secret-1'));
  // Marked stale, yet the list below has no second GET: the profile is outdated without being
  // fetched for an account that is gone.
  expect(result.current.profileQuery.isStale).toBe(true);
  expect(sent.map(({ method }) => method)).toEqual(['GET', 'DELETE']);
  expect(sent[1]!.body).toEqual({ users: { current_password: 'Secret-1' } });
});

test.each([
  ['accepted', true],
  ['Accepted', false],
  ['pending', false],
])('the status "%s" counts as verified: %s', async (status, isVerified) => {
  respond({ 'GET /v1/verifications': { body: { data: { status } } } });
  const { result } = renderHook(() => useUserVerification(), withQueries);
  await waitFor(() => expect(result.current.data).toEqual({ status }));
  expect(result.current.isVerified).toBe(isVerified);
});

test('only a verdict that was read decides: a failure is told, and an old "no" is read again', async () => {
  // A 500 is not among the statuses that mean "no verification", so this is a failed read and not
  // a verdict.
  const answers: Record<string, Answer> = { 'GET /v1/verifications': { status: 500 } };
  respond(answers);
  const decide = jest.fn();
  const { result } = renderHook(() => useVerificationCheck(), withQueries);
  await act(() => result.current.whenChecked(decide));
  expect(decide).not.toHaveBeenCalled();
  const [title, , buttons] = jest.mocked(showAlert).mock.lastCall!;
  expect(title).toBe('Unable to check your verification');

  answers['GET /v1/verifications'] = { body: { data: { status: 'pending' } } };
  // Retry takes up the question that was waiting: decide runs once, now with the pending verdict.
  await act(async () => buttons?.find(({ text }) => text === 'Retry')?.onPress?.());
  await waitFor(() => expect(decide.mock.calls).toEqual([[false]]));
  // Pending was the last verdict read; without a new read decide would get false again.
  answers['GET /v1/verifications'] = { body: { data: { status: 'accepted' } } };
  await act(() => result.current.whenChecked(decide));
  expect(decide).toHaveBeenLastCalledWith(true);
});

test.each([404, 422])(
  'a new user has no details (%d), and handing them in reads them again',
  async (status) => {
    const answers: Record<string, Answer> = {
      'GET /v1/kyc_user_details': { status },
      'GET /v1/verifications': { body: { data: {} } },
      'POST /v1/kyc_user_details': { status: 201, body: { data: { id: 3 } } },
    };
    const sent = respond(answers);
    const { result } = renderHook(() => useUserKYC(), withQueries);
    // Either status ends as an empty record, not as an error.
    await waitFor(() => expect(result.current.kycStatusQuery.data).toEqual({}));
    expect(sent.filter(({ path }) => path === '/v1/kyc_user_details')).toHaveLength(1);

    answers['GET /v1/kyc_user_details'] = { body: { data: { id: 3 } } };
    await act(() => result.current.submitKycAsync({ city: 'Accra' } as never));
    await waitFor(() => expect(result.current.kycStatusQuery.data).toEqual({ id: 3 }));
    expect(sent.filter(({ path }) => path === '/v1/verifications')).toHaveLength(1);
  },
);

test('the wallet summary reads amounts as numbers or text, and a new currency keeps the other settings', async () => {
  const profile = { id: 7, alternate_currency: 'EUR', receive_customer_emails: true };
  const sent = respond({
    'GET /v1/users/settings': { body: { data: profile } },
    'GET /v1/verifications': { body: { data: {} } },
    'PUT /v1/users/settings': { body: { data: profile } },
    'GET /v1/dashboard': {
      body: {
        data: {
          wallet_balances: { available_balances: { USDT: '12.5' } },
          rate_alternate_currency_usd: 2,
          alternate_currency: 'NGN',
        },
      },
    },
  });
  const { result } = renderHook(() => useDashboardSync({}), withQueries);
  // Before the answers arrive the amounts are undefined, which keeps "unknown" apart from a
  // balance of 0.
  expect(result.current).toMatchObject({
    availableBalance: undefined,
    escrowBalance: undefined,
    currencyUnit: undefined,
    currency: '',
  });
  await waitFor(() => expect(result.current.loading).toBe(false));
  // 12.5 times the rate 2 gives 25, although the balance came as text. Escrow was not told and
  // counts as 0. The summary's NGN is shown, not the profile's EUR.
  expect(result.current).toMatchObject({
    availableBalance: '12.5',
    escrowBalance: 0,
    currencyUnit: 25,
    currency: 'NGN - Naira (NIGERIA)',
  });
  await act(() => result.current.updateCurrency('KES - Kenyan Shilling (KENYA)'));
  // The label is cut back to its code, and the whole profile goes along, so the other settings are
  // sent unchanged.
  expect(sent.find(({ method }) => method === 'PUT')!.body).toEqual({
    settings: { ...profile, alternate_currency: 'KES' },
  });
  // A new currency needs a new rate, so the summary is read a second time.
  await waitFor(() => expect(sent.filter(({ path }) => path === '/v1/dashboard')).toHaveLength(2));
});

// Each row gives the data, then the available and the escrow balance expected of it. A member that
// is absent or null counts as empty and gives 0; one that is there in an unreadable form gives
// undefined, so that it does not pass for an empty wallet.
test.each([
  ['a new person’s record', { wallet_id: 7, wallet_deposit_addresses: '0x1' }, 0, 0],
  ['members that are null', { wallet_balances: null, escrow_balances: { USDT: null } }, 0, 0],
  [
    'a balance that is no number',
    { wallet_balances: { available_balances: { USDT: '1250,50' } } },
    undefined,
    0,
  ],
  ['a list in place of balances', { wallet_balances: [], escrow_balances: [5] }, undefined, undefined],
  ['a record of something else', { success: false, message: 'Busy' }, undefined, undefined],
])('%s gives the balances that it tells', async (_case, data, availableBalance, escrowBalance) => {
  const sent = respond({ 'GET /v1/dashboard': { body: { data } } });
  const { result } = renderHook(() => useDashboardSync({}), withQueries);
  // Waits for the request first, so that the next wait cannot end before it was sent.
  await waitFor(() => expect(sent.some(({ path }) => path === '/v1/dashboard')).toBe(true));
  await waitFor(() => expect(result.current.refreshing).toBe(false));
  expect(result.current).toMatchObject({ availableBalance, escrowBalance });
  // Only the last row has success. It names no member of a summary, so the repository throws and
  // there is no dashboard.
  expect(result.current.dashboard === undefined).toBe('success' in data);
});

test('the balance stays in sight while a profile that was never read is read once more', async () => {
  let profile: Answer | Promise<Answer> = { status: 400 };
  answerWith(({ path }) => (path === '/v1/users/settings' ? profile : { body: { data: {} } }));
  const { result } = renderHook(() => ({ ...useUser(), ...useDashboardSync({}) }), withQueries);
  await waitFor(() => expect(result.current.loading).toBe(false));
  profile = new Promise(() => {});
  act(() => void result.current.profileQuery.refetch());
  // The first read failed and left no data, so reading again counts as loading and not as a
  // refresh.
  await waitFor(() => expect(result.current.profileQuery.isLoading).toBe(true));
  expect(result.current.loading).toBe(false);
});

test('a change is told as soon as it is saved, and shows, while the reads behind it still run', async () => {
  let isSlow = false;
  // Writes are answered at once throughout; reads hang as soon as isSlow is set.
  answerWith(({ method }) => {
    if (method !== 'GET') return { body: { data: { id: 3 } } };
    return isSlow ? new Promise(() => {}) : { body: { data: { id: 7, alternate_currency: 'EUR' } } };
  });
  const { result } = renderHook(
    () => ({ ...useUser(), ...useUpdateUser(), ...useUserKYC(), ...useDashboardSync({}) }),
    withQueries,
  );
  await waitFor(() => expect(result.current.profileQuery.data).toBeDefined());
  isSlow = true;
  const onSuccess = jest.fn();
  act(() => result.current.updateProfile({ receive_customer_emails: true }, { onSuccess }));
  await waitFor(() => expect(onSuccess).toHaveBeenCalledTimes(1));
  // This await and the next would not end if the mutations waited for the reads that follow them.
  await act(() => result.current.updateCurrency('KES - Kenyan Shilling (KENYA)'));
  await act(() => result.current.submitKycAsync({ city: 'Accra' } as never));
  // No read has answered since, and the writes answered with id 3. The profile therefore shows the
  // settings that were sent, laid over the cached record with id 7.
  expect(result.current.profileQuery.data).toEqual({
    id: 7,
    alternate_currency: 'KES',
    receive_customer_emails: true,
  });
});

test('the wallet summary is read again at each focus and every five minutes, while somebody is signed in', async () => {
  // Set before the hook is rendered, so that its interval runs on the fake clock.
  jest.useFakeTimers();
  const sent = respond({ 'GET /v1/dashboard': { body: { data: {} } } });
  const reads = () => sent.filter(({ path }) => path === '/v1/dashboard').length;
  const { navigation, listeners, comeToFront } = fakeFocus();
  const { unmount } = renderHook(() => useDashboardData({ navigation }), withQueries);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(reads()).toBe(1);
  await act(async () => comeToFront());
  expect(reads()).toBe(2);
  await act(() => jest.advanceTimersByTimeAsync(300_000));
  expect(reads()).toBe(3);
  queryClient.setQueryData(AUTH_SESSION_KEY, null);
  // Lets the sign-out reach the hook before the next focus.
  await act(() => jest.advanceTimersByTimeAsync(1));
  await act(async () => comeToFront());
  await act(() => jest.advanceTimersByTimeAsync(300_000));
  expect(reads()).toBe(3);
  // Signed in again, so that the silence afterwards comes from unmounting and not from the
  // sign-out.
  signIn(7);
  unmount();
  await act(() => jest.advanceTimersByTimeAsync(600_000));
  expect(reads()).toBe(3);
  expect(listeners.size).toBe(0);
  jest.useRealTimers();
});
