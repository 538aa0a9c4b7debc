/*
 * Checks how store activity is written, coloured, searched and filtered, with the odd input that
 * records may hold: missing amounts, unreadable dates and mixed letter case.
 */
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { theme } from '@/core/theme/theme';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { NO_CHOICE, toggled, visibleTransfers, type ActivityChoice } from './activityFilter';
import { converted, formatActivityAmount, formatActivityDate, getStatusColor } from './activityTexts';

// The number 0 counts as no amount and gets no currency, while the text '0' is formatted with
// three decimals.
test.each([
  [0, '0.00'],
  [undefined, '0.00'],
  ['', '0.00'],
  ['soon', '0.00'],
  ['0', '0.000 USDT'],
  [12.3456, '12.346 USDT'],
  ['1250.5', '1250.500 USDT'],
])('an amount of %j reads %s', (amount, text) => {
  expect(formatActivityAmount(amount, 'USDT')).toBe(text);
});

// Day and hour are left open because they depend on the time zone of the machine, and \s also
// accepts a narrow space before AM or PM.
test.each([
  ['2026-03-04T21:15:09Z', /^Mar \d, 2026, \d\d:\d\d\s[AP]M$/],
  ['yesterday', /^yesterday$/],
  [undefined, /^N\/A$/],
])('the date %j reads like %s', (date, text) => {
  expect(formatActivityDate(date)).toMatch(text);
});

test('without a rate nothing is converted', () => {
  expect(formatActivityAmount(converted('20', 0.98), 'EUR')).toBe('19.600 EUR');
  expect(formatActivityAmount(converted('20', undefined), 'EUR')).toBe('0.00');
});

test('a status has its colour in any letter case', () => {
  // 'constructor' exists on every plain object, so a careless lookup would find a function instead
  // of falling back to the primary colour.
  const colors = ['Completed', 'EXPIRED', 'constructor', undefined].map(getStatusColor);
  const { textMuted, primary } = theme.colors;
  expect(colors).toEqual([STATUS_COLORS.success, textMuted, primary, primary]);
});

const transfers: CryptoTransfer[] = [
  { id: 'old', created_at: '2026-01-02T10:00:00Z', external_status: 'pending', source_type: 'wallet' },
  { id: 'undated', created_at: 'soon', external_status: 'completed', note: 'Two USDT books' },
  { id: 'new', created_at: '2026-03-02T10:00:00Z', external_status: 'pending', source_type: 'card' },
  { id: 'capital', created_at: '2026-02-02', external_status: 'Completed', source_currency: 'USDT' },
];

// Values within a group are alternatives, while groups and search must all match. Chips compare
// letter case exactly, so 'completed' leaves out 'capital', whose status is 'Completed'.
test.each<[string, Partial<ActivityChoice>, string]>([
  ['', {}, 'new capital old undated'],
  ['usdt', {}, 'capital undated'],
  ['', { external_status: ['pending'], source_type: ['wallet'] }, 'old'],
  ['', { external_status: ['pending', 'completed'] }, 'new old undated'],
  ['books', { external_status: ['pending'] }, ''],
])('a search for "%s" with %j leaves "%s"', (search, chosen, ids) => {
  const left = visibleTransfers(transfers, search, { ...NO_CHOICE, ...chosen });
  expect(left.map(({ id }) => id).join(' ')).toBe(ids);
});

test('a second tap on a chip takes it back', () => {
  const both = toggled(toggled(NO_CHOICE, 'source_type', 'bank'), 'source_type', 'card');
  expect(toggled(both, 'source_type', 'bank')).toEqual({ ...NO_CHOICE, source_type: ['card'] });
});
