import { clipboard } from './clipboard';
import { showToast } from './toast';

/** A browser on a desk has nobody to hand it to: the text is copied. */
export const shareText = async ({ message }: { message: string }): Promise<boolean> => {
  await clipboard.write(message);
  showToast('Copied');
  return true;
};
