/*
 * Checks how currency codes, typed amounts and rounding work together when money is shown or put
 * in a field. Shown amounts are rounded, while those for a field are cut.
 */
import { parseAmount } from '@/agent/core/rules/numbers';
import {
  currencyDecimals,
  floorToCurrency,
  formatAmount,
  formatStoreMoney,
  moneyOrDash,
  toFiatCode,
} from './storeMoney';

// A final q is dropped from codes of four letters, after trimming and in either case. An empty
// code counts as USD.
test.each([
  [' ngnq ', 'NGN', 2],
  ['USDq', 'USD', 2],
  ['USDC', 'USDC', 2],
  ['', 'USD', 2],
  [undefined, 'USD', 2],
  ['IDRq', 'IDR', 0],
  ['kwdq', 'KWD', 3],
])('%j is %s with %i decimals', (currency, code, decimals) => {
  expect(toFiatCode(currency)).toBe(code);
  expect(currencyDecimals(currency)).toBe(decimals);
});

test.each([
  ['1,234.5', 1234.5],
  [0, 0],
  ['', undefined],
  [null, undefined],
  ['12 apples', undefined],
  [Infinity, undefined],
])('%j is read as %j', (value, amount) => expect(parseAmount(value)).toBe(amount));

// The number 1.005 is stored slightly below its decimal value, so rounding must start from its
// decimal digits to reach 1.01.
test.each([
  [1234.5, 'JPY', '1,235'],
  [2.5, 'JPY', '3'],
  [1.125, 'USDq', '1.13'],
  [1.005, 'USDq', '1.01'],
  ['1.5', 'KWD', '1.500'],
  [5, 'USDq', '5.00'],
  ['none', 'USDq', undefined],
])('%j %s is written %j', (value, currency, text) => expect(formatAmount(value, currency)).toBe(text));

test('money keeps the spelling of its currency', () => {
  expect(formatStoreMoney('1234.5', ' USDq ')).toBe('1,234.50 USDq');
  expect(formatStoreMoney(5, '')).toBe('5.00');
  expect(moneyOrDash(undefined, 'USDq')).toBe('—');
});

// Cutting must also use decimal digits: 1.15 * 100 is 114.99999999999999 in JavaScript, which
// would cut to 1.14.
test.each([
  [12.349, 'USDq', '12.34'],
  [1.15, 'USDq', '1.15'],
  [1.1499999999999999, 'USDq', '1.15'],
  [1.005, 'USDq', '1'],
  ['100', 'USDq', '100'],
  [0.001, 'USDq', '0'],
  [1200.9, 'JPY', '1200'],
  [0, 'USDq', ''],
  ['x', 'USDq', ''],
])('the most of %j %s is %j', (value, currency, text) => expect(floorToCurrency(value, currency)).toBe(text));
