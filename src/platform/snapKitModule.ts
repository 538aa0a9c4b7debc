import { TurboModuleRegistry, type TurboModule } from 'react-native';

export interface SnapUserData {
  /** The person's Snapchat id for this app. */
  externalId: string;
  displayName: string;
  bitmojiAvatarUrl?: string | null;
}

export interface SnapShare {
  /** The address of a local image file. */
  uri: string;
  caption: string;
  /** The link that goes with the snap. */
  attachmentUrl: string;
}

export interface SnapKitNative {
  isAvailable: () => boolean;
  isSnapchatInstalled: () => Promise<boolean>;
  login: () => Promise<{ accessToken: string }>;
  logout: () => unknown;
  getAccessToken: () => Promise<string | null>;
  fetchUserData: () => Promise<SnapUserData>;
  sharePhoto: (share: SnapShare) => Promise<unknown>;
  shareLensToCameraPreview: (lens: object) => Promise<unknown>;
}

/** Snapchat's kit; only some builds carry it. */
export const snapKitModule = TurboModuleRegistry.get<TurboModule & SnapKitNative>('SnapKit') as
  SnapKitNative | null | undefined;
