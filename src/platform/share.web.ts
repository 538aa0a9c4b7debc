import { clipboard } from './clipboard';
import { showToast } from './toast';

/** A browser on a desk has no other app to hand the text to: it is copied. */
export const shareText = async ({ message }: { message: string }): Promise<void> => {
  await clipboard.write(message);
  showToast('Copied');
};
