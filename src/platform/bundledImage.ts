import { Asset } from 'expo-asset';

/** One of the app's own images as a local file, for other apps. */
export const bundledImageUri = async (image: number): Promise<string> => {
  const { localUri } = await Asset.fromModule(image).downloadAsync();
  if (!localUri) throw new Error("Couldn't prepare the image to share.");
  return localUri;
};
