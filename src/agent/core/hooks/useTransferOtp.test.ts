/*
 * Drives `useTransferOtp` against a faked back end and checks what the person is told after
 * different answers to a transfer. `confirmWith` asks for a code, types it, confirms, and lets 40
 * seconds pass on fake timers; the tests then compare the result, the alerts and the calls that
 * follow the money. What is noted of a transfer outlives the hook that sent it, so a counter gives
 * a new person another id, while keeping the id makes the next transfer a repeat of the last.
 */
import { act, renderHook } from '@testing-library/react-native';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { showAlert } from '@/platform/alerts';
import { isDisconnected } from '@/platform/connection';
import { agentsClient } from '../data/clients';
import * as queries from '../data/queries';
import type { TransferPayload } from '../data/records/transfers';
import { readEarlierTransfer } from '../data/unansweredTransfers';
import { useTransferOtp, type ConfirmResult } from './useTransferOtp';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));
jest.mock('@/platform/alerts');

beforeEach(() => {
  jest.mocked(showAlert).mockClear();
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});
afterEach(() => jest.useRealTimers());

let userId = 0;
const payloadOf = (amount = '10') =>
  ({
    userExtId: String(userId),
    walletId: 'w',
    tokenId: 't',
    recipientAccountId: '0.0.9',
    amount,
    fee: '0.03',
  }) as TransferPayload;

/**
 * The amount is the payload's 10 plus its fee of 0.03, since the history counts both; a movement
 * of 10.5 is taken for another transfer.
 */
const movement = (id: string, fields = {}) => ({
  id,
  direction: 'outgoing',
  tokenId: 't',
  toAccountId: '0.0.9',
  amount: '10.03',
  status: 'completed',
  ...fields,
});
/**
 * Equal to the new movement in all but its id, so only its presence before the transfer shows that
 * it is not the one looked for.
 */
const OLD = movement('old');

/** What the history holds: before the transfer, and at each look after it; the last is given again and again. */
type Histories = object[][];

/** Confirms a transfer; tells how it ended, and how often its money was followed and told to be on its way. */
const confirmWith = async (answer: Answer, histories: Histories = [[]], isNewPerson = true) => {
  if (isNewPerson) userId += 1;
  const payload = payloadOf();
  const follow = jest.spyOn(queries, 'followMoney').mockImplementation(() => undefined);
  // Spying again on a function that is already spied on gives the same mock, so the calls of an
  // earlier round would be counted too.
  follow.mockClear();
  answerWith(({ method, path }) => {
    // Each read takes the next history until one is left. With `[[OLD], [OLD], [new, OLD]]` the
    // new movement appears at the third read and stays there for later ones.
    if (method === 'GET') {
      return { body: { data: { transactions: histories.length > 1 ? histories.shift() : histories[0] } } };
    }
    return path.endsWith('request-otp') ? { body: { data: { transactionRef: `r${userId}` } } } : answer;
  });
  const { result } = renderHook(() => useTransferOtp());
  await act(async () => {
    await result.current.request(payload.userExtId, payload);
  });
  // Typed after the request has settled, because `confirm` refuses when no code was sent.
  // `result.current` is read afresh at each step: its functions hold the state of the render that
  // made them.
  act(() => result.current.code.step.onChangeCode('123456'));
  const onPending = jest.fn();
  let told: ConfirmResult | undefined;
  await act(async () => {
    // Not awaited here, as the search for the movement waits on timers that move only with the
    // next line. A confirmation still running after 40 seconds leaves `told` undefined, and the
    // comparison fails.
    void result.current.confirm(payload.userExtId, payload, onPending).then((end) => (told = end));
    await jest.advanceTimersByTimeAsync(40_000);
  });
  return [told, follow.mock.calls.length, onPending.mock.calls.length];
};

const SENT = { ok: true, pending: false };
const PENDING = { ok: true, pending: true };
/** The server itself says so: nobody is alarmed later. */
const ACCEPTED = { ...PENDING };
const UNCLEAR = { ok: false, message: expect.stringContaining('may have gone through') };

// The columns are the name, the answer to the execution, the histories, the expected part of the
// result, the calls of `followMoney` and those of `onPending`. Undefined histories fall back to
// one empty history. For the 504 whose movement arrives later, `followMoney` runs when the search
// begins and again on success, which makes 2, and `onPending` runs once.
test.each<[string, Answer, Histories | undefined, Partial<ConfirmResult>, number, number]>([
  ['done', { body: { data: { status: 'SUCCESS', transactionId: 'x' } } }, undefined, SENT, 1, 0],
  ['HTML with 200', { body: '<html>' }, undefined, PENDING, 1, 1],
  ['a lost answer', { lost: 'network' }, undefined, PENDING, 1, 1],
  ['no answer in time', { lost: 'timeout' }, [[OLD]], PENDING, 1, 1],
  ['a state that is not the end', { body: { data: { status: 'PROCESSING' } } }, [[OLD]], ACCEPTED, 1, 1],
  [
    'a lost answer to what the history lists as pending',
    { lost: 'network' },
    [[OLD], [movement('new', { status: 'pending' }), OLD]],
    ACCEPTED,
    1,
    1,
  ],
  ['one that arrives later', { status: 504 }, [[OLD], [OLD], [movement('new'), OLD]], SENT, 2, 1],
  ['a failed state', { body: { data: { status: 'Failed' } } }, undefined, { ok: false, restart: true }, 0, 0],
  [
    'a 200 that says no',
    { body: { success: false, message: 'Daily limit reached' } },
    undefined,
    { ok: false, restart: true, message: 'Daily limit reached' },
    0,
    0,
  ],
  [
    'a movement that has failed',
    { status: 500 },
    [[OLD], [movement('new', { status: 'failed' }), OLD]],
    { ok: false, restart: true },
    1,
    0,
  ],
  ['a used code', { status: 403, body: { message: 'Code has already been used' } }, undefined, UNCLEAR, 1, 0],
  ['a server error', { status: 500 }, [[OLD]], UNCLEAR, 1, 0],
  ['one after it was carried out', { status: 500 }, [[OLD], [movement('new'), OLD]], SENT, 1, 0],
  [
    'one, and other movements since',
    { status: 500 },
    [
      [],
      [
        movement('a', { amount: '10.5' }),
        movement('b', { toAccountId: '0.0.8' }),
        movement('c', { tokenId: 'u' }),
        movement('d', { direction: 'incoming' }),
      ],
    ],
    UNCLEAR,
    1,
    0,
  ],
  [
    'a wrong code',
    { status: 403, body: { message: 'Wrong', remainingAttempts: 2 } },
    undefined,
    { ok: false },
    0,
    0,
  ],
])(
  'after %s the person is told what is known, and the money is followed',
  async (_name, answer, histories, told, ...calls) => {
    expect(await confirmWith(answer, histories)).toEqual([expect.objectContaining(told), ...calls]);
    // Who was told that it is on its way hears it when nothing has arrived.
    const alerts = jest.mocked(showAlert).mock.calls.map(([title, text]) => `${title}: ${text}`);
    const unconfirmed = expect.stringMatching(/^Transfer Not Confirmed: Your transfer of 10 /);
    // Compared by identity: `ACCEPTED` has the same content as `PENDING` but is another object, so
    // its cases expect no alert.
    expect(alerts).toEqual(told === PENDING ? [unconfirmed] : []);
  },
);

test('a try without a connection leaves the doubt about the one before', async () => {
  await confirmWith({ status: 500 }, [[OLD]]);
  jest.mocked(isDisconnected).mockResolvedValue(true);
  // The same person sends the same payload, so it counts as a repeat and the message keeps the
  // doubt about the first try. The next call is for a new person, whose message ends with the
  // connection.
  const [told] = await confirmWith({ lost: 'network' }, [[OLD]], false);
  const [first] = await confirmWith({ lost: 'network' }, [[OLD]]);
  // Put back before the expectations, so that one that fails does not leave the later tests
  // without a connection.
  jest.mocked(isDisconnected).mockResolvedValue(false);
  const message = expect.stringMatching(/cannot be reached.* may have gone through/);
  expect(told).toMatchObject({ ok: false, message });
  expect(first).toMatchObject({ ok: false, message: expect.stringMatching(/network connection\.$/) });
});

test('who sends the same again learns what became of the first, until it is known to have failed', async () => {
  // Reads `userId` when it is called, so it asks about the person of the latest `confirmWith`.
  const earlier = (amount?: string) => readEarlierTransfer(payloadOf(amount));
  await confirmWith({ status: 504 }, [[OLD]]);
  expect([await earlier(), await earlier('11')]).toEqual(['pending', null]);
  // A refusal of the same code tells nothing of its first try.
  await confirmWith({ status: 400, body: { message: 'Insufficient balance' } }, [[OLD]], false);
  expect(await earlier()).toBe('pending');
  answerWith(() => ({ body: { data: { transactions: [movement('late'), OLD] } } }));
  expect(await earlier()).toBe('done');
  // Found during the search, but only after `onPending` had let the person go on, so the note is
  // kept and a repeat still learns that the first one is done.
  await confirmWith({ status: 504 }, [[OLD], [OLD], [movement('new'), OLD]]);
  expect(await earlier()).toBe('done');
  // Here the refusal meets a new person with no earlier try, so nothing is left in doubt and the
  // note goes.
  await confirmWith({ status: 400, body: { message: 'Paused' } });
  expect(await earlier()).toBeNull();
});

test('a transfer that never left the phone has failed', async () => {
  const provider = agentsClient.authProvider;
  const sent = answerWith(() => ({ body: { data: { transactionRef: 'r' } } }));
  const payload = payloadOf();
  const { result } = renderHook(() => useTransferOtp());
  await act(async () => {
    await result.current.request('1', payload);
  });
  act(() => result.current.code.step.onChangeCode('123456'));
  // Swapped in only after the code was requested, so that request still goes out and the execution
  // alone fails to get its tokens. The error text contains the word "network", yet it must not
  // pass for an answer lost on the way.
  agentsClient.setAuthProvider({
    getTokens: () => Promise.reject(new Error('The keystore cannot be read: network lock')),
    clearTokens: () => Promise.resolve(),
  });
  // Awaited without moving the fake clock: a failure before sending has to end at once, with no
  // search for a movement.
  await act(async () => {
    expect(await result.current.confirm('1', payload, () => undefined)).toMatchObject({
      ok: false,
      message: 'Transfer verification failed',
      restart: false,
    });
  });
  // The single POST is the request for the code.
  expect(sent.filter(({ method }) => method === 'POST')).toHaveLength(1);
  agentsClient.authProvider = provider;
});
