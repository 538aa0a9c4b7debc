/*
 * Checks how usePayout settles the saving of an address when the server's answer or the list read
 * after it fails. The faked server keeps its own state between requests, so a POST can take effect
 * although its answer never arrives.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { payoutQueryKeys, usePayout } from './usePayout';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

const wallet = { wallet_label: 'Exchange', address: 'G7', chain: 'XLM', coin: 'XLM', tag: '77' };

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation();
  queryClient.clear();
});
afterEach(() => jest.useRealTimers());

// '77 ' matches the wanted '77' despite the blank, while '78' is another destination at the same
// address.
test.each([
  ['that very address', { tag: '77 ' }, true],
  ['the same address with another tag', { tag: '78' }, false],
])('after a lost answer, %s counts as saved: %s', async (_entry, difference, isSaved) => {
  jest.useFakeTimers();
  // An entry that differs only in its tag is there from the start, so address, chain and coin
  // alone must not count as a match.
  const saved = [{ id: 1, ...wallet, tag: '79' }];
  answerWith(({ method }) => {
    // Answers with a copy, so the later push does not alter a list that was already handed out.
    if (method === 'GET') return { body: [...saved] };
    saved.push({ id: 2, ...wallet, ...difference });
    return { lost: 'network' };
  });
  const { result } = renderHook(() => usePayout(), withQueries);
  await act(() => jest.advanceTimersByTimeAsync(100));
  act(() => result.current.addWallet.mutate(wallet));
  // Passes 31 seconds of fake time, so whatever the hook waits for before it settles costs no real
  // time.
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  await waitFor(() => expect(result.current.addWallet.status).toBe(isSaved ? 'success' : 'error'));
});

test('an address is in the list once it is saved, also while the list cannot be read again', async () => {
  let isSaved = false;
  answerWith(({ method }) => {
    // Once the POST has come in, every GET is refused with 403. The second entry can then only
    // come from the hook's own write to the cache.
    isSaved ||= method === 'POST';
    return isSaved && method === 'GET' ? { status: 403 } : { body: [{ id: 1, ...wallet }] };
  });
  const { result } = renderHook(() => usePayout(), withQueries);
  await waitFor(() => expect(result.current.walletQuery.data).toHaveLength(1));
  await act(() => result.current.addWallet.mutateAsync({ ...wallet, tag: '78' }));
  expect(queryClient.getQueryData(payoutQueryKeys.all)).toMatchObject([{ tag: '77' }, { tag: '78' }]);
});
