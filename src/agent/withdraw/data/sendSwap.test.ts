/*
 * Checks how sendSwap ends for each kind of answer, and how it watches the balances when the
 * answer leaves the end open. A faked back end serves the association, the swap and the balances,
 * and counts the balance reads. Time is faked too, so the 45 seconds of watching pass at once. The
 * helper run carries one swap through and returns its end with what was seen up to that moment; a
 * search in the background may still be going on then.
 */
import * as queries from '@/agent/core/data/queries';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { sendSwap, type SwapEnd, type SwapOrder } from './sendSwap';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

/**
 * A swap that was carried out leaves 100 - 10.05 = 89.95 and 5 + 1290 = 1295, the balances that
 * run shows by default once the money arrives. Each change may be off by 2 percent.
 */
const ORDER: SwapOrder = {
  userId: '7',
  from: { tokenId: '0.0.1', symbol: 'USDq' },
  to: { tokenId: '0.0.2', symbol: 'KESq' },
  amount: 10,
  total: 10.05,
  receive: 1290,
  before: { paid: 100, received: 5 },
};
const WALLET = { walletId: 'w', address: '0.0.9' } as SwapOrder['walletToOpen'];
const PAIR = { fromSymbol: 'USDq', toSymbol: 'KESq' };
const FOUND = { result: { status: 'success', ...PAIR } };
const PENDING = { result: { status: 'pending', ...PAIR } };
const NOTHING_TAKEN = { error: "The swap didn't go through. Nothing was taken from your balance." };

let followed: jest.SpyInstance;

beforeEach(() => {
  jest.useFakeTimers();
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  followed = jest.spyOn(queries, 'followMoney').mockImplementation(() => undefined);
  // Spying on a function that is already spied on gives back the same spy with its old calls, so
  // the count has to start anew for each test.
  followed.mockClear();
});
afterEach(() => jest.useRealTimers());

interface Case {
  answer?: Answer;
  association?: Answer;
  /** The number of the read of the balances that first shows the money. */
  arrivesAt?: number;
  /** Both balances from that read on. */
  arrived?: [paid: number, received: number];
  order?: Partial<SwapOrder>;
}

const run = async ({
  answer = {},
  association,
  arrivesAt = Infinity,
  arrived = [89.95, 1295],
  order,
}: Case) => {
  let looks = 0;
  const sent = answerWith(({ path }) => {
    if (path.includes('associate')) return association ?? {};
    if (!path.includes('/assets')) return answer;
    looks += 1;
    // The first read fails wherever the money comes later or not at all, which proves that one
    // failed look does not end the search.
    if (looks === 1 && arrivesAt > 1) return { status: 503 };
    const [paid, received] = looks >= arrivesAt ? arrived : [100, 5];
    return {
      body: {
        data: [
          { tokenId: '0.0.1', balance: paid },
          { tokenId: '0.0.2', balance: received },
        ],
      },
    };
  });
  const started = Date.now();
  let end: SwapEnd | undefined;
  const missing = jest.fn();
  void sendSwap({ ...ORDER, ...order }, () => undefined, missing).then((told) => (end = told));
  // The swap is not awaited directly, because its search waits on timers that move only here.
  // Steps of 500 ms stop the clock soon after the end is known, so that the seconds can be
  // compared with the number of reads.
  while (!end) await jest.advanceTimersByTimeAsync(500);
  const swaps = sent.filter(({ path }) => path.endsWith('smart-swap'));
  return {
    missing,
    end,
    looks,
    swaps,
    seconds: (Date.now() - started) / 1000,
    follows: followed.mock.calls.length,
  };
};

const data = (answer: object): Answer => ({ body: { data: answer } });
const told = { fromAmount: '10', toAmount: '1289.5', fee: '0.05', receiveTransactionId: 'x' };
const amounts = { paid: 10, received: 1289.5, fee: 0.05, transactionId: 'x' };

// The numbers are the balance reads and the calls of followMoney by the time the end is told. A
// pending answer shows no reads, since its first one is due only after 2.5 seconds. Both balances
// must fit: 79.9 and 2585 mean 20.1 spent where 10.05 was expected, and 100 with 1295 means that
// nothing was spent. An unknown balance gives NaN, which fits nothing.
test.each<[string, Case, SwapEnd | object, number, number]>([
  ['done', { answer: data({ ...told, status: 'completed' }) }, { status: 'success', ...amounts }, 0, 1],
  ['pending', { answer: data({ ...told, status: 'pending' }) }, { status: 'pending', ...amounts }, 0, 1],
  ['failed, said with 200', { answer: data({ ...told, status: 'FAILED' }) }, NOTHING_TAKEN, 0, 0],
  [
    'a refusal that comes with a 200',
    { answer: data({ success: false, message: 'Daily limit reached' }) },
    { error: 'Daily limit reached' },
    0,
    0,
  ],
  ['a refusal', { answer: { status: 400, body: { message: 'Paused' } } }, { error: 'Paused' }, 0, 0],
  ['a page with 200, carried out', { answer: { body: '<html>' }, arrivesAt: 1 }, FOUND, 1, 1],
  ['a gateway that gave up, carried out', { answer: { status: 504 }, arrivesAt: 3 }, FOUND, 3, 1],
  ['no answer, and nothing comes', { answer: { lost: 'timeout' } }, PENDING, 18, 1],
  [
    'no answer, and nobody knew the balance before',
    { answer: { lost: 'network' }, arrivesAt: 1, order: { before: { paid: 100 } } },
    PENDING,
    18,
    1,
  ],
  ['a server error, carried out', { answer: { status: 500 }, arrivesAt: 1 }, FOUND, 1, 1],
  ['a server error, carried out late', { answer: { status: 500 }, arrivesAt: 4 }, FOUND, 4, 1],
  ['a server error, and nothing comes', { answer: { status: 503 } }, PENDING, 18, 1],
  [
    'no answer, while an earlier swap arrives',
    { answer: { lost: 'network' }, arrivesAt: 1, arrived: [79.9, 2585] },
    PENDING,
    18,
    1,
  ],
  [
    'no answer, while somebody sends as much',
    { answer: { lost: 'network' }, arrivesAt: 1, arrived: [100, 1295] },
    PENDING,
    18,
    1,
  ],
])('%s', async (_name, given, expected, looks, follows) => {
  const { end, ...seen } = await run(given);
  // An expected value without error or result holds only the fields of the outcome, and gets the
  // two symbols added.
  const whole = 'error' in expected || 'result' in expected;
  expect(end).toEqual(whole ? expected : { result: { ...PAIR, ...expected } });
  expect([seen.looks, seen.follows]).toEqual([looks, follows]);
  expect(seen.seconds).toBeLessThanOrEqual(looks * 2.5 + 1);
});

test.each<[string, Answer, number]>([
  ['that got no answer is told as not confirmed', { lost: 'timeout' }, 1],
  ['that the server has accepted is not', data({ ...told, status: 'pending' }), 0],
])('a swap %s where the money never comes', async (_name, answer, times) => {
  const { missing } = await run({ answer });
  // An accepted swap is told as pending at once, while its search runs on for 45 seconds. The
  // extra minute lets that search finish, so that a late call would be counted. For the unanswered
  // swap it shows that there is no second call.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(missing).toHaveBeenCalledTimes(times);
});

test('the wallet is opened for a new token first; one that is open already is no obstacle', async () => {
  const done = data({ status: 'completed' });
  const order = { walletToOpen: WALLET };
  // The word is matched in any case, so this refusal counts as an open wallet and the swap goes
  // out.
  const already = { status: 409, body: { message: 'Token ALREADY associated' } };
  const { swaps } = await run({ answer: done, association: already, order });
  expect(swaps[0]?.body).toEqual({
    userExtId: '7',
    fromToken: '0.0.1',
    toToken: '0.0.2',
    fromAmount: '10',
    chainId: expect.any(Number),
    memo: 'USDq to KESq swap',
  });
  const refused = await run({ answer: done, association: { status: 500 }, order });
  expect([refused.end, refused.swaps, refused.looks]).toEqual([NOTHING_TAKEN, [], 0]);
  // A timeout of the swap itself would start a search. Here it hits the step before, so no swap
  // was sent and there is nothing to look for.
  const lost = await run({ answer: done, association: { lost: 'timeout' }, order });
  expect([lost.end, lost.swaps, lost.looks]).toEqual([NOTHING_TAKEN, [], 0]);
});
