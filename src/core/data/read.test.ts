import { amount } from './read';

test.each([
  ['1250.10', '1250.10'],
  [' +1,234,567.5 USDq', '1234567.5'],
  ['-.5', '-.5'],
  ['2.5e3', '2.5e3'],
  [7, 7],
  ['12,50', undefined],
  ['1,234,56', undefined],
  ['1.234,56', undefined],
  ['12 500', undefined],
  ['1.2.3', undefined],
  ['x', undefined],
  [1e308, undefined],
  ['9'.repeat(400), undefined],
  [{ value: 5 }, undefined],
])('%p is the amount %p', (value, expected) => expect(amount(value)).toBe(expected));
