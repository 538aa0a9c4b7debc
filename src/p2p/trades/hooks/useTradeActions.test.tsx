/*
 * Runs the steps of a trade, such as paying, cancelling and opening a dispute, together with the
 * view of the same trade, against a fake back end. The helper `open` holds the trade's record in a
 * variable: a request for the tested step changes it, `turn` changes it by hand, and the screen
 * learns of either only by reading. That way the answer to a request and what the trade shows can
 * disagree, which is the case under test in many places. Where waiting matters the clock is faked,
 * and `wait` moves it on.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer, type SentRequest } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { isDisconnected } from '@/platform/connection';
import type { P2PReviewForm } from '../../data/profileRecords';
import { useTrade } from './useTrade';
import { useTradeActions } from './useTradeActions';

/**
 * Read anew at every check of the session, so a test can sign the person out in the middle of a
 * step. Jest lifts the mocks above the imports and lets their factories use outer variables only
 * when the name begins with `mock`.
 */
let mockIsSignedIn = true;
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => mockIsSignedIn }));
const mockTold: string[] = [];
// Presses the last button of each alert, with which the person agrees.
jest.mock('@/platform/alerts', () => ({
  // The button is pressed inside the call itself, so a step that asks first goes on without
  // further help from the test.
  showAlert: (title: string, _text: string, buttons?: { onPress?: () => void }[]) => {
    mockTold.push(title);
    buttons?.at(-1)?.onPress?.();
  },
}));

const TRADE = { id: '42', external_status: 'pending_payment', is_buyer: true, disputed: false };
const PAID = { external_status: 'payment_paid', paid_at: '2026-01-01T10:00:00Z' };
const NO_WORDS = 'Something went wrong. Please try again.';

const useBoth = () => {
  const view = useTrade('42');
  return { view, actions: useTradeActions('42', view) };
};

/** Opens a trade whose record is `before`, and `after` once the step was asked for. */
const open = async (
  step: string,
  answer: Answer | Promise<Answer>,
  before: object,
  after: object,
  read: () => Answer | Promise<Answer> = () => ({}),
) => {
  let trade: object = { ...TRADE, ...before };
  const sent = answerWith(({ method, path }) => {
    // What does not concern the step is answered first: with the trade for its own path, and with
    // an empty list for anything else.
    if (!path.endsWith(step)) return { body: path.endsWith('/42') ? trade : [] };
    if (method === 'GET') return read();
    // The record changes as soon as the request arrives, before its answer is given, so a step can
    // be carried out and still be refused or lose its answer.
    trade = { ...trade, ...after };
    return answer;
  });
  const { result, unmount } = renderHook(useBoth, withQueries);
  await waitFor(() => expect(result.current.view.trade).toBeDefined());
  const turn = (fields: object) => {
    trade = { ...trade, ...fields };
  };
  return { result, sent, unmount, turn };
};

const noticesIn = (sent: SentRequest[]) =>
  sent.filter(({ path }) => path.endsWith('/chats')).map(({ body }) => (body as { message: string }).message);

beforeEach(() => {
  mockIsSignedIn = true;
  // The client outlives a test. Clearing it also empties its mutations, from which `useTrade`
  // takes the reviews that were sent.
  queryClient.clear();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});

const REFUSED: Answer = { status: 422, body: { errors: [{ error: 'It is over' }] } };

/** Lets the time pass that the trade needs to show a step, or the search for it. */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test.each<[string, Answer, object, string | undefined]>([
  ['was carried out', { body: {} }, { external_status: 'payment_paid' }, undefined],
  ['was carried out before it was refused', REFUSED, { external_status: 'payment_paid' }, undefined],
  ['was refused', REFUSED, {}, 'It is over'],
  ['failed without a word', { status: 500 }, {}, NO_WORDS],
])('a payment that %s', async (_name, answer, after, problem) => {
  jest.useFakeTimers();
  const { result } = await open('/paid', answer, {}, after);
  await act(async () => void result.current.actions.handlePaid());
  // Time enough for the search after a bad answer to end. The trade decides: a refused payment
  // that it shows as paid is no problem, and one that it does not show is told with the server's
  // words or the general text.
  await wait(12_000);
  expect(result.current.actions).toMatchObject({ running: undefined });
  expect(result.current.actions.problem?.text).toBe(problem);
  jest.useRealTimers();
});

test('a step that the trade shows late is not asked for again, also after leaving and coming back', async () => {
  jest.useFakeTimers();
  const { result, sent, unmount } = await open('/paid', { status: 504 }, {}, {});
  await act(async () => void result.current.actions.handlePaid());
  await wait(12_000);
  // After a 504 it is unknown whether the payment went through: the step still counts as running,
  // but nothing is being sent any more.
  expect(result.current.actions).toMatchObject({ running: 'pay', isSending: false });
  unmount();
  const { result: later } = renderHook(useBoth, withQueries);
  await act(async () => void later.current.actions.handlePaid());
  expect(later.current.actions.running).toBe('pay');
  // By now 32 seconds have passed since the first tap and the lock is given up. The tap in between
  // sent nothing.
  await wait(20_000);
  expect(later.current.actions.running).toBeUndefined();
  expect(sent.filter(({ path }) => path.endsWith('/paid'))).toHaveLength(1);
  jest.useRealTimers();
});

test.each([
  ['does not show the step', 'pending_payment', 'pay'],
  ['shows the step', 'payment_paid', undefined],
])('who waits for an answer may leave after 12 seconds; the trade %s', async (_name, status, running) => {
  jest.useFakeTimers();
  const { result, sent, turn } = await open('/paid', new Promise<Answer>(() => undefined), {}, {});
  await act(async () => void result.current.actions.handlePaid());
  await wait(11_000);
  expect(result.current.actions).toMatchObject({ running: 'pay', isSending: true });
  // The record turns just before the 12 seconds are over, while the request still hangs. The
  // regular poll comes only after 60 seconds, so what is known at 13 comes from a read made for
  // the step.
  turn({ external_status: status });
  await wait(1000);
  // By then the trade itself was looked at.
  await wait(1000);
  expect(result.current.actions).toMatchObject({ running, isSending: false });
  await act(async () => void result.current.actions.handlePaid());
  expect(sent.filter(({ path }) => path.endsWith('/paid'))).toHaveLength(1);
  jest.useRealTimers();
});

test('without a connection a step is told as failed at once', async () => {
  jest.useFakeTimers();
  const { result } = await open('/paid', {}, {}, {});
  // Replaced only now, since the trade had to be read once before the connection went away.
  answerWith(() => ({ lost: 'network' }));
  jest.mocked(isDisconnected).mockResolvedValueOnce(true);
  await act(async () => void result.current.actions.handlePaid());
  await wait(1000);
  expect(result.current.actions).toMatchObject({
    running: undefined,
    problem: { text: expect.stringMatching('cannot be reached') },
  });
  jest.useRealTimers();
});

test('a good answer counts although the record of the trade lags behind it', async () => {
  jest.useFakeTimers();
  const { result, sent, turn } = await open('/accept', { body: {} }, { ...PAID, is_buyer: false }, {});
  await act(async () => result.current.actions.toggleReceived());
  for (let tries = 0; tries < 2; tries += 1) {
    await act(async () => void result.current.actions.handleReleaseFunds());
    await wait(40_000);
    // The back end said yes, so a second tap sends nothing and no failure is told, even 80 seconds
    // on with the record still unchanged.
    expect(result.current.actions).toMatchObject({ running: 'release', problem: undefined });
  }
  expect(sent.filter(({ path }) => path.endsWith('/accept'))).toHaveLength(1);
  turn({ external_status: 'payment_accepted' });
  await act(async () => void (await result.current.view.load()));
  await wait(1000);
  expect(result.current.actions.running).toBeUndefined();
  jest.useRealTimers();
});

test('a cancellation that the trade does not show locks only its own button, and not for ever', async () => {
  jest.useFakeTimers();
  const { result, sent } = await open('/cancel', { body: {} }, {}, {});
  await act(async () => void result.current.actions.handleCancel());
  await wait(1000);
  const isLocked = () => (['pay', 'cancel'] as const).map(result.current.actions.isLocked);
  expect(isLocked()).toEqual([false, true]);
  await wait(31_000);
  expect(isLocked()).toEqual([false, false]);
  // Both belong to the one tap: `cancelTwice` sends two requests for a cancellation.
  expect(sent.filter(({ path }) => path.endsWith('/cancel'))).toHaveLength(2);
  jest.useRealTimers();
});

test('who cancels a trade hears nothing of an earlier step that never got an answer', async () => {
  jest.useFakeTimers();
  let answer: (answer: Answer) => void = () => undefined;
  const { result, turn } = await open('/paid', new Promise<Answer>((resolve) => (answer = resolve)), {}, {});
  await act(async () => void result.current.actions.handlePaid());
  turn({ external_status: 'payment_paid' });
  await wait(13_000);
  await act(async () => void result.current.actions.handleCancel());
  // Here `open` answers for /paid alone, so the request to cancel changes nothing by itself and
  // the record is turned by hand.
  turn({ external_status: 'cancelled' });
  // The old payment fails only now, after the cancellation, and its failure must not reach the
  // person any more.
  answer({ lost: 'network' });
  await wait(40_000);
  expect(result.current.view.trade?.external_status).toBe('cancelled');
  expect(result.current.actions).toMatchObject({ running: undefined, problem: undefined });
  jest.useRealTimers();
});

test('the second request to cancel does not go out in the name of the next person', async () => {
  let answer: (answer: Answer) => void = () => undefined;
  const first = new Promise<Answer>((resolve) => (answer = resolve));
  const { result, sent } = await open('/cancel', first, {}, { external_status: 'cancelled' });
  await act(async () => void result.current.actions.handleCancel());
  await waitFor(() => expect(sent.at(-1)!.path).toMatch(/cancel$/));
  mockIsSignedIn = false;
  // The second copy now meets a session that is no longer confirmed, and sends nothing. One
  // failure out of two is not thrown by `cancelTwice`, so the cancellation still counts.
  await act(async () => answer({ body: {} }));
  await waitFor(() => expect(result.current.view.trade?.external_status).toBe('cancelled'));
  expect(sent.filter(({ path }) => path.endsWith('/cancel'))).toHaveLength(1);
});

const DISPUTE = { id: 1, claimant_name: 'Ada', respondent_name: 'Kofi' };
const FOUND: Answer = { body: [DISPUTE] };
const NAMELESS: Answer = { body: [{ id: 1 }] };
const BY_OTHER: Answer = { body: [{ id: 2, claimant_name: 'Kofi', respondent_name: 'Ada' }] };
/**
 * A matcher that passes for a text, so that it can stand in the lists of expected notices; the
 * notice must name the other side.
 */
const NOTICE = expect.stringContaining('<strong>Kofi</strong>') as string;
const NOT_TOLD = 'Failed to send dispute message';

test.each<[string, Answer, Answer[], string[], string | undefined]>([
  ['was opened', { body: { id: 1 } }, [FOUND], [NOTICE], undefined],
  ['is listed without its names', { body: DISPUTE }, [NAMELESS], [NOTICE], undefined],
  ['has no id in the answer', { body: { ...DISPUTE, id: undefined } }, [FOUND], [NOTICE], undefined],
  ['is not listed yet', { body: DISPUTE }, [{ body: [] }], [NOTICE], undefined],
  ['was opened by a server that then failed', { status: 500 }, [FOUND], [NOTICE], undefined],
  [
    'cannot be read at first',
    { status: 504 },
    [{ status: 502 }, { body: '<html>' }, FOUND],
    [NOTICE],
    undefined,
  ],
  ['can never be read', { status: 504 }, [{ status: 502 }], [], NOT_TOLD],
  ['is that of the other side', REFUSED, [BY_OTHER], [], undefined],
])('the notice of a dispute that %s', async (_name, answer, reads, notices, problem) => {
  jest.useFakeTimers();
  // The answers are used up one by one and the last is repeated, so a row with a single answer
  // gets the same one at each read.
  const read = () => (reads.length > 1 ? reads.shift()! : reads[0]!);
  const before = { ...PAID, buyer_name: 'Ada' };
  const { result, sent } = await open('/trade_disputes', answer, before, { disputed: true }, read);
  await act(async () => result.current.actions.handleDispute());
  await wait(500);
  // The other steps are free while the dispute is looked for.
  expect(result.current.actions.running).toBeUndefined();
  await wait(35_000);
  // Whoever asks again, a dispute has one notice.
  await act(async () => result.current.actions.handleDispute());
  await wait(35_000);
  // Compared as a whole list: after two requests for a dispute there is one notice, or none where
  // the dispute cannot be read or was opened by Kofi.
  expect(noticesIn(sent)).toEqual(notices);
  expect(result.current.actions.problem?.text).toBe(problem);
  jest.useRealTimers();
});

test('a dispute that was told as failed, and shows later, has its notice too', async () => {
  jest.useFakeTimers();
  const { result, sent, turn, unmount } = await open(
    '/trade_disputes',
    { status: 500 },
    PAID,
    {},
    () => FOUND,
  );
  await act(async () => result.current.actions.handleDispute());
  await wait(12_000);
  expect(result.current.actions.problem?.text).toBe(NO_WORDS);
  unmount();
  // The dispute shows only after the failure was told and the screen closed. Opening the trade
  // again is enough for the notice; the step is not asked for once more.
  turn({ disputed: true });
  renderHook(useBoth, withQueries);
  await wait(5000);
  expect(noticesIn(sent)).toEqual([NOTICE]);
  jest.useRealTimers();
});

test('the notice goes out also when the person leaves', async () => {
  let tell: (answer: Answer) => void = () => undefined;
  const disputes = new Promise<Answer>((resolve) => (tell = resolve));
  const { result, sent, unmount } = await open(
    '/trade_disputes',
    { lost: 'network' },
    PAID,
    { disputed: true },
    () => disputes,
  );
  await act(async () => result.current.actions.handleDispute());
  // The answer was lost, but the record says disputed. The person leaves while the list with the
  // names is still held back.
  await waitFor(() => expect(result.current.view.isDisputed).toBe(true));
  unmount();
  tell(FOUND);
  await waitFor(() => expect(noticesIn(sent)).toEqual([NOTICE]), { timeout: 3000 });
});

test('a review whose answer was lost is found, also when an older read of the reviews still runs', async () => {
  mockTold.length = 0;
  const lists: ((answer: Answer) => void)[] = [];
  answerWith(({ method, path }) => {
    if (path.endsWith('/42')) return { body: { ...TRADE, external_id: 'T-42' } };
    // Reads of the reviews hang until the test answers them. The review itself gets a 504, so only
    // the list can prove that it arrived.
    return method === 'POST' ? { status: 504 } : new Promise((resolve) => lists.push(resolve));
  });
  const { result, unmount } = renderHook(useBoth, withQueries);
  await waitFor(() => expect(lists).not.toHaveLength(0));
  const older = [...lists];
  const review = { trade_external_id: 'T-42' } as P2PReviewForm;
  await act(async () => void result.current.actions.handleReview(review));
  await waitFor(() => expect(lists.length).toBeGreaterThan(older.length));
  await act(async () => {
    // The older reads are answered first and without the review. Were the search to join one of
    // them, it would take the review for missing.
    for (const answer of older) answer({ body: { data: [] } });
    for (const answer of lists.slice(older.length)) answer({ body: { data: [{ resourceId: 'T-42' }] } });
  });
  await waitFor(() => expect(result.current.view.isReviewed).toBe(true));
  await waitFor(() => expect(mockTold).toEqual(['Review Submitted']));

  // Who comes back is not asked again, though the list may lag behind.
  unmount();
  const { result: later } = renderHook(useBoth, withQueries);
  await waitFor(() => expect(later.current.view.trade).toBeDefined());
  // The new read of the reviews is still unanswered, so this comes from the review remembered as
  // sent.
  expect(later.current.view.isReviewed).toBe(true);
});
