/*
 * Runs the giveaway hook against a scripted back end and checks what it sends and what it tells.
 * begin renders the hook, types an address and asks for a code; the tests then move the clock, or
 * type a code and confirm. Requests and confirmations are fired in pairs, so the counts of sent
 * bodies also prove that the second of two simultaneous calls goes nowhere. The list of agents can
 * be changed midway, to let it answer what a confirmation left open.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { agentsKeys } from '@/agent/core/data/keys';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { type Answer, answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useAgentGiveaway } from './useAgentGiveaway';

beforeEach(async () => {
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.clear();
  // Has to follow the clear above, which would drop this entry again.
  queryClient.setQueryData(agentsKeys.userId(), '7');
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

/** A wallet that is still in the list, and a code that has been asked for. */
const begin = async (confirmation: Answer = {}, challenge: object = { transactionRef: 'r' }) => {
  // Read anew at each request, so loseWallet changes what later readings of the list get.
  let rows = [{ id: 'w', vanityName: 'Agent-Zoe' }];
  const sent = answerWith(({ path }) => {
    if (path.endsWith('/request-otp')) return { body: { data: challenge } };
    if (path.endsWith('/genesis/transfer')) return confirmation;
    return { body: { data: { rows } } };
  });
  const { result } = renderHook(() => useAgentGiveaway('w'), withQueries);
  // The blanks show that the request carries the trimmed address while the field keeps what was
  // typed.
  act(() => result.current.setEmail(' zoe@example.com '));
  await act(async () => {
    await Promise.all([result.current.requestCode(), result.current.requestCode()]);
  });
  return {
    result,
    sent: (end: string) => sent.filter(({ path }) => path.endsWith(end)).map(({ body }) => body),
    loseWallet: () => {
      rows = [{ id: 'other', vanityName: 'Agent-Max' }];
    },
  };
};

const confirm = (result: Awaited<ReturnType<typeof begin>>['result']) =>
  act(async () => {
    await Promise.all([result.current.confirm(), result.current.confirm()]);
  });

test('a code lives twenty minutes unless it says otherwise, and another one can be had after one', async () => {
  const { result, sent } = await begin();
  expect(sent('/request-otp')).toEqual([{ walletId: 'w', recipientEmail: 'zoe@example.com' }]);
  expect(result.current.code).toMatchObject({ isSent: true, nextIn: 60, step: { countdown: 1200 } });
  // A minute takes 60 from both counts: 60 becomes 0 and 1200 becomes 1140.
  act(() => jest.advanceTimersByTime(60_000));
  expect(result.current.code).toMatchObject({ nextIn: 0, step: { countdown: 1140 } });
  act(() => result.current.cancel());
  expect(result.current).toMatchObject({ code: { isSent: false }, email: ' zoe@example.com ' });
});

// Each row holds a name, the answer to the confirmation and the part of the hook's state that must
// follow. Fields that a row leaves out are not checked.
test.each<[string, Answer, object]>([
  ['an empty answer', { status: 204 }, { done: true }],
  ['a gift that waits', { body: { data: { status: 'pending' } } }, { done: true }],
  ['a failed state', { body: { data: { status: 'failed' } } }, { done: false, error: 'Transfer failed.' }],
  [
    'a refusal with a 200',
    { body: { success: false, message: 'Daily limit reached' } },
    { error: 'Daily limit reached' },
  ],
  ['a page', { body: '<html>' }, { done: false, pending: true }],
  ['a lost answer', { lost: 'network' }, { done: false, pending: true }],
  [
    'too many attempts',
    { status: 403, body: { error: 'otp_locked' } },
    { code: { canConfirm: false, step: { expired: true } }, error: 'Too many attempts. Request a new code.' },
  ],
  ['a server error', { status: 500 }, { error: expect.stringContaining('may have gone through') }],
])('%s is told as what it is', async (_name, answer, told) => {
  const { result, sent } = await begin(answer);
  act(() => result.current.code.step.onChangeCode('123456'));
  await confirm(result);
  expect(sent('/genesis/transfer')).toHaveLength(1);
  expect(result.current).toMatchObject({ busy: false, ...told });
});

test.each<Answer>([{ lost: 'network' }, { status: 500 }])(
  'after %j the list of agents tells that the wallet has gone',
  async (answer) => {
    const { result, loseWallet } = await begin(answer);
    act(() => result.current.code.step.onChangeCode('123456'));
    // The list changes before the confirmation, so a reading made after the failure lacks the
    // wallet. Neither answer says that the transfer was done; only the list can.
    loseWallet();
    await confirm(result);
    await waitFor(() => expect(result.current).toMatchObject({ done: true, pending: false }));
  },
);
