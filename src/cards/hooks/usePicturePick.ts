import { useScreen } from '@/core/navigation/useScreen';
import { mayPickImages, pickCutFile, type PickedFile } from '@/platform/filePicker';

const ASPECT: [width: number, height: number] = [4, 3];

/**
 * Lets the person choose a picture from the phone's library; nothing when they think better of it. Without
 * access to the library it says so, in the words of the screen.
 */
export const usePicturePick = (title: string, message?: string, quality = 1) => {
  const { showAlert } = useScreen();
  return async (): Promise<PickedFile | undefined> => {
    if (await mayPickImages()) return pickCutFile(ASPECT, quality);
    showAlert(title, message);
    return undefined;
  };
};
