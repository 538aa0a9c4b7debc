/*
 * Feeds made-up network states to `isDisconnected` for a newer and an older Android version.
 */
import { getNetworkStateAsync, NetworkStateType } from 'expo-network';
import { Platform } from 'react-native';

// The enum stays real because the code compares with it.
jest.mock('expo-network', () => ({
  ...jest.requireActual('expo-network'),
  getNetworkStateAsync: jest.fn(),
}));

const { isDisconnected } = jest.requireActual<typeof import('./connection')>('./connection');

// An unknown type without internet counts as no connection on 28, which is below 29, but not on
// 35.
test.each([
  [35, 'NONE', false, true],
  [35, 'UNKNOWN', false, false],
  [35, 'WIFI', false, false],
  [28, 'UNKNOWN', false, true],
  [28, 'UNKNOWN', true, false],
  [28, 'CELLULAR', false, false],
])('on Android %d, "%s" (internet: %s) is no connection: %s', async (version, type, isReached, isNone) => {
  // Configurable, so that the next row can define it again.
  Object.defineProperty(Platform, 'Version', { value: version, configurable: true });
  const state = { type: type as NetworkStateType, isInternetReachable: isReached };
  jest.mocked(getNetworkStateAsync).mockResolvedValue(state);
  expect(await isDisconnected()).toBe(isNone);
});
