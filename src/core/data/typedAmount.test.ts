/*
 * Checks which amount comes out when the text of a field changes from one to another, from a
 * single comma to a pasted sum.
 */
import { typedAmount } from './typedAmount';

test.each([
  ['12a', '12', '12'],
  ['1.2.', '1.2', undefined],
  ['12,', '12', '12.'],
  ['12,5', '12', '12.5'],
  ['12,50 €', '', '12.50'],
  ['1,234.50', '', '1234.50'],
  ['1,234', '', '1234'],
  ['12.5,', '12.5', '12.5'],
  ['12,,', '12,', '12.'],
  ['０,５', '', '0.5'],
  ['', '1', ''],
])('%s typed after %s is %s', (text, shown, amount) => expect(typedAmount(text, shown)).toBe(amount));
