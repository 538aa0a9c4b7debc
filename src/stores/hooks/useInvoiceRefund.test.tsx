/*
 * Runs the refund hook together with the hook that watches refunds already asked for, against a
 * scripted back end. The first tests check which alert an answer leads to and whether the screen
 * is left. The last cases run on fake time: the refund is sent, its screen is closed, and a second
 * reader must see it as under way until it is listed or given up.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ContextType, PropsWithChildren } from 'react';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { showAlert } from '@/platform/alerts';
import { plainStore } from '@/platform/plainStore';
import { useAskedRefunds } from '../data/storeMutationHooks';
import { useInvoiceRefund } from './useInvoiceRefund';

const mockGoBack = jest.fn();
// Jest lifts this call above the imports and lets its factory use an outer variable only if the
// name starts with "mock".
jest.mock('@/core/navigation/hooks', () => ({ useAppNavigation: () => ({ goBack: mockGoBack }) }));
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));
jest.mock('@/platform/alerts');

let logged: jest.SpyInstance;
beforeEach(async () => {
  // What is stored under this key would otherwise outlive the test that wrote it.
  await plainStore.remove('open-additions');
  logged = jest.spyOn(console, 'error').mockImplementation();
  // The calls of goBack also decide whether the screen below counts as focused, so each test has
  // to start with none.
  jest.clearAllMocks();
  queryClient.clear();
});
// Only the last cases switch to fake time; the others wait in real time.
afterEach(() => jest.useRealTimers());

const REFUND = { amount: '5', description: 'Torn' };
const titles = () => jest.mocked(showAlert).mock.calls.map(([told]) => told);
/** The screen of the refund is in front until it goes back. */
const navigation = { isFocused: () => mockGoBack.mock.calls.length === 0 };
const onScreen = {
  wrapper: ({ children }: PropsWithChildren) => (
    <NavigationContext.Provider value={navigation as ContextType<typeof NavigationContext>}>
      <withQueries.wrapper>{children}</withQueries.wrapper>
    </NavigationContext.Provider>
  ),
};
/**
 * The watched invoice is fixed at 41, so the refunds here have to be for 41 too.
 */
const useRefundOf = (id: number) => ({ ...useInvoiceRefund(7, { id }), ...useAskedRefunds(41) });

// An answer with no status counts as done, while a rejected status or a success of false is a
// refusal and keeps the screen open.
test.each<[Answer, string, { leaves: boolean }]>([
  [{ body: { message: 'Saved' } }, 'Success', { leaves: true }],
  [{ body: { data: { id: 3, status: 'Rejected' } } }, 'Oops!', { leaves: false }],
  [{ body: { success: false, message: 'No' } }, 'Oops!', { leaves: false }],
])('a refund answered with %j is told as "%s"', async (answer, title, { leaves }) => {
  answerWith(({ method }) => (method === 'POST' ? answer : { body: [] }));
  const { result } = renderHook(() => useRefundOf(41), withQueries);
  await act(() => result.current.refund(REFUND));
  expect(titles()).toEqual([title]);
  expect(mockGoBack).toHaveBeenCalledTimes(leaves ? 1 : 0);
  await waitFor(() => expect(result.current).toMatchObject({ isUnderWay: false, isUnknown: false }));
});

test('a refund that the list shows at once, but as pending, is not told as done', async () => {
  const pending = { id: 3, store_invoice_id: 41, ...REFUND, status: 'pending' };
  // The list is empty until the POST puts the pending refund in it, so the first read afterwards
  // already finds it.
  let rows: object[] = [];
  answerWith(({ method }) => {
    if (method === 'GET') return { body: rows };
    rows = [pending];
    return { body: { data: pending } };
  });
  const { result } = renderHook(() => useRefundOf(41), withQueries);
  await act(() => result.current.refund(REFUND));
  expect(titles()).toEqual(['Processing']);
});

test.each<[string, Answer, number, boolean]>([
  ['got no answer and arrives', { lost: 'network' }, 12_000, false],
  ['got no answer and never arrives', { lost: 'network' }, Infinity, true],
  ['is pending and listed late', { body: { id: 2, status: 'pending' } }, 12_000, false],
  ['is pending and never listed', { body: { id: 2, status: 'pending' } }, Infinity, true],
])('a refund that %s stays open for as long as it may take', async (_case, answer, arrivesMs, isUnknown) => {
  jest.useFakeTimers();
  const earlier = { id: 1, store_invoice_id: 41, ...REFUND };
  const start = Date.now();
  answerWith(({ method }) => {
    if (method === 'POST') return answer;
    // The earlier refund has the same amount and description, so only its id tells it from the new
    // one. With an arrival at Infinity the new one is never listed.
    return { body: Date.now() - start < arrivesMs ? [earlier] : [{ ...earlier, id: 2 }, earlier] };
  });
  const { result, unmount } = renderHook(() => useRefundOf(41), onScreen);
  await act(async () => {
    void result.current.refund(REFUND);
    await jest.advanceTimersByTimeAsync(100);
  });
  expect(titles()).toEqual(['Processing']);
  expect(mockGoBack).toHaveBeenCalledTimes(1);
  // The watch has to go on without the screen that asked for the refund.
  unmount();

  // Another screen knows of it as well.
  const { result: invoice } = renderHook(() => useAskedRefunds(41), withQueries);
  // With the 100 ms from above, an arrival at 12,000 is looked at after 11,100 and again after
  // 15,100. One that never comes is looked at after 29,100, still under way, and after 33,100,
  // given up.
  await act(() => jest.advanceTimersByTimeAsync(Math.min(arrivesMs, 30_000) - 1000));
  expect(invoice.current.isUnderWay).toBe(true);
  await act(() => jest.advanceTimersByTimeAsync(4000));
  expect(invoice.current).toEqual({ isUnderWay: false, isUnknown });
  // Only a refund whose answer was lost is told as not confirmed; a pending one was at least
  // answered.
  const isMissed = isUnknown && 'lost' in answer;
  expect(titles()).toEqual(['Processing', ...(isMissed ? ['Refund Not Confirmed'] : [])]);
  if (!('lost' in answer)) expect(logged).not.toHaveBeenCalled();
});
