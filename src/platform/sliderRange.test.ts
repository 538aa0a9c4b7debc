/*
 * Compares all that a slider draws for ordinary, empty and very long ranges, and for values
 * outside them.
 */
import { sliderRange } from './sliderRange';

// In the last row 1e9 - 50 over 10,000 places gives just under 100,000, rounded up to that power
// of ten.
test.each([
  [{ value: 30 }, { hasRoom: true, start: 0, end: 100, place: 30, step: 1 }],
  [
    { value: 40, minimum: 50, maximum: 120.5 },
    { hasRoom: true, start: 50, end: 120.5, place: 50, step: 1 },
  ],
  [
    { value: 500, minimum: 50, maximum: 120.5 },
    { hasRoom: true, start: 50, end: 120.5, place: 120.5, step: 1 },
  ],
  [
    { value: 40, minimum: 50, maximum: 50 },
    { hasRoom: false, start: 50, end: 51, place: 50, step: 1 },
  ],
  [
    { value: 50, minimum: 50, maximum: 1e9 },
    { hasRoom: true, start: 50, end: 1e9, place: 50, step: 100_000 },
  ],
])('%j can be drawn', (range, drawn) => expect(sliderRange(range)).toEqual(drawn));
