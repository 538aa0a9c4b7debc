import { act, renderHook, waitFor } from '@testing-library/react-native';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useConversion } from './useConversion';

test('the person agrees to the figures that were shown, and to no others', async () => {
  let fromAmount = '50';
  answerWith(() => ({
    body: {
      data: {
        coverable: true,
        legs: [{ fromTokenId: 't', fromToken: 'USDC', fromAmount, toUsdq: '50', at: Math.random() }],
      },
    },
  }));
  const withdraw = { userId: '7', wallet: { address: '0.0.7' }, available: {}, usdqAvailable: 250 };
  const payout = { amount: '300', country: 'US', currency: 'USD', min: 10 };
  const { result } = renderHook(
    () => useConversion(withdraw as Parameters<typeof useConversion>[0], payout),
    withQueries,
  );
  await waitFor(() => expect(result.current.plan).toBeDefined());
  act(() => result.current.setApproved(true));
  await act(() => result.current.refetch());
  expect(result.current.approved).toBe(true);
  fromAmount = '75.5';
  await act(() => result.current.refetch());
  await waitFor(() => expect(result.current.approved).toBe(false));
});
