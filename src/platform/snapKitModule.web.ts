import type { SnapKitNative } from './snapKitModule';

declare global {
  var snapKitModule: SnapKitNative | undefined;
}

/** No browser has Snapchat's kit; a page may define a double in its place. */
export const snapKitModule = globalThis.snapKitModule;
