/*
 * Checks each kind of send from both sides: which mistake its validators report, and which request
 * it builds. The strategies are used whole, so the cases also cover the order of the validators
 * and the merging of the payload parts. `inputOf` supplies a valid recipient, a balance of 101.99
 * and an amount of 10, and each case changes what it is about.
 */
import type { TransferForm, TransferInput, TransferMeta } from './transferInput';
import {
  externalTransferStrategy,
  internalTransferStrategy,
  usdTransferStrategy,
} from './transferStrategies';

const ADDRESS = '0x8ba1f109551bD432803012645Ac136ddd64DBA72';
const kofi = { id: '70002', value: 'kofi@example.com' };

/**
 * A recipient passed as undefined falls back to the default one, which is how the amount cases
 * below get past the recipient check.
 */
const inputOf = (
  form: Partial<TransferForm>,
  meta: TransferMeta = { destinationId: kofi },
): TransferInput => ({
  form: { amount: '10', maxAmount: 101.99, currency: '101.99 (USDT)', ...form },
  meta,
  dashboard: { wallet_id: '70001' },
});

// The fee counts against the balance: 99.99 × 1.0199 is about 101.98 and fits into 101.99. For 100
// the product equals the balance on paper, and the refusal rests on the floating-point result
// lying just above it.
test.each<[string, Partial<TransferForm>, TransferMeta | undefined, string | undefined]>([
  ['no amount', { amount: '' }, undefined, 'INVALID_AMOUNT'],
  ['a point alone', { amount: '.' }, undefined, 'INVALID_AMOUNT'],
  ['nothing', { amount: '0.00' }, undefined, 'INVALID_AMOUNT'],
  ['what the fee fits beside', { amount: '99.99' }, undefined, undefined],
  ['a hair too much with the fee', { amount: '100' }, undefined, 'INSUFFICIENT_BALANCE'],
  ['nobody', {}, { destinationId: { id: '70002', value: '' } }, 'NO_RECIPIENT'],
])('dollars: %s', async (_case, form, meta, code) =>
  expect(await usdTransferStrategy.validate(inputOf(form, meta))).toBe(code),
);

// No fee is added for crypto, so the full 101.99 can be sent. The second row has two mistakes and
// shows that the amount is checked before the address.
test.each<[string, Partial<TransferForm>, string | undefined]>([
  ['all that there is', { amount: '101.99', address: ADDRESS }, undefined],
  ['too much, and no address', { amount: '102' }, 'INSUFFICIENT_BALANCE'],
  ['no address', {}, 'NO_ADDRESS'],
  ['an address that lacks a digit', { address: ADDRESS.slice(0, -1) }, 'INVALID_ADDRESS'],
])('crypto to an address: %s', async (_case, form, code) =>
  expect(await externalTransferStrategy.validate(inputOf(form))).toBe(code),
);

/**
 * The amount goes out as it was typed, trailing point included; it is parsed for the checks only.
 */
const base = {
  source_wallet_id: '70001',
  gross_amount: '12.',
  selected_currency_balance: 101.99,
  type: 'CryptoTransfers::QsCryptoWithdrawal',
  total_type: 'total_to_withdraw',
  destination_wallet_id: '',
};

test('each kind of send asks for exactly this', () => {
  const dollars = inputOf({ amount: '12.', memo: 'Lunch' });
  expect(usdTransferStrategy.buildPayload(dollars)).toEqual({
    ...base,
    destination_type: 'wallet',
    recipient: kofi.value,
    blockchain_address: '',
    chain: 'usdt',
    source_currency: 'USDT',
    destination_currency: 'USDT',
    note: 'Lunch',
    sender_ref: '',
  });
  // The same input serves both crypto sends: the one to a user ignores the address and the memo,
  // the one to an address ignores the recipient and carries the memo as its note.
  const crypto = inputOf({ amount: '12.', currency: '12.50000000 (VLTRN)', address: ADDRESS, memo: '77' });
  const currencies = { chain: 'vltrn', source_currency: 'VLTRN', destination_currency: 'VLTRN' };
  expect(internalTransferStrategy.buildPayload(crypto)).toEqual({
    ...base,
    ...currencies,
    destination_type: 'wallet',
    recipient: kofi.value,
    note: '',
    sender_ref: '',
  });
  expect(externalTransferStrategy.buildPayload(crypto)).toEqual({
    ...base,
    ...currencies,
    destination_type: 'blockchain',
    blockchain_address: ADDRESS,
    note: '77',
    sender_ref: '',
  });
});
