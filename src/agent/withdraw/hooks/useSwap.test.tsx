/*
 * Drives the swap hook through a faked back end and a faked clock, from typing an amount to the
 * outcome. Each test opens the form, sets what the next quote requests are answered with, moves
 * the clock past the typing delay or the age limit of a quote, and then looks at the form and at
 * the requests that were sent. The back end, the cache and the clock are set up anew before each
 * test.
 */
import { act, renderHook } from '@testing-library/react-native';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer, type SentRequest } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import type { SwapMode } from '../rules/swapPair';
import { useSwap } from './useSwap';

/**
 * The first entry whose part occurs in the path gives the answer. The available balance of 100 is
 * the one the form works with, not 120, and only KES has a rate, so a swap to XAFq depends on its
 * quote alone.
 */
const READS: [part: string, data: unknown][] = [
  ['/assets', [{ tokenId: '1', symbol: 'USDq', balance: '120', availableBalance: '100' }]],
  [
    '/created-tokens',
    ['USDq', 'KESq', 'USDC', 'XAFq'].map((symbol, at) => ({ symbol, tokenId: String(at + 1) })),
  ],
  ['/hedera-transactions/dynamic-fee', []],
  ['/dynamic-fee/all', [{ currency: 'KES', buyRate: '129', sellRate: '130' }]],
];

/**
 * Read on each quote request, so a test can replace it halfway to change later answers.
 */
let price: (request: SentRequest) => Answer | Promise<Answer>;
let sent: SentRequest[];

const quotes = () => sent.filter(({ path }) => path.endsWith('/quote')).map(({ body }) => body);
const swaps = () => sent.filter(({ path }) => path.endsWith('/smart-swap'));
const at = (toAmount: string): Answer => ({ body: { data: { toAmount, priceImpact: '0.01' } } });
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(async () => {
  jest.useFakeTimers();
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  queryClient.clear();
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
  // Equals the buy rate of 129, so by default a quote and the estimate from the rate agree.
  price = ({ body }) => at(String(Number((body as { fromAmount: string }).fromAmount) * 129));
  sent = answerWith((request) => {
    if (request.path.endsWith('/quote')) return price(request);
    if (request.path.endsWith('/smart-swap')) return { body: { data: { status: 'completed' } } };
    return { body: { data: READS.find(([part]) => request.path.includes(part))?.[1] ?? {} } };
  });
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

const open = async (mode: SwapMode = 'swap') => {
  const { result } = renderHook(() => useSwap(mode), withQueries);
  // Lets the first reads be answered, since the tokens and rates come from them.
  await pass(100);
  if (mode === 'swap') act(() => result.current.pickTo('KESq'));
  return result;
};

// The 1 is replaced before the delay ends and is never asked for. The request for 10 is under way
// when 99 is typed, and its answer of 7 comes after the one for 99, yet must not replace it.
test('only the amount that stands is priced, and only its answer counts', async () => {
  const swap = await open();
  price = async ({ body }) => {
    const { fromAmount } = body as { fromAmount: string };
    await new Promise((resolve) => setTimeout(resolve, fromAmount === '10' ? 3000 : 1000));
    return at(fromAmount === '10' ? '7' : '12890');
  };
  for (const text of ['1', '10']) act(() => swap.current.setAmountText(text));
  await pass(500);
  act(() => swap.current.setAmountText('99'));
  await pass(1000);
  // Until the quote for 99 is in, the rate stands in: 99 × 129 = 12771.
  expect(swap.current).toMatchObject({ isQuoting: true, receive: 99 * 129 });
  await pass(3000);
  expect(swap.current).toMatchObject({ isQuoting: false, receive: 12890, priceImpact: 0.01 });
  expect(quotes()).toMatchObject([{ fromAmount: '10' }, { fromAmount: '99' }]);
});

// The first row would be refused as moved if the new price of 1000 were asked for, so it proves
// that the held quote is used. In the others the held quote is too old: 1290 to 1290.01 still
// passes, while 1290 to 1290.3 stops the swap.
test.each([
  ['a price of 59 s is taken', 58_500, '1000', 1, 1],
  ['an older one is asked for again', 60_500, '1290.01', 2, 1],
  ['one that moved is shown first', 60_500, '1290.3', 2, 0],
])('%s', async (_name, age, next, asked, sentAtOnce) => {
  const swap = await open();
  price = () => at('1290');
  act(() => swap.current.setAmountText('10'));
  await pass(500);
  price = () => at(next);
  await pass(age);
  // Two taps from the same render must send one swap at most.
  await act(() =>
    Promise.all([swap.current.swap(), swap.current.swap(), jest.advanceTimersByTimeAsync(100)]),
  );
  expect([quotes().length, swaps().length]).toEqual([asked, sentAtOnce]);
  if (sentAtOnce) return;
  expect(swap.current).toMatchObject({
    receive: Number(next),
    error: 'The price moved. Check the new amount and tap again to swap.',
  });
  // The quote that stopped the first tap is now held and fresh, so this tap sends the swap without
  // asking for a third.
  await act(() => Promise.all([swap.current.swap(), jest.advanceTimersByTimeAsync(100)]));
  expect([quotes().length, swaps().length]).toEqual([asked, 1]);
  expect(swap.current).toMatchObject({ amountText: '', result: { status: 'success' } });
});

// The rate gives 10 × 129 = 1290 against the 1200 on screen, which counts as a move. By the second
// tap 1290 is what the form shows, so the swap goes out although quotes still fail.
test('a price that is gone gives way to the rate, which is shown first', async () => {
  const swap = await open();
  price = () => at('1200');
  act(() => swap.current.setAmountText('10'));
  await pass(500);
  price = () => ({ status: 503 });
  await pass(60_500);
  const tap = () => act(() => Promise.all([swap.current.swap(), jest.advanceTimersByTimeAsync(100)]));
  await tap();
  expect(swaps()).toEqual([]);
  expect(swap.current).toMatchObject({ receive: 1290, error: expect.stringMatching(/^The price moved/) });
  await tap();
  expect(swaps()).toHaveLength(1);
});

test.each(['0', '-5', ''])(
  'without a rate, a price of "%s" is none, and nothing is swapped',
  async (told) => {
    const swap = await open();
    act(() => swap.current.pickTo('XAFq'));
    price = () => at(told);
    act(() => swap.current.setAmountText('10'));
    await pass(500);
    expect(swap.current).toMatchObject({
      receive: undefined,
      problem: 'There is no price for this swap right now. Try again later.',
    });
    await act(() => Promise.all([swap.current.swap(), jest.advanceTimersByTimeAsync(100)]));
    expect(swaps()).toEqual([]);
  },
);

// With neither a quote nor a rate the new amount is not above zero, so the swap ends without an
// error of its own and the form's problem text tells why.
test('a price that is gone without a rate in its place stops the swap', async () => {
  const swap = await open();
  act(() => swap.current.pickTo('XAFq'));
  price = () => at('6000');
  act(() => swap.current.setAmountText('10'));
  await pass(500);
  price = () => ({ status: 503 });
  await pass(60_500);
  await act(() => Promise.all([swap.current.swap(), jest.advanceTimersByTimeAsync(100)]));
  expect(swaps()).toEqual([]);
  expect(swap.current).toMatchObject({ error: undefined, problem: expect.stringMatching(/no price/) });
});

test('a share of the balance leaves room for the fee', async () => {
  const swap = await open();
  act(() => swap.current.setPercent(50));
  // The fee of 0.5 % comes on top, so half of 100 has to cover both: 50 / 1.005 = 49.7512437…, cut
  // rather than rounded to six decimals.
  expect(swap.current).toMatchObject({ balance: 100, amountText: '49.751243', percent: 50 });
  act(() => swap.current.setAmountText('100'));
  expect(swap.current.problem).toBe('Not enough USDq. You need 100.5000 USDq including fees.');
  act(() => swap.current.flip());
  expect(swap.current).toMatchObject({ fromSymbol: 'KESq', toSymbol: 'USDq', amountText: '', percent: 0 });
});

// Quotes are only enabled in the swap mode, so the amount received here comes from the estimate,
// with no fee taken.
test('USDC is traded one for one, without a quote', async () => {
  const swap = await open('trade');
  act(() => swap.current.flip());
  act(() => swap.current.setAmountText('1'));
  await pass(1000);
  expect(swap.current).toMatchObject({ receive: 1, feePercent: 0, problem: undefined, fromSymbol: 'USDq' });
  expect(quotes()).toEqual([]);
});
