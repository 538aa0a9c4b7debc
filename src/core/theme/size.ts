import { Dimensions, PixelRatio } from 'react-native';

/**
 * Sizes in percent of the height are worked out from at least this height, so that they stay legible in a low
 * window.
 */
const LEAST_HEIGHT = 800;
/**
 * From this width on a window is no phone's. Sizes in percent of the width are then worked out from that of a narrow
 * phone, so that they also fit the window that is left when such a device is folded.
 */
const WIDE = 600;
const NARROW_PHONE = 360;
const SMALLEST_TEXT = 12;

// Taken once at start: turning the phone or resizing the window changes no size.
const { width, height } = Dimensions.get('window');

const phoneWidth = width < WIDE ? width : NARROW_PHONE;

/** A percentage of the window's width, in points. */
export const wp = (percent: number) => PixelRatio.roundToNearestPixel((phoneWidth * percent) / 100);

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
