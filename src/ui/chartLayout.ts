import { curveMonotoneX, line } from 'd3-shape';
import { formatCurrency } from './format';

const MOST_STEPS = 4;
const ROUND = [1, 2, 2.5, 5, 10];

/** The amounts at the side of a chart: from nothing in even, round steps up to at least `most`. */
const scaleUpTo = (most: number): number[] => {
  if (!(most > 0)) return [0];
  const least = most / MOST_STEPS;
  const unit = 10 ** Math.floor(Math.log10(least));
  // A hundredth is the smallest amount that can be written; the tolerance forgives what dividing leaves over.
  const step = Math.max(0.01, unit * ROUND.find((each) => each * unit * 1.000001 >= least)!);
  return Array.from({ length: Math.ceil(most / step / 1.000001) + 1 }, (_, place) => place * step);
};

export interface ChartPoint {
  /** The month below the point, such as "Mar/25". */
  label: string;
  value: number;
}

export const CHART_FONT = 11;
/** The approximate width of a digit in the chart's font. */
const FIGURE = CHART_FONT * 0.58;
const EDGE = { top: 20, right: 28, bottom: 34, left: 12 };

/** Where everything lies in a chart of that size; `unit` stands before each amount. */
export const chartLayout = (points: ChartPoint[], width: number, height: number, unit = '') => {
  const steps = scaleUpTo(Math.max(...points.map(({ value }) => value)));
  const top = steps.at(-1)!;
  const labels = steps.map((step) => unit + formatCurrency(step));
  const axisX = EDGE.left + Math.max(...labels.map((label) => label.length)) * FIGURE;
  const firstX = axisX + EDGE.right;
  const lastX = width - EDGE.right;
  const bottom = height - EDGE.bottom;
  const y = (value: number) => bottom - (top > 0 ? value / top : 0) * (bottom - EDGE.top);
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
