/*
 * Checks the pure arithmetic behind the exchange rate chart, from cutting and sorting bars to the
 * texts of its time axis. The `bar` helper builds flat candles, so a case spells out only the
 * prices or times that matter to it. Expected paths and places are exact results for small boxes,
 * and empty, flat or single-bar input is covered next to the ordinary cases.
 */
import type { FxBar } from '../data/fxRepository';
import {
  axisIndexes,
  barIndexAt,
  barsInRange,
  chartPaths,
  chartScale,
  convertFx,
  formatRate,
  fxAxisLabel,
  fxPointLabel,
  fxStats,
  type FxRangeKey,
} from './fxChart';

const bar = (close: number, fields: Partial<FxBar> = {}): FxBar => ({
  time: 0,
  open: close,
  high: close,
  low: close,
  close,
  ...fields,
});

// With now at 1000 and a range of 900 the cutoff is 100, which is still inside; 99 is dropped.
test('a range holds what is no older, in order', () => {
  const bars = [300, 99, 100, 200].map((time) => bar(1, { time }));
  expect(barsInRange(bars, 900, 1000).map(({ time }) => time)).toEqual([100, 200, 300]);
});

// A first bar with an open of 0 is measured from its close, so 2 to 3 is 50 percent. When that is
// 0 too, the percent is 0 instead of a division by zero.
test.each([
  [[bar(2, { open: 1.6, high: 9 }), bar(1.2, { low: 1 })], { current: 1.2, percent: -25, high: 9, low: 1 }],
  [[bar(2, { open: 0 }), bar(3)], { change: 1, percent: 50 }],
  [[bar(0)], { change: 0, percent: 0 }],
])('what %j comes to', (bars, stats) => {
  const seen = fxStats(bars)!;
  expect({ ...seen, percent: Math.round(seen.percent * 1e9) / 1e9 }).toMatchObject(stats);
});

test('amounts are converted both ways, and rates are written the more exactly the smaller they are', () => {
  expect([convertFx(10, 1500, true), convertFx(10, 1500, false), convertFx(10, undefined, true)]).toEqual([
    15_000,
    10 / 1500,
    0,
  ]);
  expect([1550, 1.5, 0.00123456, 999.99999, 0].map(formatRate)).toEqual([
    '1,550.00',
    '1.50',
    '0.001235',
    '1,000.00',
    '0.00',
  ]);
});

// A height of 20 keeps 8 percent, or 1.6, free at both ends, so the lowest rate lies at 18.4 and
// the highest at 1.6.
test('the line runs from edge to edge, and a flat one lies at the bottom', () => {
  const line = 'M0.0,18.4 L300.0,1.6';
  expect(chartPaths([bar(1), bar(2)], 300, 20)).toEqual({ line, area: `${line} L300,20 L0,20 Z` });
  expect([chartPaths([bar(1)], 300, 20), chartPaths([bar(1), bar(2)], 0, 20)]).toEqual([
    undefined,
    undefined,
  ]);
  for (const rate of [1.1, 0]) expect(chartScale([bar(rate), bar(rate)], 300, 100).y(rate)).toBeCloseTo(92);
});

// Five bars over 80 have indexes 0 to 4: 0.375 of the width is 1.5, which rounds to 2.
test('a touch finds the nearest bar, also from outside', () => {
  const places = [0.5, 0.375, -1, 3].map((part) => barIndexAt(part * 80, 80, 5));
  expect([...places, barIndexAt(40, 80, 1)]).toEqual([2, 2, 0, 4, 0]);
  expect([200, 5, 3, 0].map((count) => axisIndexes(count))).toEqual([
    [0, 66, 133, 199],
    [0, 1, 3, 4],
    [0, 1, 2],
    [],
  ]);
});

test.each<[FxRangeKey, string, string]>([
  ['1D', '14:05', 'Jan 5, 14:05'],
  ['1W', 'Sun 5', 'Jan 5, 14:05'],
  ['3M', 'Jan 5', 'Jan 5, 2025'],
  ['1Y', 'Jan 25', 'Jan 5, 2025'],
])('in the range %s a time reads %s and %s', (range, axis, point) => {
  // Built from local parts, as the labels are formatted in local time; the result holds in any
  // time zone.
  const time = new Date(2025, 0, 5, 14, 5).getTime();
  expect([fxAxisLabel(time, range), fxPointLabel(time, range)]).toEqual([axis, point]);
});
