/*
 * Checks when `updates.fetch` tells the app to start anew, with `expo-updates` replaced by a
 * double. The double stands for a phone that runs a fetched update and has not restarted yet.
 */
import { checkForUpdateAsync, fetchUpdateAsync, latestContext } from 'expo-updates';
import { updates } from './updates';

jest.mock('expo-updates', () => ({
  isEnabled: true,
  isEmbeddedLaunch: false,
  latestContext: { restartCount: 0 },
  checkForUpdateAsync: jest.fn(),
  fetchUpdateAsync: jest.fn(),
}));

/**
 * One shape serves both calls: the check is asked for `isAvailable`, the fetch for `isNew`, and
 * both for `isRollBackToEmbedded`.
 */
const NOTHING = { isAvailable: false, isNew: false, isRollBackToEmbedded: false };
const UPDATE = { ...NOTHING, isAvailable: true, isNew: true };
const TAKEN_BACK = { ...NOTHING, isRollBackToEmbedded: true };

test.each([
  ['there is none', NOTHING, NOTHING, false],
  ['there is one', UPDATE, UPDATE, true],
  ['the one that runs was taken back', TAKEN_BACK, TAKEN_BACK, true],
  // Otherwise the app would start anew without end.
  ['the phone cannot go back', TAKEN_BACK, NOTHING, false],
])('an update when %s', async (_case, found, fetched, isFetched) => {
  // The objects hold just the flags that the code reads, hence `as never`.
  jest.mocked(checkForUpdateAsync).mockResolvedValue(found as never);
  jest.mocked(fetchUpdateAsync).mockResolvedValue(fetched as never);
  expect(await updates.fetch()).toBe(isFetched);
});

test('a phone that has started anew for an update does not do so again', async () => {
  jest.mocked(checkForUpdateAsync).mockResolvedValue(UPDATE as never);
  jest.mocked(fetchUpdateAsync).mockResolvedValue(UPDATE as never);
  // Both calls would report an update here, so the count of restarts alone makes the answer false.
  jest.replaceProperty(latestContext, 'restartCount', 1);
  expect(await updates.fetch()).toBe(false);
});
