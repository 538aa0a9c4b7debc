import * as Clipboard from 'expo-clipboard';

let secret: string | undefined;

export const clipboard = {
  read: (): Promise<string> => Clipboard.getStringAsync(),
  write: async (text: string): Promise<void> => {
    await Clipboard.setStringAsync(text);
  },
  /** Copies a text that nobody should find there later; `clearSecret` takes it away again. */
  writeSecret: async (text: string): Promise<void> => {
    secret = text;
    await Clipboard.setStringAsync(text);
  },
  /** Clears the clipboard while it holds the secret; what was copied since stays. */
  clearSecret: async (): Promise<void> => {
    const written = secret;
    secret = undefined;
    if (written && (await Clipboard.getStringAsync()) === written) await Clipboard.setStringAsync('');
  },
};
