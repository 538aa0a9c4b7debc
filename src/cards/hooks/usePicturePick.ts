import { useEffect, useRef } from 'react';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import { mayPickImages, pickCutFile, type PickedFile } from '@/platform/filePicker';
import { pickedFiles } from '@/platform/pickedFiles';

const ASPECT: [width: number, height: number] = [4, 3];

/**
 * Lets the person choose a picture from the phone's library; nothing when they think better of it. Without
 * access to the library it says so, in the words of the screen.
 */
export const usePicturePick = (title: string, message?: string, quality = 1) => {
  const { showAlert } = useScreen();
  return async (): Promise<PickedFile | undefined> => {
    try {
      if (await mayPickImages()) return await pickCutFile(ASPECT, quality);
      showAlert(title, message);
    } catch (failure) {
      logger.error('Error picking image:', failure);
      showAlert('Error', 'Failed to pick image. Please try again.');
    }
    return undefined;
  };
};

/**
 * Like `usePicturePick`, for a form that is sent or given up when it closes: then its pictures leave the
 * phone's cache.
 */
export const usePictureForNow = (title: string, message?: string) => {
  const pick = usePicturePick(title, message);
  const picked = useRef<string[]>([]);
  useEffect(() => () => picked.current.forEach(pickedFiles.forget), []);
  return async () => {
    const picture = await pick();
    if (picture) picked.current.push(picture.uri);
    return picture;
  };
};
