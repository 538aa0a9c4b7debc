/*
 * Pins how dollar sums round to whole cents: binary noise adds no cent, zero stays unsigned.
 */
import { ceil2, floor2, fmt2 } from './cents';

test.each([
  [ceil2, 0.1 + 0.2, 0.3],
  [ceil2, 0.301, 0.31],
  [floor2, 0.29, 0.29],
  [floor2, 0.299, 0.29],
  [fmt2, 1234.5, '1,234.50'],
  [fmt2, ceil2(0), '0.00'],
  [fmt2, -0.001, '0.00'],
])('%p of %p is %p', (round, value, result) => expect(round(value)).toBe(result));
