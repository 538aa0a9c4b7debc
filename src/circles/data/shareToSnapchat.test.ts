/*
 * Runs the share and the Snapchat facade against made-up native modules. Each test describes a
 * build, load imports the code anew under that build, and the outcome is read from the returned
 * text, the recorded shares or the promise. Because the imports happen inside load, only types are
 * imported up here.
 */
import type { SnapKitNative, SnapShare } from '@/platform/snapKitModule';

const DEMO = 'On a phone with Snapchat, this opens the camera with the card and a link back here.';

/**
 * Filled by the native double below and emptied in place before each test, since the double holds
 * on to this very array.
 */
const shares: SnapShare[] = [];
const native = {
  isAvailable: () => true,
  sharePhoto: async (share: SnapShare) => void shares.push(share),
};

interface Build {
  clientId?: string;
  /**
   * Values are unknown so that a test can hand in methods that throw or answer with the wrong
   * types.
   */
  module?: Partial<Record<keyof SnapKitNative, unknown>>;
  bundledImageUri?: () => Promise<string>;
}

/** The facade as a build with this module and this client id has it. */
const load = ({ clientId = 'an id', module, bundledImageUri = async () => 'file:///icon.png' }: Build) => {
  // snapKit picks its kit once, on import. Without a fresh registry the second test would still
  // get the first one's build. The mocks have to be set before the requires below; doMock, unlike
  // jest.mock, isn't hoisted and so can use the arguments.
  jest.resetModules();
  jest.doMock('@/core/config/appConfig', () => ({
    SNAP_KIT_CLIENT_ID: clientId,
    AGENTS_WEB_ORIGIN: 'https://agents.example',
  }));
  jest.doMock('@/platform/snapKitModule', () => ({ snapKitModule: module }));
  jest.doMock('@/platform/bundledImage', () => ({ bundledImageUri }));
  // Both come from the same registry, so the share uses the very snapKit that is returned with it.
  return {
    ...(require('./shareToSnapchat') as typeof import('./shareToSnapchat')),
    ...(require('./snapKit') as typeof import('./snapKit')),
  };
};

/**
 * Called without words it makes an Error with an empty message, which sends wordsOf to its
 * fallback.
 */
const fail = (message?: string) => async () => {
  throw new Error(message);
};

beforeEach(() => void shares.splice(0));

test('a share carries the icon, its words and a link back', async () => {
  const { shareToSnapchat } = load({ module: native });
  expect(await shareToSnapchat('Join us', '/circles/crew')).toBe('Opened Snapchat.');
  // A path that has a query already gets its ref after "&", not after a second "?".
  await shareToSnapchat('Join us', '/circles/crew?day=2');
  expect(shares).toEqual([
    {
      uri: 'file:///icon.png',
      caption: 'Join us',
      attachmentUrl: 'https://agents.example/snap/circles/crew?ref=you',
    },
    expect.objectContaining({ attachmentUrl: 'https://agents.example/snap/circles/crew?day=2&ref=you' }),
  ]);
});

// The first three rows end up unavailable and get the demo's note. The others reach the real path,
// fail there, and tell the error's own words or the fallback.
test.each<[string, Build, string]>([
  ['no client id', { clientId: '', module: native }, DEMO],
  ['no module', {}, DEMO],
  ['a module that throws', { module: { ...native, isAvailable: () => JSON.parse('') } }, DEMO],
  ['a refusal with words', { module: { ...native, sharePhoto: fail('Log in first') } }, 'Log in first'],
  [
    'a refusal without words',
    { module: { ...native, sharePhoto: fail() } },
    "Couldn't open Snapchat. Try again.",
  ],
  ['no image', { module: native, bundledImageUri: fail('No room') }, 'No room'],
])('with %s a share still has something to tell', async (_case, build, note) => {
  expect(await load(build).shareToSnapchat('Hi', '/circles/crew')).toBe(note);
  expect(shares).toEqual([]);
});

// Odd answers are mended, not refused: the number 5 becomes "5", a missing or null required text
// becomes empty, and an avatar that isn't text is dropped.
test.each([
  [
    { displayName: 5, bitmojiAvatarUrl: {} },
    { externalId: '', displayName: '5' },
  ],
  [
    { externalId: 'a', displayName: null },
    { externalId: 'a', displayName: '' },
  ],
])('the Snapchat user %j is read', async (told, user) => {
  const { snapKit } = load({ module: { ...native, fetchUserData: async () => told } });
  expect(await snapKit.fetchUserData()).toEqual(user);
});

test('questions to Snapchat never fail, and a login says why it did', async () => {
  // The questions and the logout swallow their failure, while login has to pass it on, so that a
  // screen can say what went wrong.
  const broken = { ...native, login: fail('Cancelled'), logout: fail(), getAccessToken: fail() };
  const { snapKit } = load({ module: { ...broken, isSnapchatInstalled: fail() } });
  expect([await snapKit.isSnapchatInstalled(), await snapKit.getAccessToken()]).toEqual([false, null]);
  expect(() => snapKit.logout()).not.toThrow();
  await expect(snapKit.login()).rejects.toThrow('Cancelled');
  // Without a module the inactive kit answers, and its login refuses with words fit to show.
  await expect(load({}).snapKit.login()).rejects.toThrow(
    "Snapchat isn't available in this version of the app.",
  );
});
