import type { SnapKitNative } from './snapKitModule';

declare global {
  var snapKitModule: SnapKitNative | undefined;
}

/** No browser has it; a page may lay a double in its place. */
export const snapKitModule = globalThis.snapKitModule;
