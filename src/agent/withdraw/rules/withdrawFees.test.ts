/*
 * Checks the fee that a rule takes, the text for its rate, and the most that can go out as cash
 * when the fee comes on top.
 */
import { cashMaxUsd, feeAmount, formatFeeRate } from './withdrawFees';

const percent = (rate: number) => ({ unit: 'percent', rate }) as const;
const flat = (value: number) => ({ unit: 'flat', value }) as const;

// Without a rule the fee is 0, yet cash still keeps room for 0.3%: 100 / 1.003 is about 99.70.
test.each([
  [undefined, 100, 0, undefined, 99.70089730807578],
  [flat(1), 100, 1, '$1.00', 99],
  [flat(1), 0, 0, '$1.00', 0],
  [flat(150), 100, 150, '$150.00', 0],
  [percent(0.003), 100, 0.3, '0.3%', 99.70089730807578],
  [percent(0.0125), 0, 0, '1.25%', 0],
  [percent(0.01), 100, 1, '1%', 99.00990099009901],
])('the rule %j takes of %p dollars %p, reads %p, and leaves %p for cash', (rule, usd, fee, text, most) => {
  expect(feeAmount(rule, usd)).toBeCloseTo(fee, 12);
  expect(formatFeeRate(rule)).toBe(text);
  expect(cashMaxUsd(usd, rule)).toBeCloseTo(most, 12);
});
