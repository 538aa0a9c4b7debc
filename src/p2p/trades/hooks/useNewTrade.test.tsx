/*
 * Submits the form that takes an offer twice, over a fake back end whose price rises with time.
 * The first attempt must refuse a price that has moved; the second trades at the price shown or
 * refuses again, depending on how long the person waited. The clock is faked, because the age of
 * the last read decides whether the offer is fetched anew.
 */
import { act, renderHook } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useOfferById } from '../../data/p2pHooks';
import { p2pQueries } from '../../data/p2pQueries';
import { useNewTrade } from './useNewTrade';

const mockReplace = jest.fn();
jest.mock('@/core/navigation/hooks', () => ({ useAppNavigation: () => ({ replace: mockReplace }) }));
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

afterEach(() => {
  mockReplace.mockClear();
  queryClient.clear();
  jest.useRealTimers();
});

/** The list names the offer by a text, and its record by a number. */
const useForm = () => useNewTrade(useOfferById('7').data!, undefined);

test.each([
  ['is taken by who agrees to the price that is shown', 15, true],
  ['is told once more to who has long looked away', 70, false],
])('an offer whose price moves with each look %s', async (_rule, seconds, isTaken) => {
  jest.useFakeTimers();
  const start = Date.now();
  const sent = answerWith(({ method, path }) => {
    if (method === 'POST') return { body: { trade: { id: 't1' } } };
    if (!path.includes('/offers/')) return { body: { p2p_trades: [] } };
    // The rate rises by 100 every 12 seconds: 1600 at first, 1700 after 15 seconds, 2300 after 85.
    const rate = 1600 + 100 * Math.floor((Date.now() - start) / 12_000);
    const fiatCurrency = { code: 'NGN', sellRate: rate };
    return { body: { id: 7, offerTypeField: 'sell', fiatCurrency, tradeRate: rate, rangeMax: 1e6 } };
  });
  await queryClient.fetchQuery(p2pQueries.getOfferById('7'));
  const { result } = renderHook(useForm, withQueries);
  act(() => result.current.type('usd', '20'));
  const look = async (wait: number) => {
    await act(() => jest.advanceTimersByTimeAsync(wait * 1000));
    await act(async () => result.current.submit());
    await act(() => jest.advanceTimersByTimeAsync(100));
  };
  await look(15);
  expect(result.current).toMatchObject({ rate: 1700, problem: { text: /has changed/ } });
  // Once its change was told, the 1700 that was read at the first tap is good for 60 seconds.
  // After 15 more it is agreed to, though the server is at 1800 by then; after 70 it is read again
  // and has changed.
  await look(seconds);
  const trades = sent.filter(({ method }) => method === 'POST').map(({ body }) => body);
  expect(trades).toMatchObject(isTaken ? [{ crypto_amount: '20', fiat: 34_000, trade_rate: 1700 }] : []);
  expect(mockReplace).toHaveBeenCalledTimes(isTaken ? 1 : 0);
});
