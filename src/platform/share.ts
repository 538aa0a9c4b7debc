import { Share } from 'react-native';

interface SharedText {
  /** What the other app gets; a link stands in it. */
  message: string;
  title?: string;
  url?: string;
}

/** Hands a text to another app that the person chooses. Rejects when the phone cannot. */
export const shareText = async ({ message, title, url }: SharedText): Promise<void> => {
  await Share.share({ message, title, url }, { dialogTitle: title });
};
