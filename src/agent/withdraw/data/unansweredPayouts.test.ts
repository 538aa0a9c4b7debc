/*
 * Checks when a payout order counts as a further try of one that got no answer. Each case builds a
 * note with `notedPayout`, stores it in `unansweredOrders`, and builds a second one, which has to
 * bring back the first key if it is a repeat. The store outlives a case, so each runs under a user
 * of its own.
 */
import { unansweredOrders } from '@/agent/core/data/unansweredOrders';
import type { PayoutOrder } from '../rules/bankOrder';
import { notedPayout } from './unansweredPayouts';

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
/**
 * Saving the recipient puts a digest of name and last four digits into the note: 551234 ends in
 * 1234, as the masked account of `ADA` does and that of `HER_OTHER` does not.
 */
const NEW_ADA: Partial<PayoutOrder> = {
  saveRecipient: true,
  recipientLabel: 'Ada Obi',
  ...account('551234', 'Lagos'),
};

let userId = 0;
/**
 * Reads `userId` when called, so a test raises the counter first. With a random key for each
 * order, an equal key can only come from the earlier note.
 */
const order = (fields: Partial<PayoutOrder>) =>
  ({
    userId: String(userId),
    cryptoAmount: '20',
    fiatCurrency: 'USD',
    paymentMethod: 'ACH',
    idempotencyKey: `key-${Math.random()}`,
    ...fields,
  }) as PayoutOrder;

// An `undefined` list means that the saved recipients could not be read.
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
])('a lost order and one for %s', async (_name, first, savedFirst, second, savedThen, isSame) => {
  userId += 1;
  const { key, facts } = await notedPayout({ order: order(first), netPayout: 19, saved: savedFirst });
  await unansweredOrders.keep({ userId: String(userId), key, facts });
  const next = await notedPayout({ order: order(second), netPayout: 19, saved: savedThen });
  expect([next.key === key, Boolean(next.isInDoubt)]).toEqual([isSame, isSame]);
});

test('a sum of another token is the same at another price, and goes out at the first one', async () => {
  userId += 1;
  const next = (cryptoAmount: string, netPayout: number, sourceLabel: string) =>
    notedPayout({
      order: order({ recipientId: 'a', sourceTokenId: '0.0.5011', cryptoAmount }),
      netPayout,
      sourceLabel,
    });
  const { key, facts } = await next('20.00', 2529.79, '2,584.00 KESq');
  await unansweredOrders.keep({ userId: String(userId), key, facts });
  const first = { cryptoAmount: '20.00', netPayout: 2529.79 };
  // The label is compared instead of the dollar amount, so 20.15 after 20.00 is still the same
  // order.
  expect(await next('20.15', 2541.49, '2,584.00 KESq')).toMatchObject({ key, terms: first });
  const other = await next('20.15', 2541.49, '2,600.00 KESq');
  expect([other.key === key, other.terms.netPayout]).toEqual([false, 2541.49]);
});
