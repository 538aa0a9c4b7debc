import { File, Paths } from 'expo-file-system';
import * as Sharing from 'expo-sharing';
import type { LocalFile } from './filePicker';

interface FileContent {
  name: string;
  contentType: string;
  bytes: Uint8Array;
}

/** Writes a file into the app's cache, over an earlier one of its name, and gives its address. */
export const keepFile = async ({ name, bytes }: FileContent): Promise<string> => {
  const file = new File(Paths.cache, name);
  file.create({ overwrite: true });
  file.write(bytes);
  return file.uri;
};

/** Hands a kept file to another app that the person chooses. */
export const shareFile = async ({ uri, name, contentType }: LocalFile): Promise<void> => {
  if (!(await Sharing.isAvailableAsync())) throw new Error("Sharing isn't available on this device.");
  await Sharing.shareAsync(uri, { mimeType: contentType, dialogTitle: name });
};
