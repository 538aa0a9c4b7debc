/*
 * Runs `useStoreWithdraw` against a back end that `answerWith` plays, on a fake clock. The back
 * end looks at `start`, `confirmation` and `payouts` when a request comes in, so a test sets the
 * outcome by assigning them, even halfway through a withdrawal, and `sent` keeps the requests for
 * checking. `openCode` brings the hook to the code step; from there a test confirms, lets time go
 * by with `pass`, and looks at the step and at whether the outcome is unclear.
 */
import { act, renderHook } from '@testing-library/react-native';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { forgetSessionLists } from '@/core/data/storedList';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import { answerWith, type Answer, type SentRequest } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { showAlert } from '@/platform/alerts';
import { useStoreWithdraw } from './useStoreWithdraw';

// The rest of the module stays real. The replacement yields a check that resolves to true whatever
// happens to the session.
jest.mock('@/core/auth/confirmSession', () => ({
  ...jest.requireActual<object>('@/core/auth/confirmSession'),
  rememberSession: async () => async () => true,
}));

jest.mock('@/platform/alerts');

/**
 * Promises are settled between the timers, and `act` has the hook rendered again before the next
 * check. With 0 only what is due at once gets done.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

/**
 * Zero and null are nothing to withdraw, and text has to be read as a number. EURq therefore comes
 * first, although USDq is the primary currency.
 */
const store = {
  id: 's',
  myRole: 'owner',
  balances: [
    { symbol: 'USDq', balance: 0, isPrimary: true },
    { symbol: 'KESq', balance: null },
    { symbol: 'EURq', balance: '40.129' },
    { symbol: 'USDC', balance: '3' },
  ],
};

/**
 * A function, because a test can then answer with a promise that it holds open.
 */
let start: () => Answer | Promise<Answer>;
let confirmation: Answer;
let payouts: object[];
let sent: SentRequest[];

const bodiesTo = (end: string) => sent.filter(({ path }) => path.endsWith(end)).map(({ body }) => body);

beforeEach(async () => {
  jest.useFakeTimers();
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  // The query client is shared by the tests: what one withdrawal left in it could open the next
  // test at the wrong step.
  queryClient.clear();
  await forgetSessionLists();
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  // The request being answered is already counted in `sent`, so the first withdrawal gets p1 and
  // t1, the second p2 and t2.
  start = () => {
    const count = bodiesTo('/withdraw').length;
    return { body: { data: { payoutId: `p${count}`, transactionRef: `t${count}` } } };
  };
  confirmation = { body: { data: null } };
  payouts = [{ id: 'p1', status: 'pending' }];
  sent = answerWith(({ path }) => {
    if (path.endsWith('/withdraw')) return start();
    if (path.endsWith('/payouts')) return { body: { data: payouts } };
    return path.endsWith('/confirm') ? confirmation : { body: { data: store } };
  });
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

const open = async () => {
  const { result } = renderHook(() => useStoreWithdraw('s'), withQueries);
  await pass(100);
  return result;
};

/**
 * The typed texts are untidy on purpose: '12.' is sent as '12', and '123 4567' is cut to the six
 * digits 123456. The code is typed only after `sendCode` has ended, as asking for one begins with
 * an empty field.
 */
const openCode = async () => {
  const withdrawal = await open();
  act(() => withdrawal.current.setAmount('12.'));
  await act(() => withdrawal.current.sendCode());
  act(() => withdrawal.current.codeStep.onChangeCode('123 4567'));
  return withdrawal;
};

test('it begins with the first currency that there is, and takes all of it but no more', async () => {
  const withdrawal = await open();
  expect(withdrawal.current).toMatchObject({ currency: 'EURq', balance: 40.129, canSend: false });
  expect(withdrawal.current.balances.map(({ symbol }) => symbol)).toEqual(['EURq', 'USDC']);
  act(() => withdrawal.current.setCurrency('USDC'));
  // Of 3 USDC all 3 may go, 3.01 is more than there is, and zero is not an amount.
  for (const [amount, canSend] of [
    ['3', true],
    ['3.01', false],
    ['0', false],
  ] as const) {
    act(() => withdrawal.current.setAmount(amount));
    expect(withdrawal.current.canSend).toBe(canSend);
  }
  act(() => withdrawal.current.setCurrency('EURq'));
  expect(withdrawal.current.amount).toBe('');
});

test('what the code was asked for cannot be changed while it is on its way', async () => {
  const withdrawal = await open();
  act(() => withdrawal.current.setAmount('5'));
  let answer: (value: Answer) => void = () => undefined;
  // The request stays open until the test calls `answer`, which is the `resolve` of this promise.
  start = () => new Promise((resolve) => (answer = resolve));
  act(() => void withdrawal.current.sendCode());
  // The request has to reach the back end first. Until then `answer` is the empty function, and
  // calling it would leave the request open for good.
  await pass(0);
  // Both changes are dropped by `edit`, since `runOnce` is still running; otherwise the page would
  // show 50 USDC beside a code for 5 EURq.
  act(() => withdrawal.current.setAmount('50'));
  act(() => withdrawal.current.setCurrency('USDC'));
  answer({ body: { data: { payoutId: 'p', transactionRef: 't' } } });
  await pass(0);
  // The answer has no `expiresInSeconds`, and the countdown still begins at 300 seconds.
  expect(withdrawal.current).toMatchObject({
    step: 'otp',
    amount: '5',
    currency: 'EURq',
    codeStep: { countdown: 300 },
  });
});

test('a new code belongs to a new withdrawal, which is the one that is confirmed', async () => {
  const withdrawal = await openCode();
  // These are the 300 seconds of the countdown. The six digits are still typed in, but can no
  // longer be confirmed.
  await pass(300_000);
  expect(withdrawal.current).toMatchObject({ codeStep: { expired: true }, canConfirm: false });
  await act(() => withdrawal.current.sendCode());
  expect(withdrawal.current).toMatchObject({ step: 'otp', codeStep: { code: '' } });
  act(() => withdrawal.current.codeStep.onChangeCode('654321'));
  await act(() => withdrawal.current.confirm());
  expect(withdrawal.current).toMatchObject({ step: 'done', isUnclear: false });
  expect(bodiesTo('/withdraw')).toEqual([1, 2].map(() => ({ amount: '12', currency: 'EURq' })));
  // Only the second withdrawal is confirmed, with the ids that came with the newer code.
  expect(bodiesTo('/confirm')).toEqual([{ payoutId: 'p2', transactionRef: 't2', otpCode: '654321' }]);
});

const TYPED = { code: '123456' };

// Answers that leave the outcome open lead to `done` with `isUnclear`, refusals that allow another
// try stay at `otp`, and a code that is of no more use leads back to `amount`. `toMatchObject`
// checks just the fields that a row names.
test.each<[string, Answer, object]>([
  ['a gateway that gave up', { status: 504 }, { step: 'done', isUnclear: true, error: undefined }],
  ['a lost answer', { lost: 'network' }, { step: 'done', isUnclear: true }],
  ['a page', { body: '<html>' }, { step: 'done', isUnclear: true }],
  ['a state that is not the end', { body: { status: 'pending' } }, { step: 'done', isUnclear: true }],
  [
    'a code that the second copy of the call found used',
    { status: 403, body: { message: 'This code has already been used' } },
    { step: 'done', isUnclear: true },
  ],
  [
    'a server in trouble',
    { status: 500 },
    { step: 'otp', codeStep: TYPED, error: "We couldn't complete the withdrawal. Try again." },
  ],
  [
    'a refusal that comes with a 200',
    { body: { success: false, message: 'No money', data: null } },
    { step: 'otp', error: 'No money', isUnclear: false },
  ],
  ['a wrong code', { status: 403, body: { message: 'Wrong code' } }, { step: 'otp', codeStep: TYPED }],
  [
    'a refusal that only the server can explain',
    { status: 409, body: { message: 'This store is frozen' } },
    { step: 'otp', error: 'This store is frozen', isUnclear: false },
  ],
  [
    'a dead code',
    { status: 403, body: { message: 'Code expired.' } },
    { step: 'amount', amount: '12.', error: 'Code expired. Send a new code to try again.' },
  ],
  [
    'too many wrong codes',
    { status: 403, body: { message: 'Account locked after too many failed attempts' } },
    { step: 'amount', error: expect.stringMatching(/^Account locked .* Send a new code/) },
  ],
])('after %s the owner reads what is known', async (_name, answer, told) => {
  const withdrawal = await openCode();
  confirmation = answer;
  // The call is not awaited: where the outcome is open, it waits on timers that move only when
  // `pass` moves the clock.
  act(() => void withdrawal.current.confirm());
  await pass(6000);
  expect(withdrawal.current).toMatchObject(told);
});

test('the code of a withdrawal that has failed is of no more use', async () => {
  const withdrawal = await openCode();
  confirmation = { status: 500 };
  // The failed payout makes `findPaidOut` throw `notDone` with the text of `FAILED`, which settles
  // what the 500 left open. `confirm` knows that text and goes back to the amount.
  payouts = [{ id: 'p1', status: 'failed' }];
  act(() => void withdrawal.current.confirm());
  await pass(100);
  expect(withdrawal.current).toMatchObject({
    step: 'amount',
    isUnclear: false,
    error: "This withdrawal didn't go through. Nothing was taken from the store.",
  });
});

test('a withdrawal that went in spite of a server in trouble is found, and not made again', async () => {
  const withdrawal = await openCode();
  confirmation = { status: 500 };
  act(() => void withdrawal.current.confirm());
  await pass(6000);
  // The page offers another try, but the hook remembers that the money may have moved.
  expect(withdrawal.current).toMatchObject({ step: 'otp', isUnclear: true });
  payouts = [{ id: 'p1', status: 'completed' }];
  // Before it starts a new withdrawal, `sendCode` looks for the unclear one in a newly read list.
  // It is completed by now, so the only request to `/withdraw` is the one from `openCode`.
  await act(() => withdrawal.current.sendCode());
  expect(withdrawal.current).toMatchObject({ step: 'done', isUnclear: false });
  expect(bodiesTo('/withdraw')).toHaveLength(1);
});

test('no second withdrawal is offered while the first may still be carried out, also after leaving', async () => {
  const withdrawal = await openCode();
  confirmation = { status: 504 };
  act(() => void withdrawal.current.confirm());
  await pass(1000);
  // The page is opened a second time while the first confirmation is still being looked into.
  // `useUnderWay` hands the new hook that withdrawal, and both learn how it ended.
  const again = await open();
  expect(again.current).toMatchObject({ step: 'done', isUnclear: true, start: { amount: '12' } });
  payouts = [{ id: 'p1', status: 'completed' }];
  await pass(2000);
  for (const { current } of [withdrawal, again]) {
    expect(current).toMatchObject({ step: 'done', isUnclear: false, start: { payoutId: 'p1' } });
  }

  // The list neither shows the new withdrawal as paid nor as failed, so the search goes on until
  // its time is up.
  payouts = [];
  const second = await openCode();
  act(() => void second.current.confirm());
  await pass(ARRIVES_WITHIN_MS + 1000);
  expect(second.current).toMatchObject({ step: 'done', isUnclear: true });
  // The pattern leaves open how many decimals the amount is written with.
  const told = expect.stringMatching(/^Your withdrawal of 12\S* EURq has not been confirmed/);
  expect(jest.mocked(showAlert).mock.lastCall).toEqual(expect.arrayContaining([told]));
  // After this further wait the unconfirmed withdrawal no longer holds the page, and a new one can
  // be begun.
  await pass(ARRIVES_WITHIN_MS);
  expect((await open()).current.step).toBe('amount');
});

test('what the server has accepted is never told as not confirmed', async () => {
  // The mock is shared by the whole module and may still hold the alert of an earlier test.
  jest.mocked(showAlert).mockClear();
  const withdrawal = await openCode();
  // The server has taken the withdrawal on, so `send` throws `ACCEPTED`, and `tellEnd` returns for
  // it before it can show an alert. The payout stays pending for the whole wait.
  confirmation = { body: { status: 'processing' } };
  act(() => void withdrawal.current.confirm());
  await pass(ARRIVES_WITHIN_MS + 1000);
  expect(withdrawal.current).toMatchObject({ step: 'done', isUnclear: true });
  expect(showAlert).not.toHaveBeenCalled();
});

test('a withdrawal that was confirmed before the app was closed is no reason for a second one', async () => {
  const withdrawal = await openCode();
  confirmation = { status: 504 };
  act(() => void withdrawal.current.confirm());
  await pass(1000);
  // This stands for closing the app: what was in memory is gone, and the withdrawal has to come
  // back from what the device has kept.
  queryClient.clear();
  const again = await open();
  expect(again.current).toMatchObject({ step: 'done', isUnclear: true, start: { amount: '12' } });
  payouts = [{ id: 'p1', status: 'completed' }];
  await pass(10_000);
  expect(again.current).toMatchObject({ step: 'done', isUnclear: false });
});
