import { useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { logger } from '@/core/logging/logger';
import { mayPickImages, pickCutFile, type PickedFile } from '@/platform/filePicker';
import { pickedFiles } from '@/platform/pickedFiles';
import { storeProfileRepository } from '../../data/StoreProfileRepository';
import { logoProblem } from '../../rules/form/checks';
import { logoFile } from '../../rules/form/logoFile';

const SQUARE: [width: number, height: number] = [1, 1];
const QUALITY = 0.9;

const NO_ACCESS = 'Allow photo access to pick a logo, or paste an image link.';
const NO_UPLOAD = "Image upload isn't available right now. Paste an image link instead.";

/** A logo from the phone's pictures, or by its link where that does not work. */
export const useLogoUpload = (userId: string | undefined, onUploaded: (logoUrl: string) => void) => {
  const runOnce = useOneAtATime();
  const [isBusy, setBusy] = useState(false);
  const [error, setError] = useState<string>();
  const [isLinkOpen, setLinkOpen] = useState(false);

  const pick = async (): Promise<PickedFile | undefined> => {
    if (await mayPickImages()) return pickCutFile(SQUARE, QUALITY);
    setError(NO_ACCESS);
    return undefined;
  };

  const upload = async (image: PickedFile, owner: string) => {
    const file = logoFile(image);
    const problem = logoProblem(file.contentType, image.size);
    setError(problem);
    if (problem) return;
    setBusy(true);
    try {
      onUploaded(await storeProfileRepository.uploadLogo(owner, file));
    } catch {
      setError(NO_UPLOAD);
      setLinkOpen(true);
    } finally {
      setBusy(false);
    }
  };

  return {
    isBusy,
    error,
    isLinkOpen,
    openLink: () => setLinkOpen(true),
    /** A link that is typed, or no logo at all, leaves nothing of what went wrong. */
    clearError: () => setError(undefined),
    choose: () =>
      runOnce(async () => {
        if (!userId) return;
        setError(undefined);
        try {
          const image = await pick();
          if (!image) return;
          await upload(image, userId);
          pickedFiles.forget(image.uri);
        } catch (failure) {
          logger.error('Failed to pick a store logo', { message: String(failure) });
          setError(NO_UPLOAD);
          setLinkOpen(true);
        }
      }),
  };
};
