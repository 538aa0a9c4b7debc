import { Share } from 'react-native';

interface SharedText {
  /** What the other app gets; the link, if there is one, is part of this text. */
  message: string;
  title?: string;
  url?: string;
}

/**
 * Hands a text to another app that the person chooses. Answers whether it went there, as far as the phone tells,
 * and rejects when the phone cannot.
 */
export const shareText = async ({ message, title, url }: SharedText): Promise<boolean> => {
  const { action } = await Share.share({ message, title, url }, { dialogTitle: title });
  return action !== Share.dismissedAction;
};
