/*
 * Checks both forms of an image's local address: a file address comes back untouched, while a bare
 * resource name is copied into the cache and gets its type as ending.
 */
import { Asset } from 'expo-asset';
import { copyAsync } from 'expo-file-system/legacy';
import { bundledImageUri } from './bundledImage';

jest.mock('expo-file-system/legacy', () => ({ cacheDirectory: 'file:///cache/', copyAsync: jest.fn() }));

test.each([
  ['file:///cache/a.png', 'file:///cache/a.png', 0],
  ['assets_images_app_icon', 'file:///cache/assets_images_app_icon.png', 1],
])('another app can open the image kept as %s', async (localUri, shared, copies) => {
  // The download answers with the asset itself.
  const asset = { type: 'png', localUri, downloadAsync: async () => asset } as unknown as Asset;
  jest.spyOn(Asset, 'fromModule').mockReturnValue(asset);
  expect(await bundledImageUri(1)).toBe(shared);
  expect(copyAsync).toHaveBeenCalledTimes(copies);
});
