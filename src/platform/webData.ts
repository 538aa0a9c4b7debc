import { requireNativeModule } from 'expo';

interface WebData {
  clear(): Promise<void>;
}

/** What web pages inside the app leave on the phone, whatever their sites. */
export const webData = { forget: async () => requireNativeModule<WebData>('WebData').clear() };
