import { curveMonotoneX, line } from 'd3-shape';
import dayjs from 'dayjs';
import { serverTime } from '@/core/data/serverTime';
import { formatCurrency } from '@/ui/format';
import type { ListedTransfer } from '../data/TransactionRepository';

const MONTHS = 4;
const STEPS = 4;

export interface MonthlyVolume {
  /** Such as "Mar/25". */
  label: string;
  value: number;
}

/** The USDT that moved in this month and the three before it, whichever way, oldest first. */
export const monthlyVolume = (transfers: ListedTransfer[], now = new Date()): MonthlyVolume[] => {
  const start = dayjs(now).startOf('month');
  const months = Array.from({ length: MONTHS }, (_, place) => start.subtract(MONTHS - 1 - place, 'month'));
  const volume = months.map((month) => ({ label: month.format('MMM/YY'), value: 0 }));
  for (const { destination_currency, destination_amount, created_at } of transfers) {
    const time = destination_currency === 'USDT' ? serverTime(created_at) : undefined;
    if (!time) continue;
    const ago = (start.year() - time.getFullYear()) * 12 + start.month() - time.getMonth();
    const month = volume[MONTHS - 1 - ago];
    if (month) month.value += destination_amount || 0;
  }
  return volume;
};

export const CHART_FONT = 11;
/** How wide a figure of the chart's font is, more or less. */
const FIGURE = CHART_FONT * 0.58;
const EDGE = { top: 16, right: 28, bottom: 34, left: 12 };

/** Where everything lies in a chart of that size. */
export const chartLayout = (volume: MonthlyVolume[], width: number, height: number) => {
  const most = Math.max(...volume.map(({ value }) => value));
  const steps = most > 0 ? Array.from({ length: STEPS + 1 }, (_, step) => (most * step) / STEPS) : [0];
  const labels = steps.map(formatCurrency);
  const axisX = EDGE.left + Math.max(...labels.map((label) => label.length)) * FIGURE;
  const firstX = axisX + EDGE.right;
  const lastX = width - EDGE.right;
  const bottom = height - EDGE.bottom;
  const y = (value: number) => bottom - (most > 0 ? value / most : 0) * (bottom - EDGE.top);
  const dots = volume.map(({ value }, place) => ({
    x: firstX + ((lastX - firstX) * place) / (volume.length - 1),
    y: y(value),
  }));
  const curve = line<{ x: number; y: number }>(
    (dot) => dot.x,
    (dot) => dot.y,
  ).curve(curveMonotoneX);
  return {
    axisX,
    bottom,
    lines: steps.map((value, step) => ({ label: labels[step]!, y: y(value) })),
    dots,
    path: curve(dots) ?? '',
  };
};
