import { formatSpendable } from './formats';
import {
  cleanAmount,
  fmtAmount,
  formatMoney,
  formatSwapAmount,
  formatSwapBalance,
  formatToken,
  formatUsdAmount,
  groupAmountInput,
  sanitizeAmountInput,
} from './money';

test.each([
  [1234.5, '1,234.5'],
  [0.1234567, '0.123457'],
  [0, '0'],
  [-1234.5, '-1,234.5'],
  ['1,234.567', '1,234.57'],
  ['abc', '0'],
  [undefined, '0'],
])('formatMoney(%p) is %s', (value, text) => expect(formatMoney(value)).toBe(text));

test('other shapes of money', () => {
  expect(formatUsdAmount(1234.5)).toBe('$1,234.50');
  expect([1234.5678, 12.3, 0.123456].map(formatSwapAmount)).toEqual(['1,234.57', '12.30', '0.1235']);
  expect(formatToken(1.5, 'USDq')).toBe('1.5 USDq');
  expect(['1234567.89', '1234.', ''].map(groupAmountInput)).toEqual(['1,234,567.89', '1,234.', '']);
});

test.each([
  ['1,234.567', 2, '1234.56'],
  ['00012', 2, '12'],
  ['000', 2, '0'],
  ['.5', 2, '0.5'],
  ['.', 2, '0.'],
  ['1.2.3', 2, '1.23'],
  ['abc', 2, ''],
  ['0.', 2, '0.'],
  ['12345678901234567890', 2, '123456789012345'],
  ['12.5', 0, '12.'],
])('%s typed with %d decimals is %s', (text, decimals, result) =>
  expect(sanitizeAmountInput(text, decimals)).toBe(result),
);

test.each([
  ['1,234,', '1234', '1234.'],
  ['12,5', '12', '12.5'],
  ['1,2345', '1234', '12345'],
  ['1,234', '', '1234'],
  ['1,23', '', '1.23'],
  ['12,5', '12346', '125'],
  ['１２，５', '12', '12.5'],
  ['1,234.5', '1234.', '1234.5'],
])('%s after %s is %s', (text, previous, result) => expect(cleanAmount(text, previous)).toBe(result));

test.each([
  [0.1234567, '0.123457'],
  [12.34567, '12.3457'],
  [1234.567, '1,234.57'],
  [1.5, '1.5'],
  [-0.5, '-0.5'],
  [999.99999, '1,000'],
  ['1,234.56789', '1,234.5679'],
])('fmtAmount(%p) is %s', (value, text) => expect(fmtAmount(value)).toBe(text));

test.each([
  [273.9256, '273.925', '273.9256'],
  [1000.99996, '1,000.999', '1,000.99'],
  [0.29, '0.29', '0.29'],
  [10.00069, '10', '10.0006'],
])('of a balance of %p there are %s to send and %s to swap', (balance, toSend, toSwap) =>
  expect([formatSpendable(balance), formatSwapBalance(balance)]).toEqual([toSend, toSwap]),
);
