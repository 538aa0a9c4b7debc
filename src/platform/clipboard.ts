import * as Clipboard from 'expo-clipboard';

export const clipboard = {
  read: (): Promise<string> => Clipboard.getStringAsync(),
  write: async (text: string): Promise<void> => {
    await Clipboard.setStringAsync(text);
  },
};
