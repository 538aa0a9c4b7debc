/*
 * Checks how far a conversion plan may change before the person's consent lapses. A payout of 300
 * with 250 USDq at hand makes the hook ask for a plan; its first legs are agreed to, and later
 * plans are compared with those.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { useConversion } from './useConversion';

const leg = (fromTokenId: string, fromAmount: string) => ({
  fromTokenId,
  fromToken: fromTokenId,
  fromAmount,
  toUsdq: '50',
});

test('the person agrees to the tokens that were shown, and to no more of them than nobody sees', async () => {
  let legs = [leg('USDC', '50')];
  answerWith(() => ({ body: { data: { coverable: true, legs } } }));
  const withdraw = { userId: '7', wallet: { address: '0.0.7' }, available: {}, usdqAvailable: 250 };
  const payout = { amount: '300', country: 'US', currency: 'USD', min: 10 };
  const { result } = renderHook(
    () => useConversion(withdraw as Parameters<typeof useConversion>[0], payout),
    withQueries,
  );
  await waitFor(() => expect(result.current.plan).toBeDefined());
  act(() => result.current.setApproved(true));
  // The limit is 50 * 1.001 = 50.05. Refusing 50.06 does not erase the consent, so 49 passes
  // again, while KESq fails as a token that was not agreed to.
  for (const [next, isApproved] of [
    [[leg('USDC', '50.05')], true],
    [[leg('USDC', '50.06')], false],
    [[leg('USDC', '49')], true],
    [[leg('USDC', '25'), leg('KESq', '25')], false],
  ] as const) {
    legs = [...next];
    await act(() => result.current.refetch());
    await waitFor(() => expect(result.current.plan?.legs).toEqual(next));
    expect(result.current.approved).toBe(isApproved);
  }
});
