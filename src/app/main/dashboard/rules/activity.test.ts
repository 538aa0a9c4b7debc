/*
 * Checks the pure rules behind the activity screens: the search and filter, the monthly volume,
 * the steps of the chart, and the texts for a transfer's other side and its status. Transfers are
 * given with only the fields that a rule reads.
 */
import { chartLayout } from '@/ui/chartLayout';
import type { ListedTransfer } from '../data/TransactionRepository';
import { counterparty, statusLook } from './activityCard';
import { filterActivity, type ActivityFilter } from './activityFilter';
import { monthlyVolume } from './monthlyVolume';

/**
 * The cast hides missing fields from the type checker; at run time they are undefined, so the
 * rules are also tested against gaps.
 */
const transfer = (fields: Partial<ListedTransfer>) => fields as ListedTransfer;

// Upper and lower case make no difference, a blank search counts as none, and search and filter
// must both match. 'SENT' also finds transfer 4, since "Presents" contains it.
test.each<[string, ActivityFilter, string]>([
  ['', {}, '1,2,3,4'],
  ['SENT', {}, '1,2,4'],
  ['', { status: 'Needs_Confirmation' }, '1'],
  ['', { status: 'Unconfirmed', type: 'Sent Transfer' }, '2'],
  ['', { asset: 'VLTRN' }, '3'],
  ['sent', { asset: 'VLTRN' }, ''],
  [' ', { type: 'Received Transfer' }, '3'],
])('a search for "%s" with %j leaves %s', (search, filter, ids) => {
  const transfers = [
    { id: '1', transfer_type: 'sent transfer', external_status: 'needs_confirmation' },
    { id: '2', transfer_type: 'sent transfer', external_status: 'unconfirmed' },
    { id: '3', transfer_type: 'received transfer', destination_currency: 'VLTRN' },
    { id: '4', to_description: 'Presents' },
  ].map(transfer);
  const left = filterActivity(transfers, search, filter);
  expect(left.map(({ id }) => id).join()).toBe(ids);
});

test('the volume of USDT is summed by month, and months are counted from their first day', () => {
  const rows = [
    ['2026-05-31', 'USDT', 1],
    ['2026-05-01', 'USDT', 2],
    ['2026-02-15', 'USDT', 4],
    ['2026-02-15', 'VLTRN', 8],
    ['2026-01-31', 'USDT', 16],
    ['2026-04-10', 'USDT', NaN],
    ['soon', 'USDT', 32],
  ] as const;
  const transfers = rows.map(([day, destination_currency, destination_amount]) =>
    transfer({ created_at: `${day}T12:00:00Z`, destination_currency, destination_amount }),
  );
  const volumeOn = (now: Date) =>
    monthlyVolume(transfers, now).map(({ label, value }) => `${label} ${value}`);
  // May adds 1 and 2. The VLTRN row, the unreadable date and January, which lies before the four
  // months, are left out, and NaN adds nothing to April. Going back from the 31st without moving
  // to the first day would skip April, which has only 30 days.
  expect(volumeOn(new Date(2026, 4, 31))).toEqual(['Feb/26 4', 'Mar/26 0', 'Apr/26 0', 'May/26 3']);
  expect(volumeOn(new Date(2026, 1, 28))).toEqual(['Nov/25 0', 'Dec/25 0', 'Jan/26 16', 'Feb/26 4']);
});

// The step grows with the value: 60 is reached in steps of 20 and 1000 in steps of 250, but
// 1000.01 no longer fits under 1,000.00 and moves to steps of 500.
test.each([
  [0, '0.00'],
  [0.02, '0.00 0.01 0.02'],
  [60, '0.00 20.00 40.00 60.00'],
  [138.25, '0.00 50.00 100.00 150.00'],
  [1000, '0.00 250.00 500.00 750.00 1,000.00'],
  [1000.01, '0.00 500.00 1,000.00 1,500.00'],
])('a chart up to %s has round steps, and holds its highest point', (value, labels) => {
  const { dots, lines, bottom } = chartLayout(
    [
      { label: 'May', value: 0 },
      { label: 'Jun', value },
    ],
    300,
    220,
  );
  expect(lines.map(({ label }) => label).join(' ')).toBe(labels);
  expect(dots[0]!.y).toBe(bottom);
  // y grows downwards, so a dot at or below the top line has an equal or greater y.
  expect(dots[1]!.y).toBeGreaterThanOrEqual(lines.at(-1)!.y);
});

// A shortened address is replaced by the full one where there is one, cut to its first six and
// last four characters. Without it the short form stays, and a blank text becomes N/A.
test.each([
  [{ to_description: ' Grace ' }, 'Grace'],
  [{ to_description: '0x8b...', blockchain_address: ' 0x8ba1f109BA72 ' }, '0x8ba1...BA72'],
  [{ to_description: ' 0x8b... ' }, '0x8b...'],
  [{ to_description: ' ' }, 'N/A'],
])('%j went to %s', (fields, told) => {
  expect(counterparty(transfer(fields))).toBe(told);
});

test('a status that nobody knows, or none, is told as well', () => {
  const texts = ['unconfirmed', 'needs_confirmation', 'on hold', undefined].map(
    (status) => statusLook(status).text,
  );
  // 'unconfirmed' has a wording of its own. The next two show their own name with a capital first
  // letter, the underscore included, and a missing status reads Unknown.
  expect(texts).toEqual(['Expired', 'Needs_confirmation', 'On hold', 'Unknown']);
});
