/*
 * Checks how two versions are compared and how the newest one is read from the store's page. The
 * installed version is fixed at 1.9.3 and `fetch` is replaced, so no network is needed.
 */
import * as Application from 'expo-application';
import { checkStoreVersion, isLaterVersion } from './storeVersion';

jest.mock('expo-application', () => ({
  applicationId: 'example.app',
  nativeApplicationVersion: '1.9.3',
}));

// Parts are compared as numbers: 1.10.0 against 1.9.3 gives 0, 1, -3, and the first that is not 0
// decides. As text, "10" would come before "9".
test.each([
  ['1.10.0', '1.9.3', true],
  ['2', '1.9.3', true],
  ['1.9.3.1', '1.9.3', true],
  ['1.9.3', '1.9.3', false],
  ['1.9', '1.9.0', false],
  ['1.8.9', '1.9.3', false],
])('%s comes after %s: %s', (version, than, isLater) => {
  expect(isLaterVersion(version, than)).toBe(isLater);
});

test('the version is read from the page of the store', async () => {
  expect(Application.applicationId).toBe('example.app');
  // Serves one request, so each check below needs its own answer before it.
  const answer = (text: string, ok = true) =>
    jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce({ ok, text: async () => text } as Response);
  answer('<script>data:[null,[[["1.10.0"]],[[[30]]]]</script>');
  expect(await checkStoreVersion()).toEqual({
    isNeeded: true,
    storeUrl: 'https://play.google.com/store/apps/details?id=example.app',
  });
  // A page without a number in the listed form has to fail, not pass for "no update".
  answer('<html>Varies with device</html>');
  await expect(checkStoreVersion()).rejects.toThrow('The store names no version');
});
