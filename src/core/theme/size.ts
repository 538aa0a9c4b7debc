import { Dimensions, PixelRatio } from 'react-native';

// Taken once at start: turning the phone or resizing the window changes no size.
const { width, height } = Dimensions.get('window');

/** A percentage of the window's width, in points. */
export const wp = (percent: number) => PixelRatio.roundToNearestPixel((width * percent) / 100);

/** A percentage of the window's height, in points. */
export const hp = (percent: number) => PixelRatio.roundToNearestPixel((height * percent) / 100);
