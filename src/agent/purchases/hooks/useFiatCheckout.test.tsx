/*
 * Runs useFiatCheckout against a scripted back end, from the choice of country and payment method
 * to the end of the payment. Answers are looked up by path ending at request time, so a test
 * stages a changed card list, a failed read or a completed payment by replacing an entry. The
 * clock is fake and moves through pass(), which also lets pending promises settle inside act.
 * Browser pages are replaced by mocks that act at the moment the page would open, which makes the
 * order of steps observable.
 */
import { act, renderHook } from '@testing-library/react-native';
import { agentsKeys } from '@/agent/core/data/keys';
import { getPendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import * as queries from '@/agent/core/data/queries';
import { queryClient } from '@/core/data/queryClient';
import { type Answer, answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import * as links from '@/platform/links';
import { useFiatCheckout } from './useFiatCheckout';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

const CURRENCIES = [
  { currency: 'MXN', countries: ['MX'], partners: ['owlpay'] },
  { currency: 'USD', countries: ['US'], partners: ['owlpay'] },
  { currency: 'USDC', partners: ['owlpay'] },
];
/**
 * ACH_PUSH is first and becomes the rail when none was picked. The other two need a linked
 * instrument: DEBIT_CARD a card, ACH_PULL a bank account.
 */
const QUOTE = {
  vanityName: 'Agent-Zoe',
  partnerKey: 'owlpay',
  priceLocal: 9.95,
  options: [{ paymentMethod: 'ACH_PUSH' }, { paymentMethod: 'DEBIT_CARD' }, { paymentMethod: 'ACH_PULL' }],
};
const card = (uuid: string) => ({ uuid, pull_enabled: true, enabled: true });

let answers: Record<string, Answer | undefined>;
/**
 * Sets a successful answer; failures are assigned to the table directly with a status.
 */
const give = (end: string, data: unknown) => {
  answers[end] = { body: { data } };
};

/** Opens the checkout of a name before a back end that answers by the end of the path. */
const open = async ({ name = 'Agent-Zoe' as string | null, active = true } = {}) => {
  const sent = answerWith(({ path }) => {
    const end = Object.keys(answers).find((each) => path.endsWith(each));
    // An ending without an entry gets an empty list, so a test that lists no cards or banks has
    // none linked.
    return (end && answers[end]) || { body: { data: [] } };
  });
  const onCompleted = jest.fn();
  const { result } = renderHook(
    () => useFiatCheckout({ userId: '7', name, active, onCompleted }),
    withQueries,
  );
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  await pass(100);
  const count = (end: string) => sent.filter(({ path }) => path.endsWith(end)).length;
  return { result, sent, pass, count, onCompleted };
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // The cached id matches the userId that open() hands to the hook.
  queryClient.setQueryData(agentsKeys.userId(), '7');
  answers = {};
  give('/supported-currencies', { currencies: CURRENCIES });
  give('/genesis/quote', QUOTE);
  // Any other state makes needsVerification true for payments outside YellowCard, and linked cards
  // would then not be read.
  give('/kyc-status', { state: 'verified' });
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('nothing is read until local currency is chosen', async () => {
  const { sent } = await open({ active: false });
  expect(sent).toHaveLength(0);
});

test('a price that is too old is read again; another choice forgets what went wrong', async () => {
  const { result, pass, count } = await open();
  expect(result.current).toMatchObject({ row: { key: 'US-USD' }, rail: { paymentMethod: 'ACH_PUSH' } });
  answers['/genesis/checkout'] = { status: 422, body: { message: 'Quote expired' } };
  act(() => result.current.selectRail('ACH_PUSH'));
  // start() catches the refusal and resolves with undefined, so the error is looked for in failure
  // and not in a rejection.
  await act(async () => void (await result.current.start()));
  expect(result.current.failure?.message).toBe('Quote expired');
  // The next try goes out with a new price.
  expect(count('/genesis/quote')).toBe(2);
  // No bank account is listed, so the bank pull cannot be ready; the old message goes at once with
  // the new choice.
  act(() => result.current.selectRail('ACH_PULL'));
  expect(result.current).toMatchObject({ failure: undefined, kind: 'bank_pull', ready: false });
  // The ACH_PULL picked for the old country does not carry over: the rail is back at the first
  // option.
  act(() => result.current.setRowKey('MX-MXN'));
  await pass(100);
  expect(result.current).toMatchObject({ row: { currency: 'MXN' }, rail: { paymentMethod: 'ACH_PUSH' } });
});

test('the only card is chosen, and stays chosen beside another; one that has gone is not', async () => {
  give('/onramp/cards', [card('a')]);
  const { result, pass } = await open();
  // Replaces the listed cards, makes the cached queries read again and gives the id that is chosen
  // afterwards.
  const read = async (...ids: string[]) => {
    give('/onramp/cards', ids.map(card));
    await act(() => queryClient.invalidateQueries());
    await pass(10);
    return result.current.cardId;
  };
  act(() => result.current.selectRail('DEBIT_CARD'));
  await pass(100);
  expect(result.current).toMatchObject({ cardId: 'a', ready: true });
  // With two cards there is no automatic choice, so 'a' remains only because it was chosen while
  // alone.
  expect(await read('a', 'b')).toBe('a');
  act(() => result.current.setCardId('b'));
  // The chosen 'b' is gone and two cards remain. Falling back to 'a' would charge a card that
  // nobody picked, so the choice becomes empty.
  expect(await read('a', 'c')).toBeUndefined();
  expect(result.current.ready).toBe(false);
  expect(await read('c')).toBe('c');
});

test('a card is found when the page of the partner has been closed; what fails is told', async () => {
  // The card is added while the page is open, so only a read made after the page has closed can
  // find it.
  const page = jest.spyOn(links, 'openInAppBrowser').mockImplementation(async () => {
    give('/onramp/cards', [card('new')]);
  });
  const { result, pass, sent } = await open();
  act(() => result.current.selectRail('DEBIT_CARD'));
  await pass(100);
  give('/card/link', { bindingUrl: 'https://partner.example/card' });
  act(() => {
    result.current.linkInstrument();
    result.current.linkInstrument();
  });
  await pass(100);
  expect(page.mock.calls).toEqual([['https://partner.example/card']]);
  expect(result.current).toMatchObject({ cardId: 'new', linking: false });
  // The origin depends on the configuration, so the pattern fixes just the path; success and
  // failure return to the same page.
  const back = expect.stringMatching(/^https?:\/\/[^/]+\/agentwallet\/checkout$/);
  expect(sent.find(({ path }) => path.endsWith('/card/link'))?.body).toEqual({
    redirectUrls: { success: back, failed: back },
  });
  answers['/card/link'] = { status: 400, body: { code: 'KYC_REQUIRED' } };
  act(() => result.current.linkInstrument());
  await pass(100);
  expect(result.current.failure).toMatchObject({ needsVerification: true });
});

test('a started checkout is kept before its page opens, followed through failed reads, and ends once', async () => {
  let kept: unknown;
  jest.spyOn(links, 'openInAppBrowser').mockImplementation(async () => {
    // Read at the moment the page opens: a checkout saved later would leave this undefined.
    kept = await getPendingCheckout('c1');
  });
  const { result, pass, count, onCompleted } = await open();
  give('/genesis/checkout', { checkoutId: 'c1', order: { redirectUrl: 'https://partner.example/pay' } });
  answers['/c1/status'] = { status: 500 };
  await act(async () => {
    // Two starts at once must not create two payments; the count below expects one request.
    await Promise.all([result.current.start(), result.current.start()]);
  });
  await pass(100);
  expect(count('/genesis/checkout')).toBe(1);
  expect(kept).toMatchObject({ checkoutId: 'c1', currency: 'USD' });
  expect(result.current).toMatchObject({ checkout: { checkoutId: 'c1' }, statusError: true });
  // Counted from here, because earlier reads have already failed. Three more seconds bring exactly
  // one further read, so a 500 does not end the polling.
  const before = count('/c1/status');
  await pass(3000);
  expect([count('/c1/status'), result.current.statusError]).toEqual([before + 1, true]);

  give('/c1/status', { status: 'completed', vanityName: 'Agent-Zoe', walletAddress: '0.0.9' });
  // Long enough for several more reads, so a completion reported again on a later one would show
  // up as a second call.
  await pass(10_000);
  expect(onCompleted.mock.calls).toEqual([
    [{ status: 'completed', vanityName: 'Agent-Zoe', walletAddress: '0.0.9' }],
  ]);
  expect(await getPendingCheckout('c1')).toBeUndefined();
});

test.each([
  [504, 1],
  [500, 0],
  [422, 0],
])('a start answered %i is followed %i times', async (status, times) => {
  // Spying on a function that is already spied on returns the same mock, so its calls from an
  // earlier row are cleared first.
  const followMoney = jest.spyOn(queries, 'followMoney').mockClear().mockReturnValue(undefined);
  const { result, pass } = await open();
  answers['/genesis/checkout'] = { status };
  // Not awaited, since time moves only through pass() and a start that waits on a timer would
  // never settle.
  act(() => void result.current.start());
  await pass(31_000);
  expect(result.current.failure).toBeDefined();
  expect(followMoney).toHaveBeenCalledTimes(times);
});

test('a payment that failed is looked at no more, and stays on the device', async () => {
  // Resuming by id needs neither a name nor an offer, so both are left out.
  const { result, pass, count } = await open({ name: null, active: false });
  give('/c2/status', { status: 'failed' });
  await act(() => result.current.resumeById('c2'));
  await pass(100);
  expect(result.current).toMatchObject({ checkout: { checkoutId: 'c2' }, status: { status: 'failed' } });
  await pass(10_000);
  // 'failed' is final: ten more seconds bring no second read.
  expect(count('/c2/status')).toBe(1);
  act(() => result.current.leave());
  expect(result.current).toMatchObject({ checkout: undefined, status: undefined });
});

test('YellowCard asks for the rest itself: nothing is started here', async () => {
  // Being unverified would block the other kinds, but needsVerification leaves YellowCard out and
  // the checkout is ready.
  give('/kyc-status', { state: 'none' });
  give('/genesis/quote', { ...QUOTE, partnerKey: 'yellowcard', options: [{ paymentMethod: 'BANK' }] });
  const { result, count } = await open();
  expect(result.current).toMatchObject({ ready: true, needsVerification: false });
  // The price 9.95 is handed over as the text '9.95', and the chosen payment method as railCode.
  await expect(result.current.start()).resolves.toMatchObject({
    yellowCard: { vanityName: 'Agent-Zoe', partnerKey: 'yellowcard', fiatAmount: '9.95', railCode: 'BANK' },
  });
  expect(count('/genesis/checkout')).toBe(0);
});
