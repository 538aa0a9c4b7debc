import dayjs from 'dayjs';
import { formatDecimals } from '@/agent/core/rules/numbers';
import { serverNow } from '@/core/data/serverTime';
import type { FxBar } from '../data/fxRepository';

const DAY_MS = 86_400_000;

/**
 * The ranges of the chart. `limit` asks for a little more than a range holds; bars that are too old are cut
 * off.
 */
export const FX_RANGES = [
  { key: '1D', ms: DAY_MS, interval: '15m', limit: 120 },
  { key: '1W', ms: 7 * DAY_MS, interval: '1h', limit: 200 },
  { key: '1M', ms: 30 * DAY_MS, interval: '4h', limit: 200 },
  { key: '3M', ms: 90 * DAY_MS, interval: '1d', limit: 100 },
  { key: '1Y', ms: 365 * DAY_MS, interval: '1d', limit: 370 },
] as const;

export type FxRangeKey = (typeof FX_RANGES)[number]['key'];

export const barsInRange = (bars: FxBar[], ms: number, now = serverNow()): FxBar[] =>
  bars.filter(({ time }) => time >= now - ms).sort((a, b) => a.time - b.time);

export interface FxStats {
  current: number;
  change: number;
  percent: number;
  high: number;
  low: number;
}

export const fxStats = (bars: FxBar[]): FxStats | undefined => {
  const [first, last] = [bars[0], bars.at(-1)];
  if (!first || !last) return undefined;
  const open = first.open || first.close;
  const change = last.close - open;
  return {
    current: last.close,
    change,
    percent: open === 0 ? 0 : (change / open) * 100,
    high: Math.max(...bars.map(({ high }) => high)),
    low: Math.min(...bars.map(({ low }) => low)),
  };
};

/** Converts an amount of dollars into a currency, or the other way round. */
export const convertFx = (amount: number, rate: number | undefined, isFromUsd: boolean): number => {
  if (!rate) return 0;
  return isFromUsd ? amount * rate : amount / rate;
};

export const formatRate = (value: number): string => {
  const size = Math.abs(value);
  if (size >= 1000) return formatDecimals(value, 2);
  return formatDecimals(value, 2, size >= 1 ? 4 : 6);
};

/** The part of the height that stays free above and below the line. */
const MARGIN = 0.08;

/** The functions that place a bar and a rate in a box whose top left corner is 0,0. */
export const chartScale = (bars: FxBar[], width: number, height: number) => {
  const rates = bars.map(({ close }) => close);
  const [least, most] = [Math.min(...rates), Math.max(...rates)];
  const span = most - least || Math.abs(most) * 0.001 || 1;
  const margin = height * MARGIN;
  return {
    x: (index: number) => (bars.length > 1 ? (index / (bars.length - 1)) * width : 0),
    y: (rate: number) => margin + (1 - (rate - least) / span) * (height - 2 * margin),
  };
};

/** The line of the rates, and the area below it; a line needs two points. */
export const chartPaths = (bars: FxBar[], width: number, height: number) => {
  if (bars.length < 2 || !(width > 0) || !(height > 0)) return undefined;
  const { x, y } = chartScale(bars, width, height);
  const points = bars.map(({ close }, index) => `${x(index).toFixed(1)},${y(close).toFixed(1)}`);
  const line = `M${points.join(' L')}`;
  return { line, area: `${line} L${width},${height} L0,${height} Z` };
};

export const barIndexAt = (x: number, width: number, count: number): number =>
  count < 2 || !(width > 0) ? 0 : Math.min(count - 1, Math.max(0, Math.round((x / width) * (count - 1))));

/** The places of the bars whose times stand below the chart, evenly spread. */
export const axisIndexes = (count: number, most = 4): number[] => {
  if (count <= most) return Array.from({ length: Math.max(0, count) }, (_, index) => index);
  return Array.from({ length: most }, (_, place) => Math.round((place * (count - 1)) / (most - 1)));
};

const AXIS_PATTERNS: Partial<Record<FxRangeKey, string>> = { '1D': 'HH:mm', '1W': 'ddd D', '1Y': 'MMM YY' };

export const fxAxisLabel = (time: number, range: FxRangeKey): string =>
  dayjs(time).format(AXIS_PATTERNS[range] ?? 'MMM D');

export const fxPointLabel = (time: number, range: FxRangeKey): string =>
  dayjs(time).format(range === '1D' || range === '1W' ? 'MMM D, HH:mm' : 'MMM D, YYYY');
