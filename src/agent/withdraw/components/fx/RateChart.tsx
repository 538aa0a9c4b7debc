/*
 * Draws a rate's history as a line over a fading area and lets a finger, a screen reader or the
 * keyboard pick one of its bars. The box is measured first, and nothing is drawn in it while its
 * width is 0. The picked index is not stored here: `TouchArea` reports it through `onTouch`, the
 * parent hands it back as `touched`, and `Drawing` marks that bar with a dashed line and a dot.
 * `Drawing` and `TimeAxis` build their scales from the same bars, width and height, which keeps
 * the labels under the points they name.
 */
import { useRef, useState, type PropsWithChildren } from 'react';
import { Text, View, type GestureResponderEvent } from 'react-native';
import Svg, { Circle, Defs, Line, LinearGradient, Path, Stop } from 'react-native-svg';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ErrorState } from '@/ui/ErrorState';
import type { FxBar } from '../../data/fxRepository';
import {
  axisIndexes,
  barIndexAt,
  chartPaths,
  chartScale,
  formatRate,
  fxAxisLabel,
  fxPointLabel,
  type FxRangeKey,
} from '../../rules/fxChart';

const HEIGHT = panelHeight(22);
const LABEL_WIDTH = wp(16);
/**
 * The radius of the dot. Half of its outline, which is 2 wide, lies outside the radius, so the dot
 * reaches 6 from its centre.
 */
const DOT = 5;
/** What the drawing needs beyond the sides of the chart, so that the dot is whole on the first and last bar. */
const OVERHANG = DOT + 1;
/** With a screen reader or the arrow keys, about so many steps lead through the whole range. */
const STEPS = 24;

interface RateChartProps {
  bars: FxBar[];
  rangeKey: FxRangeKey;
  /** The colour of the line, which tells whether the rate has risen or fallen. */
  color: string;
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  /** The index of the bar under the finger. */
  touched?: number;
  /**
   * Receives undefined when the finger lifts, the touch is taken away or the focus leaves.
   */
  onTouch: (index: number | undefined) => void;
}

type DrawingProps = Pick<RateChartProps, 'bars' | 'color' | 'touched'> & {
  width: number;
  paths: { line: string; area: string };
};

/**
 * The drawing is wider than the chart without shifting it. For a width of 300 the picture is 312
 * wide, its view box starts at -6 and its side margins are -6, so x = 0 still falls on the chart's
 * left edge and the scale stays one to one.
 */
const Drawing = ({ bars, color, touched, width, paths }: DrawingProps) => {
  const { colors } = useTheme();
  const { x, y } = chartScale(bars, width, HEIGHT);
  // Undefined for an index that has no bar; the marker is then left out.
  const bar = touched === undefined ? undefined : bars[touched];
  return (
    <Svg
      width={width + 2 * OVERHANG}
      height={HEIGHT}
      viewBox={`${-OVERHANG} 0 ${width + 2 * OVERHANG} ${HEIGHT}`}
      style={{ marginHorizontal: -OVERHANG }}
    >
      <Defs>
        <LinearGradient id="fxFill" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={color} stopOpacity={0.25} />
          <Stop offset="1" stopColor={color} stopOpacity={0} />
        </LinearGradient>
      </Defs>
      <Path d={paths.area} fill="url(#fxFill)" />
      <Path d={paths.line} fill="none" stroke={color} strokeWidth={2} strokeLinejoin="round" />
      {bar && touched !== undefined ? (
        <>
          <Line
            x1={x(touched)}
            x2={x(touched)}
            y1={0}
            y2={HEIGHT}
            stroke={colors.textMuted}
            strokeWidth={1}
            strokeDasharray="4 4"
          />
          <Circle
            cx={x(touched)}
            cy={y(bar.close)}
            r={DOT}
            fill={color}
            stroke={colors.surface}
            strokeWidth={2}
          />
        </>
      ) : null}
    </Svg>
  );
};

type TouchAreaProps = Pick<RateChartProps, 'bars' | 'rangeKey' | 'touched' | 'onTouch'> & { width: number };

/** Tells which bar is under the finger. For a screen reader and the arrow keys the area is a slider. */
const TouchArea = ({
  bars,
  rangeKey,
  touched,
  onTouch,
  width,
  children,
}: PropsWithChildren<TouchAreaProps>) => {
  const last = bars.length - 1;
  // With nothing touched, the slider stands on the last bar. An index past the end is pulled back
  // to it.
  const index = Math.min(touched ?? last, last);
  // Needs at least one bar: with none, the index would be -1 and reading `bar.close` below would
  // throw. `RateChart` mounts this area only once there are paths to draw.
  const bar = bars[index]!;
  const area = useRef<View>(null);
  // A phone measures `locationX` from whatever part of the chart is under the finger.
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    // The area's left edge is read anew for each touch, so a layout that has moved since does no
    // harm. With the edge at 30, a finger at 180 is 150 into the chart.
    const left = area.current?.getBoundingClientRect().left ?? 0;
    onTouch(barIndexAt(nativeEvent.pageX - left, width, bars.length));
  };
  const step = (direction: number) => {
    // Rounded up, so a step is at least one bar: 100 bars give steps of 5, and 10 bars give steps
    // of 1. The result is held within the ends, so a step right from index 98 of 100 bars lands on
    // 99, not 103.
    const far = Math.ceil(bars.length / STEPS);
    onTouch(Math.min(last, Math.max(0, index + direction * far)));
  };
  const moves = new Map([
    ['ArrowRight', () => step(1)],
    ['ArrowUp', () => step(1)],
    ['ArrowLeft', () => step(-1)],
    ['ArrowDown', () => step(-1)],
    ['Home', () => onTouch(0)],
    ['End', () => onTouch(last)],
  ]);
  const keys = {
    tabIndex: 0 as const,
    // Keys outside the map return before the default is prevented, so Tab, for one, still moves
    // the focus on.
    onKeyDown: (event: { nativeEvent: { key: string }; preventDefault: () => void }) => {
      const move = moves.get(event.nativeEvent.key);
      if (!move) return;
      // Keeps the page from scrolling as well.
      event.preventDefault();
      move();
    },
  };
  // The area claims a touch at its start or on a move and refuses to give it up when asked, so a
  // drag is not lost to a surrounding scroll view. It can still be taken by force, hence the
  // handler for termination, which clears the point just as lifting the finger does. The drawing
  // inside takes no touches, so they land on this view.
  return (
    <View
      ref={area}
      accessible
      role="slider"
      aria-label="Rate chart. Touch and drag to see the rate at a point in time."
      aria-valuemin={0}
      aria-valuemax={last}
      aria-valuenow={index}
      aria-valuetext={`${formatRate(bar.close)}, ${fxPointLabel(bar.time, rangeKey)}`}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
      {...keys}
      onBlur={() => onTouch(undefined)}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        // Picks a bar on the first contact, so a tap without any movement shows a rate too.
        follow(event);
        // Keeps the page from scrolling away under the finger.
        return true;
      }}
      onResponderMove={follow}
      onResponderRelease={() => onTouch(undefined)}
      onResponderTerminate={() => onTouch(undefined)}
    >
      <View pointerEvents="none">{children}</View>
    </View>
  );
};

const TimeAxis = ({ bars, rangeKey, width }: Pick<TouchAreaProps, 'bars' | 'rangeKey' | 'width'>) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { x } = chartScale(bars, width, HEIGHT);
  // Centred labels at the ends would stick out by half their width, so the first is set flush left
  // and the last flush right. Others are centred on their bar: with labels 60 wide and a bar at
  // 150, the left edge is 120. A single bar counts as the first.
  const place = (index: number) => {
    if (index === 0) return { left: 0 };
    if (index === bars.length - 1) return { right: 0, textAlign: 'right' as const };
    return { left: x(index) - LABEL_WIDTH / 2, textAlign: 'center' as const };
  };
  return (
    <View style={styles.axis}>
      {axisIndexes(bars.length).map((index) => (
        <Text
          key={index}
          numberOfLines={1}
          maxFontSizeMultiplier={1.2}
          style={[texts.small, styles.axisLabel, place(index)]}
        >
          {fxAxisLabel(bars[index]!.time, rangeKey)}
        </Text>
      ))}
    </View>
  );
};

/** A chart of a rate, with the times below it. */
export const RateChart = (props: RateChartProps) => {
  const { bars, rangeKey, color, isLoading, hasFailed, onRetry, touched, onTouch } = props;
  // Stays 0 until the box reports its layout, and follows later changes such as a rotation.
  const [width, setWidth] = useState(0);
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const paths = chartPaths(bars, width, HEIGHT);
  // The order of the tests matters: loading and failure come before the paths, so a spinner or an
  // error replaces the chart even if bars are still being passed in.
  const content = () => {
    if (width === 0) return null;
    if (isLoading) return <Spinner isPart label="Loading the chart" />;
    if (hasFailed) {
      return (
        <ErrorState isPart title="Couldn't load the chart" message="Tap to try again." onRetry={onRetry} />
      );
    }
    if (!paths) return <Text style={[texts.note, styles.note]}>No rate history for this period yet.</Text>;
    return (
      <TouchArea {...{ bars, rangeKey, touched, onTouch, width }}>
        <Drawing {...{ bars, color, touched, width, paths }} />
      </TouchArea>
    );
  };
  // The axis is also rendered while loading, so its row holds its height and what stands below
  // does not jump when the chart arrives.
  return (
    <>
      <View style={styles.box} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        {content()}
      </View>
      {paths || isLoading ? <TimeAxis bars={bars} rangeKey={rangeKey} width={width} /> : null}
    </>
  );
};

/**
 * The minimum height equals that of the drawing, so the box keeps its size with a spinner, an
 * error, a note or nothing in it.
 */
const createStyles = themed(() => ({
  box: { minHeight: HEIGHT, justifyContent: 'center', marginTop: hp(1.5) },
  note: { textAlign: 'center' },
  axis: { height: hp(2.6), marginTop: hp(0.6) },
  axisLabel: { position: 'absolute', width: LABEL_WIDTH },
}));
