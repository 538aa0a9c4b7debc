import { Fragment } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import Svg, { Circle, Line, Path, Text as Label } from 'react-native-svg';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import type { ListedTransfer } from '../../data/TransactionRepository';
import { CHART_FONT, chartLayout, monthlyVolume } from '../../rules/volumeChart';

const HEIGHT = 220;
const SIDES = 64;
const WHITE = { fill: 'white', fontFamily: 'Roboto', fontSize: CHART_FONT } as const;

/** How much USDT moved in the last months. */
export const VolumeChart = ({ transfers }: { transfers: ListedTransfer[] }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const width = useWindowDimensions().width - SIDES;
  const volume = monthlyVolume(transfers);
  const { axisX, bottom, lines, dots, path } = chartLayout(volume, width, HEIGHT);
  const told = volume.map(({ label, value }) => `${label} ${value.toFixed(2)}`).join(', ');
  return (
    <View style={styles.block}>
      <Text role="heading" aria-level={2} style={[styles.title, { width }]}>
        Transaction Volume (USDT)
      </Text>
      <View role="img" aria-label={told} style={[styles.chart, { width, height: HEIGHT }]}>
        <Svg width={width} height={HEIGHT}>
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
            <Fragment key={volume[place]!.label}>
              <Circle cx={x} cy={y} r={6} fill={colors.primary} stroke="white" strokeWidth={2} />
              <Label {...WHITE} x={x} y={bottom + 24} textAnchor="middle">
                {volume[place]!.label}
              </Label>
            </Fragment>
          ))}
        </Svg>
      </View>
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  block: {
    alignItems: 'center',
    marginBottom: spacing.md,
    paddingVertical: 16,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.xl,
  },
  title: {
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  chart: { borderRadius: borderRadius.lg, backgroundColor: colors.primary },
}));
