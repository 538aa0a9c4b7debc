/*
 * Asks for access to the pictures, lets the user pick and cut one, and passes it to the caller as
 * a logo file. Refused access and failures are told with a vibration and an alert.
 */
import { useEffect, useRef } from 'react';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import { mayPickImages, pickCutFile, type LocalFile } from '@/platform/filePicker';
import { haptics } from '@/platform/haptics';
import { pickedFiles } from '@/platform/pickedFiles';
import { logoFile } from '../rules/storeSettings';

const ASPECT: [width: number, height: number] = [4, 3];
const QUALITY = 0.8;

/** Lets the merchant choose a logo. Its copy leaves the phone's cache when the screen closes. */
export const useLogoPick = (onPick: (logo: LocalFile) => void) => {
  const { showAlert } = useScreen();
  // Holds the address of each picture picked during this visit, so replaced choices are cleaned up
  // too.
  const picked = useRef<string[]>([]);
  useEffect(() => () => picked.current.forEach(pickedFiles.forget), []);

  const tell = (title: string, message?: string) => {
    haptics.medium();
    showAlert(title, message);
  };

  return async () => {
    try {
      if (!(await mayPickImages())) {
        tell('Sorry, we need camera roll permissions to select an image.');
        return;
      }
      const picture = await pickCutFile(ASPECT, QUALITY);
      // Closing the picker without a choice is no failure and ends silently.
      if (!picture) return;
      // Noted before onPick runs, so the copy is forgotten later even if onPick throws.
      picked.current.push(picture.uri);
      onPick(logoFile(picture));
    } catch (failure) {
      logger.error('Error picking image:', failure);
      tell('Error', 'Failed to select image. Please try again.');
    }
  };
};
