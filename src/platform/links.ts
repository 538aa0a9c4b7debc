import * as WebBrowser from 'expo-web-browser';
import { Linking } from 'react-native';
import { webAddress } from './webAddress';

/** Whether an app on this phone serves an address. */
export const canOpenUrl = (url: string): Promise<boolean> => Linking.canOpenURL(url);

/** Hands an address to the app that serves it: a web page, a mail app, a map. Rejects when there is none. */
export const openUrl = async (url: string): Promise<void> => {
  await Linking.openURL(url);
};

/** Shows a web page inside the app, and comes back when the person has closed it. */
export const openInAppBrowser = async (url: string): Promise<void> => {
  const page = webAddress(url);
  if (!page) throw new Error('Only web pages open inside the app');
  // `openBrowserAsync` would come back as soon as the page is open.
  await WebBrowser.openAuthSessionAsync(page);
};
