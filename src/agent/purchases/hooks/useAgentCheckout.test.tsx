/*
 * Drives the whole checkout hook, from the name to the confirmed payment, against a back end that
 * is faked by the ends of its paths. The helpers build on each other: open renders the hook,
 * openWithName also checks a free name, and openWithCode goes on to a typed code. Timers are fake,
 * so waits pass only when a test moves the clock. The answers, the query cache and the device's
 * store are shared, and are reset around the tests.
 */
import { act, renderHook } from '@testing-library/react-native';
import { agentsKeys } from '@/agent/core/data/keys';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { type Answer, answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { isDisconnected } from '@/platform/connection';
import { plainStore } from '@/platform/plainStore';
import { useAgentCheckout } from './useAgentCheckout';

// The session check that rememberSession hands out agrees at once, so no test stops at a changed
// session.
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

const QUOTE = {
  priceUsd: 9.95,
  balanceOption: { totalUsd: 9.95, usdqBalance: 5, sufficient: false, available: true },
  usdcOption: { totalUsd: 10.05 },
};
/**
 * Covers what the balance lacks: 9.95 for the name less the 5 that are there leaves 4.95.
 */
const LEG = { fromTokenId: '0.0.5002', fromToken: 'USDC', fromAmount: '4.95', toUsdq: '4.954' };

/**
 * Looked up anew for each request, so a test can change an answer between two steps. Answers with
 * another status or no envelope are assigned directly, without give.
 */
let answers: Record<string, Answer | undefined>;
const give = (end: string, data: unknown) => {
  answers[end] = { body: { data } };
};

/**
 * Moves the clock inside act, so that requests and the renders after them settle before the next
 * check.
 */
const pass = (ms = 10) => act(() => jest.advanceTimersByTimeAsync(ms));

/** Opens the checkout before a back end that answers by the end of the path. */
const open = async () => {
  // The first key that ends the path wins, in the order in which the keys were added. A path
  // without an answer gets an empty list, which keeps side requests from failing.
  const sent = answerWith(({ path }) => {
    const end = Object.keys(answers).find((each) => path.endsWith(each));
    return (end && answers[end]) || { body: { data: [] } };
  });
  const { result } = renderHook(() => useAgentCheckout('Zoe'), withQueries);
  await pass();
  // Filters at the time of the call, so it counts the requests sent up to then.
  const bodies = (end: string) => sent.filter(({ path }) => path.endsWith(end)).map(({ body }) => body);
  return { result, bodies };
};

/** Opens the checkout, and checks a name that is free. */
const openWithName = async () => {
  const opened = await open();
  await act(async () => void (await opened.result.current.checkName()));
  await pass();
  return opened;
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(userStorage, 'getUser').mockResolvedValue({ id: 7 } as never);
  // With the id already in the cache, the queries that wait for a user can start at once.
  queryClient.setQueryData(agentsKeys.userId(), '7');
  answers = {};
  give('/check-name/Agent-Zoe', { available: true, name: 'Agent-Zoe' });
  give('/genesis/quote', QUOTE);
  give('/genesis/checkout', { checkoutId: 'c1', otpSentTo: 'zoe@example.com' });
});
afterEach(async () => {
  // A note of an unanswered payment would outlive its test and hold up the next payment for the
  // same name.
  await plainStore.remove('unanswered-orders');
  queryClient.clear();
  jest.useRealTimers();
});

test.each([
  ['the text', 'setNameInput', 'Max'],
  ['the kind of name', 'setTier', 'premium'],
] as const)('a check that answers after %s has changed picks nothing', async (_what, change, value) => {
  const { result } = await open();
  await act(async () => {
    // Not awaited yet: the input has to change while the check is under way, so that its answer
    // concerns a choice that no longer stands.
    const checked = result.current.checkName();
    result.current[change](value as never);
    expect(await checked).toBe(false);
  });
  expect(result.current).toMatchObject({ name: null, nameError: null, checking: false });
});

test('a code pays with the swaps that were agreed to, also when it was sent anew', async () => {
  give('/balance-plan', { coverable: true, needsSwap: true, legs: [LEG] });
  give('/confirm-balance', { status: 'completed', walletAddress: '0.0.9' });
  const { result, bodies } = await openWithName();
  // Two taps at once must lead to one order, which the count below confirms.
  await act(() => Promise.all([result.current.pay(), result.current.pay()]));
  expect(result.current.phase).toBe('plan');
  act(() => result.current.approvePlan());
  await act(() => result.current.resendCode());
  // The resend straight after the plan added no order either; the next one goes through once 45
  // seconds have passed.
  expect(bodies('/genesis/checkout')).toHaveLength(1);
  await pass(45_000);
  // The new code belongs to a new order, so the confirmation below has to go to c2 and no longer
  // to c1.
  give('/genesis/checkout', { checkoutId: 'c2' });
  await act(() => result.current.resendCode());
  expect(bodies('/genesis/checkout')).toEqual(
    Array(2).fill({ vanityName: 'Agent-Zoe', paymentMethod: 'balance', autoSwap: true }),
  );
  // Only digits are kept: this leaves 12345, one too few to send. The seven digits further down
  // are cut to 123456.
  act(() => result.current.code.step.onChangeCode('12a34 5'));
  await act(() => result.current.confirmBalance());
  expect(result.current.error).toBe('Enter the 6-digit code from your email.');
  act(() => result.current.code.step.onChangeCode('1234567'));
  await act(() => result.current.confirmBalance());
  expect(bodies('/genesis/checkout/c2/confirm-balance')).toEqual([
    { otp: '123456', autoSwap: true, swapSelections: [{ tokenId: '0.0.5002', usdqAmount: '4.95' }] },
  ]);
  expect(result.current).toMatchObject({ step: { phase: 'done', result: { vanityName: 'Agent-Zoe' } } });
});

test('a premium name that was refused as taken is not offered again', async () => {
  give('/premium-wallets', { rows: [{ vanityName: 'Agent-Willow' }, { vanityName: 'Agent-Juniper' }] });
  const { result, bodies } = await open();
  const offered = () => result.current.premium.map(({ vanityName }) => vanityName).sort();
  act(() => result.current.setTier('premium'));
  await pass();
  expect(offered()).toEqual(['Agent-Juniper', 'Agent-Willow']);
  act(() => result.current.pickPremium('Agent-Willow'));
  await pass();
  // The refusal comes at the order, after the list had still offered the name.
  answers['/genesis/checkout'] = { status: 409 };
  give('/premium-wallets', { rows: [{ vanityName: 'Agent-Juniper' }] });
  await act(() => result.current.pay());
  expect(offered()).toEqual(['Agent-Juniper']);
  // Checked again after a pause, so that a late reading of the list cannot bring the name back.
  // The two requests counted below are the first reading and the one after the refusal.
  await pass();
  expect(offered()).toEqual(['Agent-Juniper']);
  expect(bodies('/premium-wallets')).toHaveLength(2);
  act(() => result.current.reviseName());
  expect(result.current.name).toBeNull();
});

test.each<[string, Answer, 'form' | 'otp']>([
  ['the price has changed', { body: { data: { ...QUOTE, balanceOption: { totalUsd: 12 } } } }, 'form'],
  ['only that in USDC has', { body: { data: { ...QUOTE, usdcOption: { totalUsd: 11 } } } }, 'otp'],
  ['it cannot be read', { status: 409 }, 'otp'],
])('who asks for another code when %s', async (_case, answer, phase) => {
  give('/balance-plan', { coverable: true });
  const { result, bodies } = await openWithName();
  await act(() => result.current.pay());
  // A quote of 45 seconds is still fresh enough for paying, but a new code reads the price again
  // whatever its age.
  await pass(45_000);
  answers['/genesis/quote'] = answer;
  await act(() => result.current.resendCode());
  // Only the price of the chosen method counts, here the balance. A change there stops the resend
  // and shows 12; a changed USDC total or a failed reading lets the second order go out at the
  // price shown.
  const isStopped = phase === 'form';
  expect(bodies('/genesis/checkout')).toHaveLength(isStopped ? 1 : 2);
  expect(result.current).toMatchObject({
    phase,
    quote: { balanceOption: { totalUsd: isStopped ? 12 : 9.95 } },
    error: isStopped ? 'The price has changed. Check it and pay again.' : undefined,
  });
});

test.each(['balance', 'usdc', 'local'] as const)(
  'a price that was read anew behind the form is told before anything is ordered: %s',
  async (method) => {
    // All methods get the same total, so one change of the quote reaches whichever is being
    // tested.
    const priced = (total: number) => ({
      ...{ priceUsd: total, partnerKey: 'owlpay', options: [{ paymentMethod: 'ACH_PUSH', totalUsd: total }] },
      balanceOption: { totalUsd: total, usdqBalance: 50, available: true },
      usdcOption: { totalUsd: total },
    });
    give('/supported-currencies', {
      currencies: [{ currency: 'USD', countries: ['US'], partners: ['owlpay'] }],
    });
    give('/kyc-status', { state: 'verified' });
    give('/genesis/quote', priced(9.95));
    const { result, bodies } = await openWithName();
    act(() => result.current.setMethod(method));
    await pass();
    give('/genesis/quote', priced(14.95));
    // Reads the quote again without any act of the person: the form now has 14.95, while the price
    // they chose at was 9.95.
    await act(() => queryClient.invalidateQueries());
    await pass();
    const pay = () =>
      act(async () => void (await (method === 'local' ? result.current.fiat.start() : result.current.pay())));
    await pay();
    expect(result.current).toMatchObject({ phase: 'form', error: expect.stringMatching(/^The price has/) });
    expect(bodies('/genesis/checkout')).toHaveLength(0);
    // The first try told the new price, which counts as seen from then on, so the same act now
    // places the order.
    await pay();
    expect(bodies('/genesis/checkout')).toHaveLength(1);
  },
);

test('a plan without a swap leads to the code, which pays from the balance alone', async () => {
  give('/balance-plan', { coverable: false });
  give('/confirm-balance', { status: 'completed' });
  const { result, bodies } = await openWithName();
  await act(() => result.current.pay());
  expect(result.current).toMatchObject({ phase: 'form', error: expect.stringContaining('Add funds first.') });
  give('/balance-plan', { coverable: true });
  await act(() => result.current.pay());
  expect(result.current.phase).toBe('otp');
  act(() => result.current.code.step.onChangeCode('123456'));
  await act(() => result.current.confirmBalance());
  // Neither autoSwap nor swapSelections may be sent here, since no swap was agreed to.
  expect(bodies('/confirm-balance')).toEqual([{ otp: '123456' }]);
});

/** Opens the checkout, and goes on to the code of a payment from the balance. */
const openWithCode = async () => {
  give('/balance-plan', { coverable: true });
  const opened = await openWithName();
  await act(() => opened.result.current.pay());
  act(() => opened.result.current.code.step.onChangeCode('123456'));
  return opened;
};

test.each<[string, Answer, string]>([
  ['a failed payment', { body: { data: { status: 'failed', lastError: 'Paused' } } }, 'Paused'],
  [
    'a refusal with a 200',
    { body: { success: false, message: 'Daily limit reached' } },
    'Daily limit reached',
  ],
  ['a refusal without words', { status: 403 }, "That code didn't match."],
])('%s keeps the step and its code', async (_case, answer, told) => {
  answers['/confirm-balance'] = answer;
  const { result } = await openWithCode();
  await act(() => result.current.confirmBalance());
  // The typed code stays and the step is no longer busy, so the person can go on from where they
  // were.
  expect(result.current).toMatchObject({ phase: 'otp', code: { step: { code: '123456' } }, busy: false });
  expect(result.current.error).toContain(told);
});

test('a try without a connection leaves the doubt about the one before', async () => {
  answers['/confirm-balance'] = { status: 500 };
  give('/c1/status', { status: 'pending' });
  const { result } = await openWithCode();
  const confirm = async () => {
    // Not awaited, since the search for the payment ends only when the clock moves on.
    act(() => void result.current.confirmBalance());
    await pass(10_000);
    return result.current.error;
  };
  expect(await confirm()).toMatch(/^We couldn't confirm your payment/);
  answers['/confirm-balance'] = { lost: 'network' };
  // This try never leaves the device, so it says nothing about the first one. The message must
  // therefore name the missing connection and still keep the doubt.
  jest.mocked(isDisconnected).mockResolvedValueOnce(true);
  expect(await confirm()).toMatch(/cannot be reached.* We couldn't confirm your payment/);
});

test.each<Answer>([{ lost: 'timeout' }, { status: 504 }, { body: '<html>' }])(
  'after %j a payment is looked for, and its name is not paid for again before it is known',
  async (answer) => {
    answers['/confirm-balance'] = answer;
    give('/c1/status', { status: 'pending' });
    const { result, bodies } = await openWithCode();
    act(() => void result.current.confirmBalance());
    await pass();
    const told = expect.stringContaining("don't pay again yet");
    expect(result.current).toMatchObject({
      phase: 'otp',
      busy: false,
      error: told,
      code: { canConfirm: false },
    });

    // Neither there, nor after the person has left and come back.
    act(() => result.current.backToForm());
    expect(result.current).toMatchObject({ phase: 'form', isSearching: true, error: told });
    // A second hook stands for the screen opened again. It shares no component state with the
    // first, so what holds the payment up has to come from outside the hook.
    const { result: next } = await openWithName();
    for (const method of ['balance', 'local'] as const) {
      act(() => next.current.setMethod(method));
      await act(
        async () => void (await (method === 'local' ? next.current.fiat.start() : next.current.pay())),
      );
      expect(next.current).toMatchObject({ phase: 'form', error: told });
    }
    expect(bodies('/genesis/checkout')).toHaveLength(1);

    give('/c1/status', { status: 'completed', vanityName: 'Agent-Zoe' });
    // The earlier payment has now arrived, so paying leads to its result instead of a new order.
    await act(() => next.current.pay());
    expect(next.current.phase).toBe('done');
    // The first screen is still searching, and finds the same payment by itself.
    await pass(30_000);
    expect(result.current.phase).toBe('done');
  },
);

test('a payment that has not arrived in time can be tried again', async () => {
  answers['/confirm-balance'] = { lost: 'timeout' };
  give('/c1/status', { status: 'pending' });
  const { result, bodies } = await openWithCode();
  act(() => void result.current.confirmBalance());
  // The status is still pending after 31 seconds, yet the wait is over by then: the code can be
  // confirmed again.
  await pass(31_000);
  expect(result.current).toMatchObject({
    phase: 'otp',
    error: "We couldn't confirm your payment. You can try again, and won't pay twice.",
    code: { canConfirm: true },
  });
  act(() => result.current.backToForm());
  await act(() => result.current.pay());
  // The name is free to be ordered again too, so a second order goes out beside the first.
  expect(bodies('/genesis/checkout')).toHaveLength(2);
});
