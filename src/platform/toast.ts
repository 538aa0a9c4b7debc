import { ToastAndroid } from 'react-native';

/** A line at the foot of the screen that goes away by itself, a long one a little later. */
export const showToast = (text: string, { isLong = false } = {}) =>
  ToastAndroid.show(text, isLong ? ToastAndroid.LONG : ToastAndroid.SHORT);
