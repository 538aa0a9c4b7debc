/*
 * Checks the day headings against a fixed morning, March 10, 2026 at 8:00, and the signed amounts
 * of outgoing, incoming and incomplete transfers.
 */
import type { ListedTransfer } from '../data/TransactionRepository';
import { getHeaderLabel, signedAmount } from './activityRow';

const transfer = (fields: Partial<ListedTransfer>) => fields as ListedTransfer;

test.each([
  ['2026-03-10T00:01:00', 'Today'],
  ['2026-03-09T23:59:00', 'Yesterday'],
  ['2026-03-08T12:00:00', 'Mar 8'],
  ['2026-03-11T00:00:00', 'Mar 11'],
  [undefined, ''],
])('on March 10, %s is "%s"', (localTime, label) => {
  // A time without a zone is read as local time, so "00:01" is just after midnight wherever the
  // tests run.
  const createdAt = localTime && new Date(localTime).toISOString();
  expect(getHeaderLabel(createdAt, new Date(2026, 2, 10, 8))).toBe(label);
});

test.each([
  [{ transfer_type: 'sent withdrawal', gross_amount_currency: 'USDT', net_amount: 1250 }, '- USD 1250.00'],
  [{ transfer_type: 'sent transfer', gross_amount_currency: 'VLTRN', net_amount: 0.5 }, '- VLTRN 0.50'],
  [{ transfer_type: 'received transfer', gross_amount_currency: 'USDT', net_amount: 3 }, '+ USD 3.00'],
  [{ gross_amount_currency: 'USDT', net_amount: NaN }, '+ USD —'],
])('%j reads %s', (fields, text) => {
  expect(signedAmount(transfer(fields))).toBe(text);
});
