import { Directory, File, Paths } from 'expo-file-system';

/** Where the pickers of Expo put what a person chose. */
const FOLDERS = ['ImagePicker', 'DocumentPicker'];

const remove = (entry: File | Directory) => {
  if (entry.exists) entry.delete();
};

/** The app's copies of files that were picked: each stays until it is removed here. */
export const pickedFiles = {
  /** Whether a copy is still there: they go with the session, and the phone clears its cache when it needs room. */
  has: (uri: string) => new File(uri).exists,
  forget: (uri: string) => remove(new File(uri)),
  forgetAll: async () => FOLDERS.forEach((folder) => remove(new Directory(Paths.cache, folder))),
};
