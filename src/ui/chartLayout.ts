import { curveMonotoneX, line } from 'd3-shape';
import { formatCurrency } from './format';

const STEPS = 4;

export interface ChartPoint {
  /** The month below the point, such as "Mar/25". */
  label: string;
  value: number;
}

export const CHART_FONT = 11;
/** The approximate width of a digit in the chart's font. */
const FIGURE = CHART_FONT * 0.58;
const EDGE = { top: 16, right: 28, bottom: 34, left: 12 };

/** Where everything lies in a chart of that size; `unit` stands before each amount. */
export const chartLayout = (points: ChartPoint[], width: number, height: number, unit = '') => {
  const most = Math.max(...points.map(({ value }) => value));
  const steps = most > 0 ? Array.from({ length: STEPS + 1 }, (_, step) => (most * step) / STEPS) : [0];
  const labels = steps.map((step) => unit + formatCurrency(step));
  const axisX = EDGE.left + Math.max(...labels.map((label) => label.length)) * FIGURE;
  const firstX = axisX + EDGE.right;
  const lastX = width - EDGE.right;
  const bottom = height - EDGE.bottom;
  const y = (value: number) => bottom - (most > 0 ? value / most : 0) * (bottom - EDGE.top);
  const dots = points.map(({ value }, place) => ({
    x: firstX + ((lastX - firstX) * place) / (points.length - 1),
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
