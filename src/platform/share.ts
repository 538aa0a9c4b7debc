import { Share } from 'react-native';

interface SharedText {
  /** What the other app gets; the link, if there is one, is part of this text. */
  message: string;
  title?: string;
  url?: string;
}

/**
 * Hands a text to another app that the person chooses, and rejects when the phone cannot. Android does not tell
 * whether the person has chosen one.
 */
export const shareText = async ({ message, title, url }: SharedText): Promise<void> => {
  await Share.share({ message, title, url }, { dialogTitle: title });
};
