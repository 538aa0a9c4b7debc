/*
 * Pins the exact texts of the format helpers, including what they make of input that is no proper
 * number, date or word.
 */
import {
  capitalizeWords,
  formatAmount,
  formatCurrency,
  formatDate,
  getFirstWord,
  greetUser,
  roundedDown,
  transformCardType,
} from './format';

// Strings go through parseFloat, which stops at the first sign it can't read: "1,234.50" ends at
// the comma and gives 1.00. The number 1.005 is stored slightly below its value, hence 1.00.
test.each([
  [1234567.891, '1,234,567.89'],
  ['1234.5', '1,234.50'],
  [-1234.5, '-1,234.50'],
  [0, '0.00'],
  [999.999, '1,000.00'],
  [1.005, '1.00'],
  ['', '0.00'],
  ['abc', '0.00'],
  ['$12', '0.00'],
  [undefined, '0.00'],
  [true, '0.00'],
  ['12abc', '12.00'],
  ['1.2.3', '1.20'],
  ['1,234.50', '1.00'],
  [Infinity, 'Infinity'],
  ['Infinity', 'Infinity'],
  [1e21, '1e+21'],
])('formatCurrency(%p) is %s', (value, text) => expect(formatCurrency(value)).toBe(text));

test('a balance is never rounded up', () => {
  // 0.29 guards against cutting by way of binary arithmetic, where 0.29 * 100 falls just short of
  // 29 and would give 0.28.
  expect([12.3456, 0.29, 5, NaN].map((balance) => roundedDown(balance))).toEqual([
    '12.34',
    '0.29',
    '5.00',
    '0.00',
  ]);
});

test.each([
  ['1234567', '1,234,567'],
  ['1234.5678', '1,234.5678'],
  ['1.2.3', '1.2'],
  ['.5', '.5'],
  ['5.', '5'],
  ['-5', '5'],
  ['abc', ''],
  ['1,234', '1,234'],
  [undefined, ''],
])('formatAmount(%p) is %s', (value, text) => expect(formatAmount(value)).toBe(text));

test.each([
  [11, 59, 'Good Morning!'],
  [12, 0, 'Good Afternoon!'],
  [17, 59, 'Good Afternoon!'],
  [18, 0, 'Good Evening!'],
])('at %d:%d the greeting is %s', (hour, minute, text) => {
  // Months count from zero, so 2 is March; the time is local, as the greeting reads it.
  jest.useFakeTimers({ now: new Date(2024, 2, 5, hour, minute) });
  expect(greetUser()).toBe(text);
  jest.useRealTimers();
});

test('words', () => {
  expect(['sent transfer', 'crypto-withdrawal', "it's", undefined].map(capitalizeWords)).toEqual([
    'Sent Transfer',
    'Crypto-Withdrawal',
    "It'S",
    undefined,
  ]);
  expect(['sent transfer', ' x', 'whole', null].map(getFirstWord)).toEqual(['sent', '', 'whole', '']);
  expect(transformCardType('Virtual  Debit Card')).toBe('virtual_debit_card');
});

test('dates', () => {
  // Some runtimes put a narrow no-break space before "PM"; any white space becomes a plain one.
  const shown = formatDate(new Date(2024, 2, 5, 15, 7).getTime()).replace(/\s/g, ' ');
  expect(shown).toBe('Mar 5, 2024, 03:07 PM');
  expect(formatDate('soon')).toBe('Invalid Date');
});
