/*
 * Puts one interface before Snapchat's native module and chooses on import between a kit that
 * calls it and one that refuses. Questions about state answer with a plain fallback when they
 * fail, whereas login, user data and shares reject, so their callers have to catch. A third kit
 * plays the same part with pauses and fixed answers, for callers that ask for it by name.
 */
import { SNAP_KIT_CLIENT_ID } from '@/core/config/appConfig';
import * as read from '@/core/data/read';
import { pause } from '@/core/flow/pause';
import {
  snapKitModule,
  type SnapKitNative,
  type SnapShare,
  type SnapUserData,
} from '@/platform/snapKitModule';

/**
 * Gives the native lens method a shorter name; the rest keeps the module's own signatures.
 */
export type SnapKit = Omit<SnapKitNative, 'shareLensToCameraPreview'> & {
  shareLens: SnapKitNative['shareLensToCameraPreview'];
};

const readUser = read.record<SnapUserData>({
  externalId: read.requiredText,
  displayName: read.requiredText,
  bitmojiAvatarUrl: read.text,
});

/**
 * The await inside the try is needed: returning the bare promise would let its rejection slip past
 * the catch. Since run is called in here too, a native method that throws at once also yields the
 * fallback.
 */
const otherwise = async <Value>(run: () => Promise<Value>, fallback: Value): Promise<Value> => {
  try {
    return await run();
  } catch {
    return fallback;
  }
};

const activeKit = (native: SnapKitNative): SnapKit => ({
  isAvailable: () => {
    try {
      return Boolean(native.isAvailable());
    } catch {
      return false;
    }
  },
  isSnapchatInstalled: () => otherwise(() => native.isSnapchatInstalled(), false),
  // async turns an immediate throw of the native call into a rejection, so callers have one way to
  // handle failure.
  login: async () => native.login(),
  // Returns at once and drops a failure, so nobody learns whether the native logout worked.
  logout: () => void otherwise(async () => native.logout(), undefined),
  getAccessToken: () => otherwise(() => native.getAccessToken(), null),
  // Native data is untyped at run time, so it passes through readUser before anyone relies on its
  // fields.
  fetchUserData: async () => read.answered(await native.fetchUserData(), readUser),
  sharePhoto: async (share) => native.sharePhoto(share),
  shareLens: async (lens) => native.shareLensToCameraPreview(lens),
});

/**
 * A promise of never fits the return type of each method it stands in for.
 */
const refuse = async (): Promise<never> => {
  throw new Error("Snapchat isn't available in this version of the app.");
};

const inactiveKit: SnapKit = {
  isAvailable: () => false,
  isSnapchatInstalled: async () => false,
  login: refuse,
  logout: () => undefined,
  getAccessToken: async () => null,
  fetchUserData: refuse,
  sharePhoto: refuse,
  shareLens: refuse,
};

/** Snapchat, where the build carries its kit and has a client id for it. */
export const snapKit: SnapKit = SNAP_KIT_CLIENT_ID && snapKitModule ? activeKit(snapKitModule) : inactiveKit;

const DEMO_TOKEN = 'demo-access-token';
const DEMO_LOGIN_MS = 700;
const DEMO_SHARE_MS = 500;

/**
 * Lives in the module, so all users of the demo share it until the app restarts. Only
 * getAccessToken looks at it; fetchUserData answers without a login too.
 */
let isDemoSignedIn = false;

/** Does as if there were a Snapchat; nothing leaves the device. */
export const demoSnapKit: SnapKit = {
  isAvailable: () => true,
  isSnapchatInstalled: async () => true,
  login: async () => {
    // The flag is set after the pause, so the token stays null while the login is under way.
    await pause(DEMO_LOGIN_MS);
    isDemoSignedIn = true;
    return { accessToken: DEMO_TOKEN };
  },
  logout: () => {
    isDemoSignedIn = false;
  },
  getAccessToken: async () => (isDemoSignedIn ? DEMO_TOKEN : null),
  fetchUserData: async (): Promise<SnapUserData> => ({
    externalId: 'demo-external-id',
    displayName: 'Riley',
    bitmojiAvatarUrl: null,
  }),
  sharePhoto: (_share: SnapShare) => pause(DEMO_SHARE_MS),
  shareLens: () => pause(DEMO_SHARE_MS),
};
