interface Range {
  value: number;
  minimum?: number;
  maximum?: number;
}

/**
 * What a slider can draw: two ends that differ, and a value between them. Without room between the given ends,
 * the thumb stays where it is.
 */
export const sliderRange = ({ value, minimum = 0, maximum = 100 }: Range) => {
  const hasRoom = maximum > minimum;
  const end = hasRoom ? maximum : minimum + 1;
  return { hasRoom, start: minimum, end, place: Math.min(Math.max(value, minimum), hasRoom ? end : minimum) };
};
