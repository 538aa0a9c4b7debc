import { Asset } from 'expo-asset';
import { cacheDirectory, copyAsync } from 'expo-file-system/legacy';

const RESOURCE = /^\w+$/;

/** One of the app's own images as a local file, for other apps. */
export const bundledImageUri = async (image: number): Promise<string> => {
  const { localUri, type } = await Asset.fromModule(image).downloadAsync();
  if (!localUri) throw new Error("Couldn't prepare the image to share.");
  // A release build for Android keeps its images as resources, which have a name and no file.
  if (!RESOURCE.test(localUri)) return localUri;
  const to = `${cacheDirectory}${localUri}.${type}`;
  await copyAsync({ from: localUri, to });
  return to;
};
