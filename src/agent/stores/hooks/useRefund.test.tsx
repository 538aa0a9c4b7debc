/*
 * Runs `useRefund` against a scripted back end and a fake clock, from the amount form through the
 * e-mailed code to the finished refund. The answers in `summary`, `start` and `confirmation` are
 * looked up when a request comes in, so a test changes what the server says next by assigning to
 * them between two steps. `open` brings the hook to a loaded form, `openCode` to a typed code, and
 * `askFor` to a start request that has had its first answer. Time moves only through `pass` or an
 * explicit clock change, so retries, pauses and searches wait until a test lets them run.
 */
import { act, renderHook } from '@testing-library/react-native';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { forgetSessionLists } from '@/core/data/storedList';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import { answerWith, type Answer, type SentRequest } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { STILL_LOOKING } from '../rules/storeErrors';
import { useRefund } from './useRefund';

// The rest of the module stays real; only `rememberSession` is replaced, and the check that it
// hands back resolves to true, so the session counts as unchanged in these tests.
jest.mock('@/core/auth/confirmSession', () => ({
  ...jest.requireActual<object>('@/core/auth/confirmSession'),
  rememberSession: async () => async () => true,
}));

/**
 * The async variant also lets settled promises run between timers, so even `pass(0)` delivers an
 * answer that is ready, and `act` applies the state that follows from it.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

const whole = { refunds: [], refundablePay: '20', settledCurrency: 'USDq' };
/**
 * The two amounts differ on purpose of telling them apart: a form that opens on this refund shows
 * 7, while a start by worth has to send 7.5.
 */
const waiting = { id: 'r0', status: 'pending', amountPay: '7', amountUsd: 7.5, description: 'Broken' };
/**
 * The same quote answers whatever is asked, so 900 is both the price of a typed amount and the
 * most that the payer can get.
 */
const quote = { theyReceive: { amount: '900', currency: 'KESq' }, amountUsd: '7' };

let summary: Answer;
/**
 * A promise is allowed here so that a test can hold the answer back while the request is on its
 * way.
 */
let start: Answer | Promise<Answer>;
let confirmation: Answer;
let sent: SentRequest[];

/**
 * `/refunds`, which reads the summary, does not end with `/refund`, so only the requests that
 * start a refund are counted.
 */
const starts = () => sent.filter(({ path }) => path.endsWith('/refund')).map(({ body }) => body);
const data = (body: unknown): Answer => ({ body: { data: body } });

beforeEach(async () => {
  jest.useFakeTimers();
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  queryClient.clear();
  // Clearing the query cache is not enough: stored lists outlive it, and could carry a refund from
  // one test into the next.
  await forgetSessionLists();
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  summary = data(whole);
  start = data({ refundId: 'r1', expiresInSeconds: 60 });
  confirmation = data(null);
  // Any path that is not a summary, a quote or a start gets the answer in `confirmation`, so that
  // has to be set before the test confirms.
  sent = answerWith(({ path }) => {
    if (path.endsWith('/refunds')) return summary;
    if (path.endsWith('/quote')) return data(quote);
    return path.endsWith('/refund') ? start : confirmation;
  });
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

/**
 * One second covers the first read of the payment and the 400 ms pause before a quote is asked.
 */
const open = async () => {
  const { result, unmount } = renderHook(() => useRefund('s', 'p'), withQueries);
  await pass(1000);
  return { refund: result, close: unmount };
};

/**
 * The amount is left as it opened, so with the default summary this refund is for the whole 20 and
 * gets the id `r1`.
 */
const openCode = async () => {
  const opened = await open();
  act(() => opened.refund.current.setReason('Broken'));
  await act(() => opened.refund.current.sendCode());
  act(() => opened.refund.current.codeStep.onChangeCode('123456'));
  return opened;
};

test('what the code was asked for cannot be changed while it is on its way', async () => {
  const { refund } = await open();
  act(() => refund.current.setAmount('5.'));
  act(() => refund.current.setReason(' Broken '));
  // The quote that is held belongs to the earlier amount; the new one is only asked for after a
  // 400 ms pause, which the 500 ms below outlast.
  expect(refund.current.canSend).toBe(false);
  await pass(500);
  expect(refund.current.canSend).toBe(true);
  let answer: (value: Answer) => void = () => undefined;
  start = new Promise((resolve) => (answer = resolve));
  act(() => void refund.current.sendCode());
  await pass(0);
  act(() => refund.current.setAmount('50'));
  act(() => refund.current.setReason('Other'));
  // Without `expiresInSeconds` in the answer the countdown falls back to 300 seconds.
  answer(data({ refundId: 'r1' }));
  await pass(0);
  expect(refund.current).toMatchObject({
    step: 'otp',
    amount: '5.',
    reason: ' Broken ',
    codeStep: { countdown: 300 },
  });
  // The request has the finished amount and the trimmed reason, while the form keeps the text as
  // typed; neither later edit reaches either of them.
  expect(starts()).toEqual([{ amount: '5', description: 'Broken', reference: 'p' }]);
});

test('a refund that was left is taken up, although the cache knows nothing of it', async () => {
  const { close } = await openCode();
  close();
  summary = data({ ...whole, refunds: [waiting] });
  const { result } = renderHook(() => useRefund('s', 'p'), withQueries);
  // The cache still holds the summary of the first visit, without the refund, so the hook counts
  // as loading until it has read the payment itself.
  expect(result.current).toMatchObject({ loading: true, step: 'amount' });
  await pass(100);
  expect(result.current).toMatchObject({ loading: false, step: 'otp', isResumed: true, amount: '7' });
  act(() => result.current.codeStep.onChangeCode('1234-56'));
  expect(result.current.canConfirm).toBe(true);
});

test('the form stays when the clock is set back, or the payment cannot be read again', async () => {
  const { refund } = await open();
  act(() => refund.current.setReason('Broken'));
  // An hour back gives the next read an earlier time than the first one, and the form must not
  // take that for a summary that is out of date.
  jest.setSystemTime(Date.now() - 3_600_000);
  for (const answer of [summary, { status: 403 }]) {
    summary = answer;
    await act(() => refund.current.reload());
    expect(refund.current).toMatchObject({
      loading: false,
      loadError: undefined,
      maxAmount: 20,
      canSend: true,
    });
  }
});

test('a refund by its worth can get one new code after the other', async () => {
  // There is no `refundablePay` here, so the refund goes by its worth in dollars.
  summary = data({ refunds: [waiting], refundableUsd: '20', payCurrency: 'KESq' });
  const { refund } = await open();
  for (const count of [1, 2]) {
    await act(() => refund.current.sendCode());
    expect(starts()).toHaveLength(count);
    // The code lives for 60 seconds, so it has expired, yet the refund and its worth are kept: the
    // second start sends 7.5 again without a new quote.
    await pass(61_000);
    expect(refund.current).toMatchObject({ codeStep: { expired: true }, isResumed: false, step: 'otp' });
  }
  expect(starts()).toEqual([1, 2].map(() => ({ amountUsd: '7.5', description: 'Broken', reference: 'p' })));
});

test('a refund by its worth starts with the price of exactly what was typed', async () => {
  summary = data({ refunds: [], refundableUsd: '20', payCurrency: 'KESq' });
  const { refund } = await open();
  expect(refund.current).toMatchObject({ amount: '900', maxAmount: 900, currency: 'KESq' });
  act(() => refund.current.setReason('Broken'));
  act(() => refund.current.setAmount('800'));
  // The quote for 900 does not count for 800, so nothing can be sent until the new price is there.
  expect(refund.current).toMatchObject({ quoting: true, canSend: false });
  await pass(500);
  expect(refund.current).toMatchObject({ quoting: false, canSend: true });
  await act(() => refund.current.sendCode());
  expect(starts()).toMatchObject([{ amountUsd: '7' }]);
});

test('a refund that was carried out is sent, whether or not the payment can be read again', async () => {
  const { refund } = await openCode();
  summary = { status: 500 };
  await act(() => refund.current.confirm());
  await pass(20_000);
  expect(refund.current).toMatchObject({ step: 'done', amount: '20', loadError: undefined });
  // What is left is told only from a summary read after the refund ended, and here each such read
  // fails.
  expect(refund.current.done).toBeUndefined();
  summary = data({ ...whole, refundablePay: 0 });
  await act(() => refund.current.reload());
  // Zero is a known remainder, and must not be mixed up with the undefined of a payment that is
  // still unread.
  expect(refund.current.done).toEqual({ amount: 0, currency: 'USDq' });
});

// Each row gives an answer to the confirmation and the state it leads to. A refusal only counts as
// final if it is plainly about the code; after the others the money may have gone, so the refund
// stays unresolved.
test.each<[string, Answer, object]>([
  [
    'a wrong code',
    { status: 403, body: { message: 'Wrong code' } },
    { error: 'Wrong code', codeStep: { code: '', expired: false } },
  ],
  [
    'a dead code',
    { status: 403, body: { message: 'Code expired' } },
    { codeStep: { code: '', expired: true }, isUnresolved: false },
  ],
  ['a gateway that gave up', { status: 504 }, { isUnresolved: true }],
  [
    'a code that the second copy of the call found used',
    { status: 403, body: { message: 'This code has already been used' } },
    { isUnresolved: true },
  ],
  ['a page', { body: '<html>' }, { isUnresolved: true }],
  [
    'a refusal that comes with a 200',
    { body: { success: false, message: 'No money', data: null } },
    { isUnresolved: true },
  ],
  [
    'a refusal that is not about the code',
    { status: 409, body: { message: 'This refund is completed' } },
    { isUnresolved: true },
  ],
])('after %s nothing is told that is not known', async (_name, answer, told) => {
  const { refund } = await openCode();
  confirmation = answer;
  act(() => void refund.current.confirm());
  await pass(100);
  expect(refund.current).toMatchObject({ step: 'otp', codeStep: { code: '' }, ...told });
  act(() => refund.current.codeStep.onChangeCode('654321'));
  // Only the row of the wrong code expects an `error`, and only there may another code be
  // confirmed: a dead code has expired, and the other rows are unresolved.
  expect(refund.current.canConfirm).toBe('error' in told);
});

test('a refund that goes after nobody answered is found, and no new code pays it again', async () => {
  summary = data({ ...whole, refunds: [waiting] });
  const { refund } = await open();
  // Of the 20 that could be paid back, 7 have gone, which leaves 13.
  const gone = data({ ...whole, refundablePay: '13', refunds: [{ ...waiting, status: 'completed' }] });
  summary = gone;
  await act(() => refund.current.sendCode());
  // `sendCode` looks for the held refund before it starts anything, finds it completed and goes
  // straight to the last step.
  expect(starts()).toEqual([]);
  expect(refund.current).toMatchObject({ step: 'done', done: { amount: 13, currency: 'USDq' } });
});

test.each<[string, Answer]>([
  ['cannot be read', { status: 500 }],
  ['says nothing', data({})],
])('while the payment %s, no new code is sent for a refund that may have gone', async (_name, answer) => {
  summary = data({ ...whole, refunds: [waiting] });
  const { refund } = await open();
  summary = answer;
  // The read is retried on the fake clock, so awaiting this before time has moved would never end.
  const sending = act(() => refund.current.sendCode());
  await pass(20_000);
  await sending;
  expect(starts()).toEqual([]);
  expect(refund.current).toMatchObject({ step: 'otp', error: expect.any(String) });
});

test('a refund is under way while the server says so, and sent when the payment shows it', async () => {
  const { refund } = await openCode();
  confirmation = data({ status: 'processing' });
  act(() => void refund.current.confirm());
  await pass(100);
  // Accepted is not yet paid: the last step is shown, but stays pending until a summary has the
  // refund as completed.
  expect(refund.current).toMatchObject({ step: 'done', pending: true, done: undefined });
  summary = data({ ...whole, refundablePay: 0, refunds: [{ ...waiting, id: 'r1', status: 'completed' }] });
  await pass(6000);
  expect(refund.current).toMatchObject({ pending: false, done: { amount: 0 } });
});

const askFor = async (amount: string) => {
  const { refund } = await open();
  act(() => refund.current.setAmount(amount));
  act(() => refund.current.setReason('Broken'));
  await pass(500);
  // Not awaited, because after a lost answer the call goes on searching for the refund.
  act(() => void refund.current.sendCode());
  await pass(100);
  return refund;
};

test('a refund that is started after its answer was lost is found, and one of somebody else is not it', async () => {
  start = { status: 504 };
  const refund = await askFor('5');
  expect(refund.current).toMatchObject({ step: 'amount', busy: true, error: STILL_LOOKING });
  // This one is for 7 while 5 was asked for, so the search has to pass it over and go on.
  summary = data({ ...whole, refunds: [waiting] });
  await pass(3000);
  expect(refund.current).toMatchObject({ step: 'amount', busy: true });
  // `5.00` is the same sum as the 5 that was sent, so the match cannot be one of plain text.
  const own = { id: 'r1', status: 'pending', amountPay: '5.00', description: 'Broken', reference: 'p' };
  summary = data({ ...whole, refunds: [waiting, own] });
  await pass(3000);
  expect(refund.current).toMatchObject({ step: 'otp', isResumed: true, amount: '5', error: undefined });
});

test('where another refund is in the way, the form stays, and leads to that one', async () => {
  start = { status: 409, body: { message: 'A refund is under way.' } };
  summary = data(whole);
  const refund = await askFor('5');
  expect(refund.current.waiting).toBeUndefined();
  summary = data({ ...whole, refunds: [waiting] });
  // After a 409 the summary is read again, and now names the refund that is in the way.
  await act(() => refund.current.sendCode());
  expect(refund.current).toMatchObject({
    step: 'amount',
    amount: '5',
    error: 'A refund is under way.',
    waiting: { id: 'r0' },
  });
  act(() => refund.current.finishWaiting());
  act(() => refund.current.codeStep.onChangeCode('123456'));
  expect(refund.current).toMatchObject({ step: 'otp', amount: '7', error: undefined, canConfirm: true });
});

test('a refund that was confirmed before the app was closed is still looked for', async () => {
  const { refund, close } = await openCode();
  confirmation = { status: 504 };
  summary = data({ ...whole, refunds: [{ ...waiting, id: 'r1' }] });
  act(() => void refund.current.confirm());
  await pass(1000);
  close();
  // This drops the mutations too, as closing the app does, so the open confirmation has to be
  // known from what was stored.
  queryClient.clear();
  const again = (await open()).refund;
  expect(again.current).toMatchObject({ step: 'otp', isUnresolved: true });
  summary = data({ ...whole, refunds: [{ ...waiting, id: 'r1', status: 'completed' }] });
  await pass(10_000);
  expect(again.current).toMatchObject({ step: 'done', isUnresolved: false });
});

test('no code is taken or sent while a confirmation may still be carried out, also after leaving', async () => {
  const { refund, close } = await openCode();
  confirmation = { status: 504 };
  summary = data({ ...whole, refunds: [{ ...waiting, id: 'r1' }] });
  act(() => void refund.current.confirm());
  await pass(1000);
  close();
  const again = (await open()).refund;
  expect(again.current).toMatchObject({ step: 'otp', isUnresolved: true });
  await act(() => again.current.sendCode());
  // The one start is that of `openCode`; while the confirmation is open, `sendCode` returns
  // without a request.
  expect(starts()).toHaveLength(1);
  await pass(ARRIVES_WITHIN_MS);
  expect(again.current).toMatchObject({ step: 'otp', isUnresolved: false, error: undefined });
});

test('a payment that cannot be read again leaves an open end open', async () => {
  const { refund } = await openCode();
  confirmation = { status: 504 };
  act(() => void refund.current.confirm());
  await pass(100);
  summary = { status: 500 };
  let isRead: boolean | undefined;
  // `act` does not pass the result on, so it is kept in `isRead`, and is awaited only after the
  // retries have had their time.
  const reload = act(async () => void (isRead = await refund.current.reload()));
  await pass(20_000);
  await reload;
  expect(isRead).toBe(false);
  expect(refund.current).toMatchObject({ step: 'otp', isUnresolved: true, error: expect.any(String) });
});
