/*
 * Tables of raw server values and what the readers make of them, with undefined for what cannot be
 * read.
 */
import { amount, time } from './read';

// A number running on into more digits or separators is refused whole; 400 nines become Infinity,
// which is over the limit.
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

// 1,777,630,830 is below 1e11 and counts as seconds; the 13-digit text counts as milliseconds.
test.each([
  ['2026-05-01 10:20:30 +0200', '2026-05-01T08:20:30.000Z'],
  ['2026-05-01T10:20', '2026-05-01T10:20:00.000Z'],
  ['2026-05-01', '2026-05-01'],
  [1_777_630_830, '2026-05-01T10:20:30.000Z'],
  ['1777630830000', '2026-05-01T10:20:30.000Z'],
  [0, undefined],
  ['soon', 'soon'],
])('%p is the time %p', (value, expected) => expect(time(value)).toBe(expected));
