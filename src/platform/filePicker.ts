import * as DocumentPicker from 'expo-document-picker';
import * as ImagePicker from 'expo-image-picker';
import { factsOfImage } from './writtenImage';

/** A file as the person picked it; what the picker could not tell is missing. */
export interface PickedFile {
  uri: string;
  name: string;
  mimeType?: string;
  size?: number;
}

/** A file that can be sent. */
export interface LocalFile {
  uri: string;
  name: string;
  contentType: string;
}

const QUALITY = 0.85;

const lastSegment = (uri: string) => uri.split('/').at(-1);

/** Lets the person choose pictures, `most` at the most; none when they think better of it. */
export const pickImages = async (most: number): Promise<PickedFile[]> => {
  const { assets } = await ImagePicker.launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsMultipleSelection: true,
    selectionLimit: most,
    quality: QUALITY,
  });
  return (assets ?? []).map(({ fileName, ...image }) => ({
    uri: image.uri,
    name: fileName || lastSegment(image.uri) || 'image.jpg',
    ...factsOfImage(image),
  }));
};

/** Asks for access to the phone's pictures, where it has to be asked for. */
export const mayPickImages = async (): Promise<boolean> =>
  (await ImagePicker.requestMediaLibraryPermissionsAsync()).granted;

/** Lets the person choose one picture and cut it to a shape. Its name is empty where the phone tells none. */
export const pickCutFile = async (
  aspect: [width: number, height: number],
  quality: number,
): Promise<PickedFile | undefined> => {
  const { assets } = await ImagePicker.launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsEditing: true,
    aspect,
    quality,
  });
  const image = assets?.[0];
  return image && { uri: image.uri, name: image.fileName ?? '', ...factsOfImage(image) };
};

/** Like `pickCutFile`, for who needs only the picture's address. */
export const pickCutImage = async (aspect: [width: number, height: number], quality: number) =>
  (await pickCutFile(aspect, quality))?.uri;

/** Lets the person choose files of some types. The app keeps copies, whatever happens to the originals. */
export const pickDocuments = async (types: readonly string[]): Promise<PickedFile[]> => {
  const { assets } = await DocumentPicker.getDocumentAsync({
    type: [...types],
    multiple: true,
    copyToCacheDirectory: true,
    base64: false,
  });
  return (assets ?? []).map(({ uri, name, mimeType, size }) => ({ uri, name, mimeType, size }));
};
