/*
 * Renders `useTrade` over a fake back end and checks what stays on the screen when an answer comes
 * late, is broken or lacks fields. Loads go through one cached query, so a new answer is merged
 * with the last good trade. The settled facts kept that way also supply the ids by which the offer
 * and the reviews are read.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { pause } from '@/core/flow/pause';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useTrade } from './useTrade';

const trade = (external_status: string): Answer => ({ body: { id: '42', external_status, is_buyer: true } });

const open = () => renderHook(() => useTrade('42'), withQueries);

beforeEach(() => void jest.spyOn(console, 'error').mockImplementation(() => undefined));

test('an answer that was on its way before a step does not bring the old state back', async () => {
  const answers: ((answer: Answer) => void)[] = [];
  // The requests are held open, so that the test can answer them in any order. The trade has
  // neither an offer nor an external id, so only reads of the trade itself are collected here.
  answerWith(() => new Promise<Answer>((resolve) => answers.push(resolve)));
  const { result } = open();
  await waitFor(() => expect(answers).toHaveLength(1));
  await act(async () => answers[0]!(trade('pending_payment')));
  await waitFor(() => expect(result.current.trade?.external_status).toBe('pending_payment'));
  await act(async () => void result.current.load());
  await act(async () => void result.current.load());
  await act(async () => answers[2]!(trade('payment_paid')));
  await waitFor(() => expect(result.current.trade?.external_status).toBe('payment_paid'));
  await act(async () => {
    // The second load cancelled this read, so its answer must be dropped even though it comes
    // last.
    answers[1]!(trade('pending_payment'));
    await pause(10);
  });
  expect(result.current.trade?.external_status).toBe('payment_paid');
});

test('an answer that is none leaves the trade as it was shown', async () => {
  let answer = trade('payment_paid');
  answerWith(() => answer);
  const { result } = open();
  await waitFor(() => expect(result.current.trade?.external_status).toBe('payment_paid'));
  for (const fault of [{ body: '<html>' }, { body: null }, { status: 500 }, { lost: 'network' } as const]) {
    answer = fault;
    await act(async () => void (await result.current.load()));
    expect(result.current).toMatchObject({
      trade: { external_status: 'payment_paid' },
      reading: { isOutdated: true },
    });
  }
});

test('what is settled stays when a later answer misses it; what may change follows the newest answer', async () => {
  const facts = { external_id: 'T-42', is_offer_user: false, seller_username: 'kofi', paid_at: '2026-01-01' };
  const full = { ...facts, id: 42, external_status: 'payment_accepted', offer_id: 8028, disputed: true };
  let answer: object = full;
  let isOfferThere = true;
  answerWith(({ path }) => {
    if (path.endsWith('/trades/42')) return { body: answer };
    if (path.includes('/offers/')) return isOfferThere ? { body: { id: 8028 } } : { status: 502 };
    return { body: path.includes('/reviews/') ? { data: [{ resourceId: 'T-42' }] } : [] };
  });
  const { result } = open();
  await waitFor(() => expect(result.current).toMatchObject({ offer: { id: 8028 }, isReviewed: true }));
  // From here on the offer cannot be read again, so it stays in sight only under an unchanged key:
  // 8028 and '8028' must give the same one, and a null id must fall back on the id known before.
  isOfferThere = false;
  for (const next of [
    { ...full, offer_id: '8028' },
    { id: 42, external_status: 'completed', offer_id: null },
  ]) {
    answer = next;
    await act(async () => void (await result.current.load()));
    expect(result.current).toMatchObject({ offer: { id: 8028 }, isReviewed: true });
  }
  const last = { external_status: 'completed', is_offer_user: false, seller_username: 'kofi' };
  await waitFor(() => expect(result.current.trade).toMatchObject(last));
  // The payment time and the dispute are not kept as settled: an answer without them clears both.
  expect([result.current.trade!.paid_at, result.current.isDisputed]).toEqual([undefined, false]);
});
