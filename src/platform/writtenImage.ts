import { File } from 'expo-file-system';

interface ImageFacts {
  uri: string;
  mimeType?: string;
  fileSize?: number;
}

/** The picker writes a chosen picture anew, but tells type and size of the original. */
export const factsOfImage = ({ uri }: ImageFacts) => {
  const { type, size } = new File(uri);
  return { mimeType: type || undefined, size: size || undefined };
};
