import * as WebBrowser from 'expo-web-browser';
import { Linking } from 'react-native';

/** Whether an app on this phone serves an address. */
export const canOpenUrl = (url: string): Promise<boolean> => Linking.canOpenURL(url);

/** Hands an address to the app that serves it: a web page, a mail app, a map. Rejects when there is none. */
export const openUrl = async (url: string): Promise<void> => {
  await Linking.openURL(url);
};

/** Shows a web page inside the app. */
export const openInAppBrowser = async (url: string): Promise<void> => {
  await WebBrowser.openBrowserAsync(url);
};
