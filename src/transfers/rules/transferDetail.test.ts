/*
 * Checks what the details of a transfer say: its lines, its title, and whether the confirmation
 * e-mail can be sent again. Most cases start from one sent transfer, `SENT`, and change a few
 * fields of it.
 */
import { canResend, transferLines, transferTitle, type ShownTransfer } from './transferDetail';

const SENT: ShownTransfer = {
  id: '7',
  transfer_type: 'sent transfer',
  external_status: 'completed',
  created_at: '2025-03-05T14:05:00',
  net_amount: '40',
  fees: '0.796',
  gross_amount_currency: 'USDT',
  source_currency: 'USDT',
  destination_currency: 'USDT',
  to_description: 'Grace Okafor',
};

/**
 * Turns the lines into an object from label to value, so a case can name just the lines it is
 * about. The `copies` and `tone` of a line are dropped here and stay untested. A field given as
 * undefined overwrites the one in `SENT`.
 */
const linesOf = (fields: ShownTransfer) =>
  Object.fromEntries(transferLines({ ...SENT, ...fields }).map(({ label, value }) => [label, value]));

// A sent dollar transfer adds the fee: 40 + 0.796 = 40.796, shown as 40.80. For a received one, or
// one that arrives in VLTRN, the total is the net amount as it came, without rounding. An
// unreadable net amount gives a dash in both places, and a missing fee counts as 0.
test.each<[ShownTransfer, Record<string, string>]>([
  [{}, { Subtotal: '40 USD', Fees: '0.796 USD', 'Total Amount': '40.80 USD' }],
  [
    { net_amount: 10, fees: 0.199 },
    { Fees: '0.199 USD', 'Total Amount': '10.20 USD' },
  ],
  [{ transfer_type: 'received transfer' }, { Fees: '0.00 USD', 'Total Amount': '40 USD' }],
  [
    { destination_currency: 'VLTRN', gross_amount_currency: 'VLTRN' },
    { Fees: '0.796 VLTRN', 'Total Amount': '40 VLTRN' },
  ],
  [
    { net_amount: NaN, fees: undefined },
    { Subtotal: '— USD', Fees: '0.000 USD', 'Total Amount': '— USD' },
  ],
  [
    { transfer_type: 'convert transfer', source_currency: 'VLTRN', exchange_rate: '0.042' },
    { 'Exchange Rate': ' 1 VLTRN =   0.042 USD' },
  ],
  [{ to_description: '0x8b...BA72', blockchain_address: '0x8ba1BA72' }, { To: '0x8ba1BA72' }],
  [{ to_description: '0x8b...BA72' }, { To: '0x8b...BA72' }],
  [{ to_description: undefined }, { To: 'N/A' }],
  [
    { wallet_transfer_type: 'external', transfer_type: 'sent withdrawal' },
    { 'Transaction Type': 'Sent Transfer' },
  ],
  [{ transfer_type: 'sent withdrawal' }, { 'Transaction Type': 'Sent Withdrawal' }],
  [{ external_status: 'unconfirmed' }, { Status: 'EXPIRED' }],
  [
    { external_status: undefined, created_at: 'soon' },
    { Status: 'Unknown', Date: 'N/A' },
  ],
])('with %j it tells %j', (fields, told) => {
  expect(linesOf(fields)).toMatchObject(told);
});

test('the date is the one of the phone, in 24 hours', () => {
  // Months count from 0, so 2 is March. The time is built in local time and then written as UTC,
  // which lets the test pass in whatever time zone it runs.
  const created_at = new Date(2025, 2, 5, 14, 5).toISOString();
  expect(linesOf({ created_at }).Date).toBe('05 Mar, 2025, 14:05 PM');
});

test('the title names what arrives, else what was moved', () => {
  expect(transferTitle({ ...SENT, destination_amount: '39.2' })).toBe('You sent 39.20 USD');
  // A destination amount of 0 counts as missing, so the net amount of 40 is named instead.
  expect(transferTitle({ ...SENT, destination_amount: '0' })).toBe('You sent 40.00 USD');
  expect(transferTitle({ transfer_id: '7' })).toBe('You 0.00');
});

test('only what may still wait for its confirmation gets another e-mail', () => {
  const states = ['needs_confirmation', 'failed', undefined, 'completed', 'pending', 'unconfirmed'];
  expect(states.map((external_status) => canResend({ external_status }))).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
  ]);
});
