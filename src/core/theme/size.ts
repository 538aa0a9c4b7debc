import { Dimensions, PixelRatio } from 'react-native';

/**
 * Sizes in percent of the height are worked out from at least this height, so that they stay legible in a low
 * window.
 */
const LEAST_HEIGHT = 800;
/**
 * Sizes in percent of the width are worked out from at most this width, that of a phone, so that they fit a wide
 * window, and the narrow one that is left when such a phone is folded.
 */
const MOST_WIDTH = 412;
const SMALLEST_TEXT = 12;

// Taken once at start: turning the phone or resizing the window changes no size.
const { width, height } = Dimensions.get('window');

/** A percentage of the window's width, in points. */
export const wp = (percent: number) =>
  PixelRatio.roundToNearestPixel((Math.min(width, MOST_WIDTH) * percent) / 100);

/** A percentage of the window's height, in points, for texts, gaps and buttons. */
export const hp = (percent: number) =>
  PixelRatio.roundToNearestPixel((Math.max(height, LEAST_HEIGHT) * percent) / 100);

/**
 * A percentage of the window's true height, in points, for panels, pages and pictures, which have to fit into a
 * low window.
 */
export const panelHeight = (percent: number) => PixelRatio.roundToNearestPixel((height * percent) / 100);

/** A text's size, never too small to read. */
export const legible = (size: number) => Math.max(SMALLEST_TEXT, size);
