/*
 * Checks the list of unfinished checkouts against the real store module: its order and limit,
 * whose checkouts a person gets back, and what happens when the stored text or the store itself is
 * bad. The signed-in person comes from the query cache, so the tests switch people by writing an
 * id there.
 */
import { queryClient } from '@/core/data/queryClient';
import { plainStore } from '@/platform/plainStore';
import { agentsKeys } from './keys';
import { clearPendingCheckout, getPendingCheckout, savePendingCheckout } from './pendingCheckoutStore';

const KEY = 'agents.pendingCheckouts.v1';
const checkout = (checkoutId: string, amountLocal = '5') => ({ checkoutId, currency: 'KES', amountLocal });
/**
 * Reads the raw list past the owner filter, so order and length are seen for everybody's rows
 * together.
 */
const stored = async () =>
  (JSON.parse((await plainStore.get(KEY)) ?? '[]') as { checkoutId: string }[]).map(
    (each) => each.checkoutId,
  );

beforeEach(() => {
  // The cached user id never goes stale, so without this a person signed in by one test would own
  // the checkouts of the next.
  queryClient.clear();
  return plainStore.remove(KEY);
});

test('the ten newest checkouts are kept, each once', async () => {
  for (let id = 1; id <= 11; id += 1) await savePendingCheckout(checkout(String(id)));
  await savePendingCheckout(checkout('5', '7'));
  // The eleventh save pushes out 1. Saving 5 again moves it to the front with its new amount
  // instead of adding a row, so ten remain.
  expect(await stored()).toEqual(['5', '11', '10', '9', '8', '7', '6', '4', '3', '2']);
  expect(await getPendingCheckout('5')).toEqual(checkout('5', '7'));
  expect(await getPendingCheckout('1')).toBeUndefined();
  await clearPendingCheckout('5');
  expect(await getPendingCheckout('5')).toBeUndefined();
  expect(await stored()).toHaveLength(9);
});

test('each person is given their own checkouts only, also one that was saved after they had left', async () => {
  const signIn = (id: string) => queryClient.setQueryData(agentsKeys.userId(), id);
  signIn('ada');
  await savePendingCheckout(checkout('1'));
  signIn('ben');
  // The owner named here wins over the signed-in ben, because the save spreads the checkout over
  // its default owner.
  await savePendingCheckout({ ...checkout('2'), userId: 'ada' });
  const found = async () => [await getPendingCheckout('1'), await getPendingCheckout('2')];
  expect(await found()).toEqual([undefined, undefined]);
  signIn('ada');
  expect(await found()).toMatchObject([checkout('1'), checkout('2')]);
});

test.each(['[null, 3]', 'no JSON'])('%s reads as none, and is replaced', async (text) => {
  await plainStore.set(KEY, text);
  expect(await getPendingCheckout('1')).toBeUndefined();
  await savePendingCheckout(checkout('2'));
  expect(await stored()).toEqual(['2']);
});

test('a store that fails keeps nobody from going on', async () => {
  jest.spyOn(plainStore, 'set').mockRejectedValueOnce(new Error('full'));
  jest.spyOn(plainStore, 'get').mockRejectedValueOnce(new Error('broken'));
  // The save has no catch around its write, so the list beneath it must absorb the failure.
  await expect(savePendingCheckout(checkout('1'))).resolves.toBeUndefined();
});
