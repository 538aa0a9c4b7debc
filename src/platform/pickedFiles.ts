import { Directory, File, Paths } from 'expo-file-system';

/** Where the pickers of Expo put what a person chose. */
const FOLDERS = ['ImagePicker', 'DocumentPicker'];

const remove = (entry: File | Directory) => {
  if (entry.exists) entry.delete();
};

/** A picked file is a copy of the app's own, which stays until somebody takes it away. */
export const pickedFiles = {
  forget: (uri: string) => remove(new File(uri)),
  forgetAll: async () => FOLDERS.forEach((folder) => remove(new Directory(Paths.cache, folder))),
};
