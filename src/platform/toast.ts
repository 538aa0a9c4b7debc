import { ToastAndroid } from 'react-native';

/** A short line at the foot of the screen that goes away by itself. */
export const showToast = (text: string) => ToastAndroid.show(text, ToastAndroid.SHORT);
