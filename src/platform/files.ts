import { Directory, File, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import * as Sharing from 'expo-sharing';
import type { LocalFile } from './filePicker';

interface FileContent {
  name: string;
  contentType: string;
  bytes: Uint8Array;
}

/** Lets the app to which a file is handed read it. */
const MAY_READ = 1;

const writeTo = (place: Directory, { name, bytes }: FileContent): string => {
  const file = new File(place, name);
  file.create({ overwrite: true });
  file.write(bytes);
  return file.uri;
};

const keptFiles = () => new Directory(Paths.cache, 'Kept');

/** Writes a file into the app's cache, over an earlier one of its name, and gives its address. */
export const keepFile = async (content: FileContent): Promise<string> => {
  const place = keptFiles();
  place.create({ idempotent: true });
  return writeTo(place, content);
};

/** Removes all that `keepFile` has written. */
export const forgetKeptFiles = () => {
  const place = keptFiles();
  if (place.exists) place.delete();
};

/** Like `keepFile`, for a file that the phone must not clear away by itself. */
export const keepDocument = async (content: FileContent): Promise<string> => writeTo(Paths.document, content);

/** Removes the documents whose names begin with `start`. */
export const forgetDocuments = (start: string) => {
  for (const entry of Paths.document.list()) {
    if (entry instanceof File && entry.name.startsWith(start)) entry.delete();
  }
};

interface SharedFile extends LocalFile {
  /** Stands over the apps to choose from; the file's name unless it is given. */
  title?: string;
}

let lastShared: Promise<unknown> = Promise.resolve();

/** Hands a kept file to another app that the person chooses, or opens it where the phone shares none. */
export const shareFile = async ({ uri, name, contentType, title = name }: SharedFile): Promise<void> => {
  if (await Sharing.isAvailableAsync()) {
    // The phone refuses a second file while the apps for the first one are still shown.
    const shared = lastShared.then(() =>
      Sharing.shareAsync(uri, { mimeType: contentType, dialogTitle: title }),
    );
    lastShared = shared.catch(() => undefined);
    await shared;
    return;
  }
  const data = new File(uri).contentUri;
  await startActivityAsync('android.intent.action.VIEW', { data, type: contentType, flags: MAY_READ });
};
