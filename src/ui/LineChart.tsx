/*
 * Draws points as a curve on a coloured panel. `chartLayout` turns the points and the size into
 * coordinates, and the component paints them in order: lines with their amounts, the curve, then
 * the dots with their labels. Later SVG elements cover earlier ones, so the filled dots hide the
 * curve beneath them.
 */
import { Fragment } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Line, Path, Text as Label } from 'react-native-svg';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { CHART_FONT, chartLayout, type ChartPoint } from './chartLayout';

export const CHART_HEIGHT = 220;
const WHITE = { fill: 'white', fontFamily: 'Roboto', fontSize: CHART_FONT } as const;

interface LineChartProps {
  points: ChartPoint[];
  width: number;
  /** The text before the amounts at the side. */
  unit?: string;
}

/** Sums over time, as a curve from nothing up; a screen reader hears each of them. */
export const LineChart = ({ points, width, unit }: LineChartProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // `dots` must match `points` in order and number, because each dot finds its label by its index.
  // Labels serve as keys too, so two points with the same label would clash.
  const { axisX, bottom, lines, dots, path } = chartLayout(points, width, CHART_HEIGHT, unit);
  // Points of 5 for "Jan" and 7.5 for "Feb" give "Jan 5.00, Feb 7.50", without the `unit`.
  const told = points.map(({ label, value }) => `${label} ${value.toFixed(2)}`).join(', ');
  return (
    <View role="img" aria-label={told} style={[styles.chart, { width, height: CHART_HEIGHT }]}>
      <Svg width={width} height={CHART_HEIGHT}>
        {lines.map(({ label, y }) => (
          <Fragment key={label}>
            <Line x1={axisX + 8} x2={width - 12} y1={y} y2={y} stroke="white" strokeOpacity={0.25} />
            <Label {...WHITE} x={axisX} y={y + CHART_FONT / 3} textAnchor="end">
              {label}
            </Label>
          </Fragment>
        ))}
        <Path d={path} fill="none" stroke="white" strokeWidth={3} />
        {dots.map(({ x, y }, place) => (
          <Fragment key={points[place]!.label}>
            <Circle cx={x} cy={y} r={6} fill={colors.primary} stroke="white" strokeWidth={2} />
            <Label {...WHITE} x={x} y={bottom + 24} textAnchor="middle">
              {points[place]!.label}
            </Label>
          </Fragment>
        ))}
      </Svg>
    </View>
  );
};

const createStyles = themed(({ colors, borderRadius }) => ({
  chart: { borderRadius: borderRadius.lg, backgroundColor: colors.primary },
}));
