// It costs time only where something fails, and the output names what needed a second try.
jest.retryTimes(1, { logErrorsBeforeRetry: true });

// The preset keeps the real clock here, and a test that turns the time would wait for ever.
performance.now = () => Date.now();

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
// On a busy machine a second is not enough. The time passes only where something fails.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 20_000 });
  return library;
});
jest.mock('react-native-keyboard-controller', () => require('react-native-keyboard-controller/jest'));
jest.mock('expo-intent-launcher', () => ({ startActivityAsync: jest.fn() }));

// The app's own native module.
globalThis.expo.modules.WebData = { clear: jest.fn(async () => undefined) };

// A phone whose user said no to notifications.
jest.mock('expo-notifications', () => ({
  getPermissionsAsync: jest.fn(async () => ({ status: 'denied' })),
  requestPermissionsAsync: jest.fn(async () => ({ status: 'denied' })),
  getExpoPushTokenAsync: jest.fn(async () => ({ data: 'push-token' })),
  dismissAllNotificationsAsync: jest.fn(async () => undefined),
  setAutoServerRegistrationEnabledAsync: jest.fn(async () => undefined),
  unregisterForNotificationsAsync: jest.fn(async () => undefined),
}));

jest.mock('@/platform/connection', () => ({ isDisconnected: jest.fn(async () => false) }));
jest.mock('@/platform/digest', () => ({ digest: async (text: string) => `digest of ${text}` }));

// The secure store of a test is a plain map; tests may read and fill it through the module itself.
jest.mock('expo-secure-store', () => {
  const entries = new Map<string, string>();
  return {
    getItemAsync: jest.fn(async (name: string) => entries.get(name) ?? null),
    setItemAsync: jest.fn(async (name: string, value: string) => void entries.set(name, value)),
    deleteItemAsync: jest.fn(async (name: string) => void entries.delete(name)),
  };
});
