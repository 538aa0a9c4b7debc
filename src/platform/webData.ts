import { TurboModuleRegistry, type TurboModule } from 'react-native';

interface Networking extends TurboModule {
  clearCookies(onEnd: (wereThere: boolean) => void): void;
}

/** The sites whose storage holds nothing of an earlier session. */
const cleanSites = new Set<string>();

const siteOf = (url: string) => new URL(url).origin;

/** What web pages inside the app leave on the phone. */
export const webData = {
  isClean: (url: string) => cleanSites.has(siteOf(url)),
  noteClean: (url: string) => void cleanSites.add(siteOf(url)),
  /** Removes the cookies. What pages have stored goes when the next page of their site opens. */
  forget: async () => {
    cleanSites.clear();
    TurboModuleRegistry.getEnforcing<Networking>('Networking').clearCookies(() => undefined);
  },
};
