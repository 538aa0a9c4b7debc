/*
 * Checks that startOrFindCheckout gives back the purchase that already holds a name, or says that
 * one may have been started, against a simulated back end. The helper start sends one request and
 * serves the purchase and order lists in the sequence that a test gives. Calls within one test
 * build on each other: a try without an answer leaves its facts on the device, and the next start
 * for the same request is judged by them. Another country makes another request, which keeps such
 * cases apart.
 */
import { agentsKeys } from '@/agent/core/data/keys';
import { savePendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import type { FiatCheckoutRequest } from '@/agent/core/data/records/agents';
import { refusedNames } from '@/agent/core/data/refusedNames';
import { queryClient } from '@/core/data/queryClient';
import { pause } from '@/core/flow/pause';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { startOrFindCheckout } from './startOrFindCheckout';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

const request = {
  vanityName: 'Agent-Zoe',
  paymentMethod: 'fiat',
  partnerKey: 'owlpay',
  fiatCurrency: 'USD',
  fiatAmount: 9.95,
} as FiatCheckoutRequest;
const OPEN = { checkoutId: 'c1', vanityName: 'Agent-Zoe', status: 'pending' };
const OTHER = { ...OPEN, checkoutId: 'c2' };

const order = (id: string) => ({
  id,
  partnerKey: 'owlpay',
  fiatCurrency: 'USD',
  fiatAmount: '9.95',
  status: 'initiated',
  redirectUrl: `https://pay/${id}`,
});

/** What the server lists: before the start, and at each look after it; the last is given again and again. */
interface Lists {
  purchases: object[][];
  orders?: object[][] | 'unreadable';
}

const start = async (answer: Answer, lists: Lists | 'unreadable', asked = request) => {
  const { purchases, orders = [[]] } = lists === 'unreadable' ? { purchases: [] } : lists;
  // Takes lists off the caller's own array: of [[], [OPEN]] the first read gets [] and later ones
  // get [OPEN]. An object that is used for a second start has only its last list left.
  const next = (lists: object[][]) => ({ body: { data: lists.length > 1 ? lists.shift() : lists[0] } });
  answerWith(async ({ method, path }) => {
    if (method === 'POST') return answer;
    if (lists === 'unreadable') return { status: 500 };
    const asked = path.includes('/payments/orders') ? orders : purchases;
    if (asked === 'unreadable') return { status: 500 };
    // Taken before the pause, so the order of the requests decides who gets which list.
    const list = next(asked);
    // On a slow network.
    await pause(4000);
    return list;
  });
  const end = startOrFindCheckout('7', asked);
  // The promise may reject while the timers below are still being advanced, before the caller
  // awaits it. Without this handler that would be an unhandled rejection; the caller still gets
  // the failure.
  end.catch(() => undefined);
  await jest.advanceTimersByTimeAsync(60_000);
  return end;
};

beforeEach(() => {
  refusedNames.clear();
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.setQueryData(agentsKeys.userId(), '7');
});
afterEach(() => jest.useRealTimers());

test('a checkout that holds the name is gone on with only where it is paid in the same way', async () => {
  const refused = { status: 409 };
  await expect(start(refused, { purchases: [[OPEN]] })).rejects.toMatchObject(refused);
  const begun = await start({ body: { data: { ...OPEN, redirectUrl: 'https://pay' } } }, { purchases: [[]] });
  await savePendingCheckout(begun);
  // The subject leaves out the quote and the sum, so the kept checkout is recognised at 10 as
  // well. A linked card is part of the subject, which is why otherCard stays refused.
  const repriced = { ...request, externalQuoteId: 'q2', fiatAmount: 10 };
  expect(await start(refused, { purchases: [[OPEN]] }, repriced)).toMatchObject({
    redirectUrl: 'https://pay',
  });
  const otherCard = { ...request, linkedCardId: 'x' };
  await expect(start(refused, { purchases: [[OPEN]] }, otherCard)).rejects.toMatchObject(refused);
});

test('one whose answer was lost is found when it appears, with its own order, or by the next try', async () => {
  const found = await start(
    { status: 504 },
    { purchases: [[OPEN], [OPEN], [OPEN, OTHER]], orders: [[order('old')], [order('old'), order('new')]] },
  );
  expect(found).toMatchObject({
    checkoutId: 'c2',
    currency: 'USD',
    order: { redirectUrl: 'https://pay/new' },
  });
  // The purchase is listed before its order is. As long as it is unpaid and has no order, find
  // throws, and the search goes on until the order appears.
  const late = { purchases: [[], [OPEN]], orders: [[], [], [order('late')]] };
  expect(await start({ status: 504 }, late)).toMatchObject({ order: { redirectUrl: 'https://pay/late' } });
  const PAID = { ...OPEN, checkoutId: 'c3', status: 'completed' };
  expect(await start({ status: 504 }, { purchases: [[OPEN], [PAID, OPEN]] })).toMatchObject({
    checkoutId: 'c3',
  });
  await expect(start({ lost: 'network' }, { purchases: [[]] })).rejects.toThrow();
  // The lost try above kept empty lists as what was there before. Against these c2 is new; a fresh
  // reading would have counted it as old.
  const next = { purchases: [[OTHER]], orders: [[order('new')]] };
  expect(await start({ status: 409 }, next)).toMatchObject({ checkoutId: 'c2' });
});

test('one is paid into its own order at the sum of that, and into none where nobody can tell', async () => {
  const lost = { lost: 'network' } as const;
  const refused = { status: 409 };
  await expect(start(lost, { purchases: [[]], orders: [[order('old')]] })).rejects.toThrow();
  const lists = () => ({ purchases: [[OTHER]], orders: [[order('old'), order('new')]] });
  // Both tries share a key, since the sum is no part of it, and the kept sums are 9.95 and 10. The
  // order made at 9.95 therefore still matches.
  expect(await start(refused, lists(), { ...request, fiatAmount: 10 })).toMatchObject({
    checkoutId: 'c2',
    amountLocal: '9.95',
    order: { redirectUrl: 'https://pay/new' },
  });
  const unordered = { purchases: [[], [OPEN]], orders: 'unreadable' as const };
  const untold = { response: { data: { message: expect.stringContaining('may have been started') } } };
  await expect(start(lost, unordered, { ...request, country: 'KE' })).rejects.toMatchObject(untold);
  // The one new order is for 12, a sum that was not asked for, so the purchase is seen but has
  // nothing to pay it with.
  const others = { purchases: [[], [OPEN]], orders: [[], [{ ...order('new'), fiatAmount: '12' }]] };
  const inGhana = { ...request, country: 'GH' };
  await expect(start({ status: 500 }, others, inGhana)).rejects.toMatchObject(untold);
  await expect(start(refused, others, inGhana)).rejects.toMatchObject(untold);
  expect(refusedNames).not.toContain(request.vanityName);
  // The purchases are given afresh, because the case for KE has used up the first list.
  const debit = { ...request, linkedBankAccountId: 'b' };
  expect(await start(lost, { ...unordered, purchases: [[], [OPEN]] }, debit)).toMatchObject({
    checkoutId: 'c1',
  });
});

test('where nobody knows what was there before, its order is the one that was made with it', async () => {
  const inNigeria = { ...request, country: 'NG' };
  await expect(start({ lost: 'network' }, 'unreadable', inNigeria)).rejects.toThrow();
  const at = (time: string) => ({ createdAt: `2026-05-01T${time}Z` });
  const purchases = [[{ ...OPEN, ...at('10:00:00') }]];
  const others = [{ ...order('old'), ...at('09:50:00') }];
  // Paid already, it is that of a purchase made a moment before.
  const paid = { ...order('paid'), ...at('09:59:50'), status: 'settled' };
  // The order "old" is ten minutes from the purchase, beyond the 30 seconds allowed. The one
  // called "paid" is ten seconds away but settled, while the purchase is pending. That leaves
  // "new", two seconds away.
  const orders = [[...others, paid, { ...order('new'), ...at('10:00:02') }]];
  expect(await start({ status: 409 }, { purchases, orders }, inNigeria)).toMatchObject({
    checkoutId: 'c1',
    order: { redirectUrl: 'https://pay/new' },
  });
});
