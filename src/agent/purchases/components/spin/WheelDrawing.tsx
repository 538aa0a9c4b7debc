/*
 * Draws a wheel as SVG: equal slices, a label along the radius of each, and an outline around the
 * winner if there is one. Index 0 is centred at the top and the rest follow clockwise, so whatever
 * turns the wheel has to count from there. The helpers share one set of coordinates, with the
 * centre at (radius, radius).
 */
import Svg, { G, Path, Text } from 'react-native-svg';
import { SEGMENT_ANGLE, shortLabel } from '../../rules/spinWheelRules';

const LOOKS = [
  { fill: '#4c3f84', text: '#FFFFFF' },
  { fill: '#F59A3C', text: '#2B1B0A' },
  { fill: '#6B5DB0', text: '#FFFFFF' },
  { fill: '#F5C451', text: '#2B1B0A' },
  { fill: '#352B63', text: '#FFFFFF' },
  { fill: '#E07F22', text: '#2B1B0A' },
  { fill: '#8577C9', text: '#FFFFFF' },
  { fill: '#22B07D', text: '#062A1B' },
] as const;

const LONGEST_LABEL = 11;
/** How far below the rim a label is centred, in parts of the radius. */
const LABEL_DEPTH = 0.42;
/** From the middle of a line of text down to its baseline, in parts of the font size. */
const TO_BASELINE = 0.35;

/**
 * Degrees run clockwise from the top, which is why sine gives x and cosine is taken off y: with a
 * radius of 100, 90 degrees gives "200 100", the rightmost point.
 */
const rimPoint = (radius: number, degrees: number) => {
  const angle = (degrees * Math.PI) / 180;
  return `${radius + radius * Math.sin(angle)} ${radius - radius * Math.cos(angle)}`;
};

/**
 * The arc flags 0 1 ask for the short way round, clockwise, so this holds only for segments of
 * less than 180 degrees.
 */
const sliceOf = (radius: number, index: number) => {
  const middle = index * SEGMENT_ANGLE;
  const start = rimPoint(radius, middle - SEGMENT_ANGLE / 2);
  const end = rimPoint(radius, middle + SEGMENT_ANGLE / 2);
  return `M${radius} ${radius}L${start}A${radius} ${radius} 0 0 1 ${end}Z`;
};

/**
 * The ellipsis counts towards the limit: a label of 12 characters keeps 10 and ends with it, while
 * one of 11 stays whole.
 */
const shownLabel = (name: string) => {
  const label = shortLabel(name);
  return label.length > LONGEST_LABEL ? `${label.slice(0, LONGEST_LABEL - 1)}…` : label;
};

interface WheelDrawingProps {
  size: number;
  labels: string[];
  winner?: number;
}

/** The segments and their names, as they stand before the wheel turns. */
export const WheelDrawing = ({ size, labels, winner }: WheelDrawingProps) => {
  const radius = size / 2;
  const fontSize = Math.max(9, Math.round(size / 30));
  // Kept as a list because the winner's outline uses its path again, after the fills, or a
  // neighbouring slice would cover part of it.
  const slices = labels.map((_, index) => sliceOf(radius, index));
  return (
    <Svg width={size} height={size}>
      {slices.map((path, index) => (
        <Path
          key={index}
          d={path}
          fill={LOOKS[index % LOOKS.length]!.fill}
          stroke="rgba(255,255,255,0.18)"
          strokeWidth={1}
        />
      ))}
      {winner === undefined ? null : (
        <Path d={slices[winner]} fill="none" stroke="#FFFFFF" strokeWidth={3} strokeLinejoin="round" />
      )}
      {labels.map((name, index) => {
        const angle = index * SEGMENT_ANGLE;
        const isWinner = index === winner;
        const ownSize = isWinner ? fontSize + 1 : fontSize;
        const depth = LABEL_DEPTH * radius;
        return (
          <G key={index} transform={`rotate(${angle} ${radius} ${radius})`}>
            <Text
              // No name stands upside down while the wheel is at rest.
              transform={`rotate(${angle <= 180 ? -90 : 90} ${radius} ${depth})`}
              x={radius}
              y={depth + ownSize * TO_BASELINE}
              textAnchor="middle"
              fontFamily="Roboto"
              fill={LOOKS[index % LOOKS.length]!.text}
              fontSize={ownSize}
              fontWeight={isWinner ? '800' : '600'}
            >
              {shownLabel(name)}
            </Text>
          </G>
        );
      })}
    </Svg>
  );
};
