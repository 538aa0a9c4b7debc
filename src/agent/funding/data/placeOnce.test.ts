/*
 * Runs placeOnce against a faked back end and a faked clock, to check when a lost order is found,
 * given up or sent again under its old key. The helper place makes one attempt and reports its
 * outcome and key. Each case takes a new user id, because notes of unanswered orders outlive an
 * attempt; attempts within a case share the id, so that a later one meets what an earlier one
 * left.
 */
import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import { pause } from '@/core/flow/pause';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { placeOnce } from './placeOnce';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));
/**
 * Jest lets a mock factory use an outer variable only if its name starts with "mock". Each call
 * gives a new key, so equal keys in two attempts prove reuse.
 */
let mockIds = 0;
jest.mock('@/platform/randomId', () => ({ randomId: () => `key-${(mockIds += 1)}` }));

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});
afterEach(() => jest.useRealTimers());

const TERMS = { partnerKey: 'yellowcard', fiatCurrency: 'GHS', fiatAmount: '200' };
const order = (id: string, fields = {}) => ({
  id,
  direction: 'on_ramp',
  status: 'initiated',
  ...TERMS,
  ...fields,
});
const OLD = order('old');

/** Longer than the app waits for a list before it orders. */
const SLOW_READ_MS = 6000;

let userId = 0;

/**
 * Places an order, lets some time pass, and tells how it ended by then, and under which key it was sent. `lists` are
 * the deposits at each read; the last is given again and again.
 */
const place = async (answer: Answer, lists: (object[] | Answer)[], ms = 60_000) => {
  const sent = answerWith(async ({ method }) => {
    if (method === 'POST') return answer;
    const next = lists.length > 1 ? lists.shift()! : lists[0]!;
    await pause(SLOW_READ_MS);
    return Array.isArray(next) ? { body: { data: next } } : next;
  });
  // Stays undefined when the attempt has not ended within the given time.
  let end: unknown;
  const request = {
    ...TERMS,
    userId: String(userId),
    destinationWalletAddress: '0.0.7',
    cryptoToken: 'USDC',
    cryptoChain: 'hedera',
  } as const;
  // Not awaited, because the attempt needs the faked clock to be moved on below.
  placeOnce(TERMS, request).then(
    ({ id }) => (end = id),
    ({ status }) => (end = status),
  );
  await jest.advanceTimersByTimeAsync(ms);
  const posted = sent.find(({ method }) => method === 'POST')?.body as { idempotencyKey: string } | undefined;
  return { end, key: posted?.idempotencyKey };
};

const PLACED = { body: { data: order('placed') } };
const EXPIRED = { status: 422, body: { message: 'The quote has expired' } };
const USED = { status: 400, body: { message: 'sequenceId already used' } };
/**
 * Each differs from TERMS in just one of the three fields that an order is found by, so none may
 * be taken for the one sent.
 */
const OTHERS = [
  order('a', { fiatAmount: '20' }),
  order('b', { fiatCurrency: 'KES' }),
  order('c', { partnerKey: 'x' }),
];

test('an order whose answer is lost is gone on with as soon as it is there', async () => {
  userId += 1;
  // The first read shows what was there before. The second adds only orders with other terms, so
  // the search goes on until the third brings "new"; "old" has the right terms but was there from
  // the start.
  const lists = [[OLD], [OLD, ...OTHERS], [order('new'), OLD, ...OTHERS]];
  expect(await place({ status: 504 }, lists)).toMatchObject({ end: 'new' });
  expect(await unansweredOrders.of(String(userId))).toEqual([]);
});

// The last column tells whether a third try still uses the first key. It does only where the list
// can't be read, since then nothing proves that the first order is absent.
test.each<[string, Answer, (object[] | Answer)[], unknown, boolean]>([
  ['it arrives late', EXPIRED, [[OLD], [OLD], [order('new'), OLD]], 'new', false],
  ['it never arrives', EXPIRED, [[OLD, ...OTHERS]], 422, false],
  ['nobody can tell', EXPIRED, [{ status: 500 }], 422, true],
  ['its key is used up, and nothing was placed', USED, [[OLD]], 400, false],
])('after a refused second try of a lost order, %s', async (_name, refusal, lists, end, isSameKey) => {
  userId += 1;
  // The app is closed while it still looks for the first.
  const first = await place({ status: 504 }, [[OLD]], 7000);
  // Has the same content as the first attempt, so it must go out under the same key.
  const second = await place(refusal, lists);
  expect(second).toEqual({ end, key: first.key });
  const third = await place(PLACED, [[OLD]]);
  expect([third.end, third.key === first.key]).toEqual(['placed', isSameKey]);
});
