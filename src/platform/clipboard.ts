import * as Clipboard from 'expo-clipboard';
import { toAsciiSigns } from './asciiSigns';
import { digest } from './digest';
import { secureStore } from './secureStore';

/** Only a digest of the secret is kept: enough to know it again after a restart. */
const COPIED_SECRET = 'copied_secret';

export const clipboard = {
  /** What was copied, as a text field gives it on when it is pasted there. */
  read: async (): Promise<string> => toAsciiSigns(await Clipboard.getStringAsync()),
  write: async (text: string): Promise<void> => {
    await Clipboard.setStringAsync(text);
  },
  /** Copies a text that nobody should find there later; `clearSecret` takes it away again. */
  writeSecret: async (text: string): Promise<void> => {
    await secureStore.set(COPIED_SECRET, await digest(text));
    await Clipboard.setStringAsync(text);
  },
  /** Clears the clipboard while it holds the secret; what was copied since stays. */
  clearSecret: async (): Promise<void> => {
    const written = await secureStore.get(COPIED_SECRET);
    if (!written) return;
    const held = await Clipboard.getStringAsync();
    // The phone shows nothing to an app in the background: the next try may tell more.
    if (!held) return;
    if ((await digest(held)) === written) await Clipboard.setStringAsync('');
    await secureStore.remove(COPIED_SECRET);
  },
};
