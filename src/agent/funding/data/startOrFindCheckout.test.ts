import { agentsKeys } from '@/agent/core/data/keys';
import { savePendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import type { FiatCheckoutRequest } from '@/agent/core/data/records/agents';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { startOrFindCheckout } from './startOrFindCheckout';

const request = {
  vanityName: 'Agent-Zoe',
  paymentMethod: 'fiat',
  partnerKey: 'owlpay',
  fiatCurrency: 'USD',
  fiatAmount: 9.95,
} as FiatCheckoutRequest;
const OPEN = { checkoutId: 'c1', vanityName: 'Agent-Zoe', status: 'pending' };

const ORDER = {
  id: 'o',
  partnerKey: 'owlpay',
  fiatCurrency: 'USD',
  fiatAmount: '9.95',
  redirectUrl: 'https://pay',
};

/**
 * Starts a checkout. `purchases` are the lists that the server gives: before the start, and at each look after
 * it; the last one is given again and again.
 */
const start = async (answer: Answer, ...purchases: object[][]) => {
  answerWith(({ method, path }) => {
    if (method === 'POST') return answer;
    if (path.includes('/payments/orders')) return { body: { data: [ORDER] } };
    return { body: { data: purchases.length > 1 ? purchases.shift() : purchases[0] } };
  });
  const end = startOrFindCheckout('7', request);
  end.catch(() => undefined);
  await jest.advanceTimersByTimeAsync(10_000);
  return end;
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.setQueryData(agentsKeys.userId(), '7');
});
afterEach(() => jest.useRealTimers());

test('a name that is held by a purchase of another kind is refused, not shown as being paid', async () => {
  await expect(start({ status: 409 }, [OPEN])).rejects.toMatchObject({ status: 409 });
});

test('a checkout that the device knows is gone on with as it was kept', async () => {
  await savePendingCheckout({ ...OPEN, currency: 'KES', redirectUrl: 'https://pay.example' });
  expect(await start({ status: 409 }, [OPEN])).toMatchObject({
    currency: 'KES',
    redirectUrl: expect.any(String),
  });
});

test('one whose answer was lost is found when it appears, or by the next try', async () => {
  const other = { ...OPEN, checkoutId: 'c2' };
  expect(await start({ status: 504 }, [OPEN], [OPEN], [OPEN, other])).toMatchObject({
    checkoutId: 'c2',
    currency: 'USD',
    order: { redirectUrl: 'https://pay' },
  });
  await expect(start({ lost: 'network' }, [])).rejects.toThrow();
  expect(await start({ status: 409 }, [other])).toMatchObject({ checkoutId: 'c2' });
});
