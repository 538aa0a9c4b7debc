interface Range {
  value: number;
  minimum?: number;
  maximum?: number;
}

/** The slider of a phone lists all of its places each time that it is drawn. */
const MOST_PLACES = 10_000;

/**
 * What a slider can draw: two ends that differ, and a value between them. Without room between the given ends,
 * the thumb stays where it is.
 */
export const sliderRange = ({ value, minimum = 0, maximum = 100 }: Range) => {
  const hasRoom = maximum > minimum;
  const end = hasRoom ? maximum : minimum + 1;
  return {
    hasRoom,
    start: minimum,
    end,
    place: Math.min(Math.max(value, minimum), hasRoom ? end : minimum),
    /** 1, or in a long range the next power of ten. */
    step: 10 ** Math.max(0, Math.ceil(Math.log10((end - minimum) / MOST_PLACES))),
  };
};
