import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import type { PayoutOrder } from '../rules/bankOrder';
import { notedPayout } from './unansweredPayouts';

jest.mock('@/platform/digest', () => ({ digest: async (text: string) => `digest of ${text}` }));

const ADA = { id: 'a', label: 'Ada Obi', maskedAccount: '•••• 1234' };
const HER_OTHER = { id: 'b', label: 'Ada Obi', maskedAccount: '•••• 9999' };
const JOE = { id: 'j', label: 'Joe Ray' };

const account = (number: string, city: string) => ({
  partnerMetadata: {
    destination: {
      payout_instrument: { account_number: number },
      beneficiary_info: { beneficiary_address: { city } },
    },
  },
});
const NEW_ADA: Partial<PayoutOrder> = {
  saveRecipient: true,
  recipientLabel: 'Ada Obi',
  ...account('551234', 'Lagos'),
};
const FROM_NAIRA = { sourceTokenId: '0.0.5011' };

let userId = 0;
const order = (fields: Partial<PayoutOrder>) =>
  ({
    userId: String(userId),
    cryptoAmount: '20',
    fiatCurrency: 'USD',
    paymentMethod: 'ACH',
    idempotencyKey: `key-${Math.random()}`,
    ...fields,
  }) as PayoutOrder;

test.each([
  ['the same person', { recipientId: 'a' }, [ADA], { recipientId: 'a' }, [ADA], true],
  ['another person', { recipientId: 'a' }, [ADA, JOE], { recipientId: 'j' }, [ADA, JOE], false],
  ['another amount', { recipientId: 'a' }, [ADA], { recipientId: 'a', cryptoAmount: '20.5' }, [ADA], false],
  ['somebody new, saved with it', NEW_ADA, [JOE], { recipientId: 'a' }, [JOE, ADA], true],
  ['somebody saved later', NEW_ADA, [], { recipientId: 'j' }, [ADA, JOE], false],
  ['another account of the same person', NEW_ADA, undefined, { recipientId: 'b' }, [HER_OTHER], false],
  ['somebody of whom nobody knew', NEW_ADA, undefined, { recipientId: 'j' }, [JOE], false],
  ['the same account, its city mended', account('1', 'Lagos'), [], account('1', 'Accra'), [], true],
  ['another account', account('1', 'Lagos'), [], account('2', 'Lagos'), [], false],
  [
    'a token whose price has moved',
    { ...FROM_NAIRA, recipientId: 'a', cryptoAmount: '51.43' },
    [ADA],
    { ...FROM_NAIRA, recipientId: 'a', cryptoAmount: '51.38' },
    [ADA],
    true,
  ],
])('a lost order and one for %s', async (_name, first, savedFirst, second, savedThen, isSame) => {
  userId += 1;
  const { key, facts } = await notedPayout(order(first), savedFirst);
  await unansweredOrders.keep({ userId: String(userId), key, facts });
  const next = await notedPayout(order(second), savedThen);
  expect([next.key === key, Boolean(next.isInDoubt)]).toEqual([isSame, isSame]);
});
