/*
 * Checks, against a faked back end, that the hook keeps the chosen recipient through a new reading
 * that reorders the list, and moves on once that recipient is missing from it.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useSavedRecipients } from './useSavedRecipients';

test('who is paid stays chosen while the list is read again, and another only when they are gone', async () => {
  let ids = ['ada', 'landlord'];
  answerWith(() => ({ body: { data: ids.map((id) => ({ id, label: id })) } }));
  const payout = { amount: '20', country: 'US', currency: 'USD', min: 10 };
  const { result } = renderHook(() => useSavedRecipients('7', payout, 'ACH'), withQueries);
  await waitFor(() => expect(result.current.recipientId).toBe('ada'));
  // In the first round landlord leads, so merely taking the first entry would fail; the second
  // drops ada.
  for (const [next, chosen] of [
    [['landlord', 'ada'], 'ada'],
    [['landlord'], 'landlord'],
  ] as const) {
    ids = [...next];
    await act(() => result.current.refetch());
    await waitFor(() => expect(result.current.recipients).toHaveLength(next.length));
    expect(result.current.recipientId).toBe(chosen);
  }
});
