/*
 * Checks when a payout is blocked and what an order carries. The first tests feed `payoutBlocked`
 * amounts around the limit that it names itself; the later ones build orders through the `order`
 * helper, which replaces single fields of a valid default.
 */
import { emptyBankDetails } from './bankDetails';
import { payoutBlocked, payoutOrder, type Payout } from './bankOrder';
import { corridorFields } from './corridorFields';

const payout: Payout = { amount: '12', country: 'KE', currency: 'KES', min: 10 };
const option = { netPayout: '9', withdrawFee: '1.5', externalQuoteId: 'q', paymentMethod: 'BANK' };

// The limit is the minimum plus both fees, rounded up to cents: 5 + 1.234 gives 6.24. It may lie a
// cent above the plain sum, as 6.81 does for 6.80. Rows without a text check only that the named
// amount is accepted.
test.each([
  [10, 1.5, 1, '12.50'],
  [5, 1.1, 0.7, '6.81'],
  [5, 1.234, 0, '6.24'],
  [0.1, 0.2, 0, undefined],
  [1000, 2.35, 0.005, undefined],
  [2.675, 1.005, 0.1, undefined],
])('with a minimum of %s and fees of %s and %s the amount asked for is enough', (min, fee, once, named) => {
  const priced = { ...option, withdrawFee: String(fee) };
  const told = payoutBlocked({ ...payout, amount: '0.01', min }, priced, once)!;
  const needed = /at least \$(\d+\.\d\d)\.$/.exec(told)![1]!;
  if (named) expect(needed).toBe(named);
  expect(payoutBlocked({ ...payout, amount: needed, min }, priced, once)).toBeUndefined();
  // Two cents less, because one cent less could still be enough where the limit was rounded up.
  const less = (Number(needed) - 0.02).toFixed(2);
  expect(payoutBlocked({ ...payout, amount: less, min }, priced, once)).toBeDefined();
});

test('an amount that brings nothing is blocked, and without a minimum any other goes', () => {
  expect(payoutBlocked(payout, undefined, 0)).toBe('No payout option for this destination right now.');
  expect(payoutBlocked(payout, { ...option, netPayout: '0' }, 0)).toBe(
    'This amount is too small to cover the fees.',
  );
  // With no minimum the fees aren't held against the amount: 2 passes beside a one-time fee of 5,
  // as the option still pays out 9.
  expect(payoutBlocked({ ...payout, amount: '2', min: 0 }, option, 5)).toBeUndefined();
});

const order = (fields: Partial<Parameters<typeof payoutOrder>[0]>) =>
  payoutOrder({
    userId: '7',
    walletAddress: '0.0.1',
    payout,
    option,
    converts: false,
    receiver: { recipientId: 'r' },
    user: { first_name: 'Ada', last_name: 'Obi' },
    idempotencyKey: 'k',
    ...fields,
  });

test('an order names a saved recipient, or carries the details of a new one', () => {
  const saved = order({});
  expect(saved).toMatchObject({ recipientId: 'r', fiatAmount: '12', externalQuoteId: 'q' });
  // `toMatchObject` overlooks additional members, so absence needs a check of its own.
  expect(saved).not.toHaveProperty('autoSwap');
  expect(saved.partnerMetadata!.destination).toEqual({
    transfer_purpose: 'TRANSFER_TO_OWN_ACCOUNT',
    is_self_transfer: true,
  });
  // The last name is left blank, so the profile below takes Obi from the user but Joe from the
  // details.
  const details = { ...emptyBankDetails('ke', 'Joe', ''), phone: '712345678' };
  const fresh = order({ receiver: { details, corridor: corridorFields(), save: true } });
  expect(fresh).toMatchObject({
    saveRecipient: true,
    recipientLabel: 'Joe',
    partnerMetadata: {
      userProfile: { firstName: 'Joe', lastName: 'Obi' },
      destination: { beneficiary_info: { beneficiary_phone_number: '+254712345678' } },
    },
  });
  expect(fresh).not.toHaveProperty('recipientId');
});

test('tokens are converted when the person agreed, or chose another one to pay with', () => {
  expect(order({ converts: true })).toMatchObject({ autoSwap: true });
  expect(order({ converts: true })).not.toHaveProperty('sourceTokenId');
  // `converts` is false here; the chosen token alone switches the conversion on.
  expect(order({ payout: { ...payout, sourceTokenId: 't' } })).toMatchObject({
    autoSwap: true,
    sourceTokenId: 't',
  });
});
