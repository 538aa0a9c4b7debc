import { Linking } from 'react-native';

/**
 * Hears of the links on the app's own scheme that are opened while the app runs. Returns a function that ends
 * this.
 */
export const onIncomingLink = (hear: (url: string) => void): (() => void) => {
  const subscription = Linking.addEventListener('url', ({ url }) => hear(url));
  return () => subscription.remove();
};
