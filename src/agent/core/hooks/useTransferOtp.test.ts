import { act, renderHook } from '@testing-library/react-native';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { agentsClient } from '../data/clients';
import * as queries from '../data/queries';
import type { TransferPayload } from '../data/records/transfers';
import { useTransferOtp, type ConfirmResult } from './useTransferOtp';

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});

const payload = { amount: '1' } as TransferPayload;
const challenge = { body: { data: { transactionRef: 'r', expiresInSeconds: '600' } } };

const confirmWith = async (answer: Answer) => {
  const follow = jest.spyOn(queries, 'followMoney').mockImplementation(() => undefined);
  follow.mockClear();
  answerWith(({ path }) => (path.endsWith('request-otp') ? challenge : answer));
  const { result } = renderHook(() => useTransferOtp());
  await act(async () => {
    await result.current.request('1', payload);
  });
  expect(result.current.code.step.countdown).toBe(600);
  act(() => result.current.code.step.onChangeCode('123456'));
  let told: ConfirmResult | undefined;
  await act(async () => {
    told = await result.current.confirm('1', payload);
  });
  return [told, follow.mock.calls.length];
};

test.each<[string, Answer, Partial<ConfirmResult>, number]>([
  ['done', { body: { data: { status: 'SUCCESS', transactionId: 'x' } } }, { ok: true, pending: false }, 1],
  ['HTML with 200', { body: '<html>' }, { ok: true, pending: true }, 1],
  ['a lost answer', { lost: 'network' }, { ok: true, pending: true }, 1],
  ['no answer in time', { lost: 'timeout' }, { ok: true, pending: true }, 1],
  ['a failed state', { body: { data: { status: 'Failed' } } }, { ok: false, restart: true }, 0],
  [
    'a 200 that says no',
    { body: { success: false, message: 'Daily limit reached' } },
    { ok: false, restart: true, message: 'Daily limit reached' },
    0,
  ],
  ['a used code', { status: 403, body: { message: 'Code has already been used' } }, { ok: false }, 1],
  [
    'a server error',
    { status: 500 },
    { ok: false, message: expect.stringContaining('may have gone through') },
    1,
  ],
  ['a wrong code', { status: 403, body: { message: 'Wrong', remainingAttempts: 2 } }, { ok: false }, 0],
])(
  'after %s the person is told what is known, and the money is followed',
  async (_name, answer, told, follows) =>
    expect(await confirmWith(answer)).toEqual([expect.objectContaining(told), follows]),
);

test('a transfer that never left the phone has failed', async () => {
  const provider = agentsClient.authProvider;
  const sent = answerWith(() => challenge);
  const { result } = renderHook(() => useTransferOtp());
  await act(async () => {
    await result.current.request('1', payload);
  });
  act(() => result.current.code.step.onChangeCode('123456'));
  agentsClient.setAuthProvider({
    getTokens: () => Promise.reject(new Error('The keystore cannot be read: network lock')),
    clearTokens: () => Promise.resolve(),
  });
  await act(async () => {
    expect(await result.current.confirm('1', payload)).toMatchObject({
      ok: false,
      message: 'Transfer verification failed',
      restart: false,
    });
  });
  expect(sent).toHaveLength(1);
  agentsClient.authProvider = provider;
});
