import type { FxBar } from '@/agent/withdraw/data/fxRepository';
import { rateRows } from './tokens';
import { unitsPerDollar } from './wallet';

const MINUTE_MS = 60_000;
const DAY_MS = 24 * 60 * MINUTE_MS;

const INTERVALS: Record<string, number | undefined> = {
  '15m': 15 * MINUTE_MS,
  '1h': 60 * MINUTE_MS,
  '4h': 240 * MINUTE_MS,
  '1d': DAY_MS,
};

/** Currencies whose rates have been collected only for a short time. */
const AGES_MS: Record<string, number | undefined> = { ZMW: 50 * MINUTE_MS };

export const chartedCurrencies = [
  ...rateRows.map(({ currency }) => currency),
  'JPY',
  'MXN',
  'BRL',
  'ZMW',
].sort();

/** Waves of some months, days and hours, which meet at the rate of today. */
const WAVES = [
  { size: 0.03, days: 190 },
  { size: 0.008, days: 17 },
  { size: 0.003, days: 2.3 },
  { size: 0.0008, days: 0.21 },
];

const rateBefore = (currency: string, ms: number) => {
  const pace = 1 + (currency.charCodeAt(0) % 7) / 10;
  const turn = currency.charCodeAt(1) % 2 ? 1 : -1;
  const swing = WAVES.reduce(
    (sum, { size, days }) => sum + size * Math.sin((2 * Math.PI * pace * ms) / DAY_MS / days),
    0,
  );
  return unitsPerDollar(currency) * (1 + turn * swing);
};

const round = (rate: number) => Number(rate.toPrecision(8));

/** The bars of a currency up to now, oldest first; nothing for an interval that is not collected. */
export const fxHistory = (
  currency: string,
  interval: string,
  limit: number,
  spread = 0,
): FxBar[] | undefined => {
  const ms = INTERVALS[interval];
  if (!ms) return undefined;
  const now = Date.now();
  const count = Math.min(limit, Math.ceil((AGES_MS[currency] ?? Infinity) / ms));
  return Array.from({ length: count }, (_, place) => {
    const age = (count - place) * ms;
    const rates = [1, 0.75, 0.5, 0.25, 0].map((part) =>
      round(rateBefore(currency, age - ms + part * ms) * (1 + spread)),
    );
    return {
      time: now - age,
      open: rates[0]!,
      high: Math.max(...rates),
      low: Math.min(...rates),
      close: rates.at(-1)!,
    };
  });
};
