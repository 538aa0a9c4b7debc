/*
 * Pins down the arithmetic of broker prices: the market rate for a side, the way from margin to
 * price and back, the fee, and the reading of a margin as it is typed or stepped.
 */
import {
  baseRate,
  calcfixedPrice,
  calculateBrokerRate,
  calculateFee,
  marginOf,
  readMargin,
  steppedMargin,
  typedMargin,
} from './brokerRate';

// The third column is the rate as held, text or number; the fourth is the number to reckon with. A
// held 0 is passed over for the 1500 in rateToUsd.
test.each([
  ['buy', { buyRate: '1550.5', sellRate: 1600, rateToUsd: 1500 }, '1550.5', 1550.5],
  ['sell', { buyRate: '1550.5', sellRate: 1600, rateToUsd: 1500 }, 1600, 1600],
  ['sell', { buyRate: 1600, rateToUsd: '1500' }, '1500', 1500],
  ['buy', { buyRate: 0, rateToUsd: 1500 }, 0, 1500],
  ['buy', {}, undefined, 0],
] as const)('the market rate of a %s offer with %j', (side, currency, held, base) => {
  expect(calcfixedPrice(side, currency)).toBe(held);
  expect(baseRate(side, currency)).toBe(base);
});

// 1550.5 plus 5.01% is 1628.18005, rounded to two places. A base of 0 allows no margin.
test('a price and its margin lead to each other', () => {
  expect(calculateBrokerRate(1550.5, 5.01)).toBe(1628.18);
  expect(marginOf(1627.5, 1550)).toBe(5);
  expect(marginOf(1500, 1550)).toBe(-3.23);
  expect(marginOf(1627.5, 0)).toBeUndefined();
});

test('only who sells pays a fee', () => {
  expect(calculateFee(100, 'sell')).toBeCloseTo(1.99);
  expect(calculateFee(100, 'buy')).toBe(0);
});

// A comma is a decimal sign here, so 1,250 is one and a quarter.
test.each([
  ['7,5', '7.5'],
  ['1،5', '1.5'],
  ['1,250', '1.250'],
  ['7.5.', '7.5'],
  ['-0.05', '-0.05'],
  ['5-%', '5'],
])('%s is typed as the margin %s', (text, margin) => {
  expect(typedMargin(text)).toBe(margin);
});

// Stepping treats an empty text as zero. Reading yields undefined for a lone dot, and for 320
// nines, which overflow to Infinity.
test('the margin steps through zero', () => {
  expect(steppedMargin('5.00', 0.01)).toBe(5.01);
  expect(steppedMargin('0.00', -0.01)).toBe(-0.01);
  expect(steppedMargin('', -0.01)).toBe(-0.01);
  expect(['7.456', '7.', '.', '9'.repeat(320)].map(readMargin)).toEqual([7.456, 7, undefined, undefined]);
});
