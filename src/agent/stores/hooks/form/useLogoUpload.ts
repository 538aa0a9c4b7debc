/*
 * Lets a user pick a square picture, checks it and uploads it, then hands the resulting address to
 * onUploaded. Two guards work together: runOnce keeps a second choice from starting during the
 * first, and uploads marks which request still counts, so a late answer changes nothing.
 */
import { useState } from 'react';
import { refusalWords } from '@/core/errors/errorPipeline';
import { useLatestOnly } from '@/core/flow/latestOnly';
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

interface LogoUploadOptions {
  userId?: string;
  onUploaded: (logoUrl: string) => void;
  onProblem: () => void;
}

/** A logo from the phone's pictures, or by its link where that does not work. */
export const useLogoUpload = ({ userId, onUploaded, onProblem }: LogoUploadOptions) => {
  const runOnce = useOneAtATime();
  const uploads = useLatestOnly();
  const [isBusy, setBusy] = useState(false);
  const [isLinkOpen, setLinkOpen] = useState(false);
  const [problem, setProblem] = useState<string>();

  const tell = (text: string) => {
    setProblem(text);
    onProblem();
  };

  // Opens the link field as the way out; a picture that is merely unfit does not, since another
  // one may do.
  const fail = (failure: unknown) => {
    tell(refusalWords(failure) ?? NO_UPLOAD);
    setLinkOpen(true);
  };

  const pick = async (): Promise<PickedFile | undefined> => {
    if (await mayPickImages()) return pickCutFile(SQUARE, QUALITY);
    tell(NO_ACCESS);
    return undefined;
  };

  const upload = async (image: PickedFile, owner: string) => {
    const file = logoFile(image);
    // Checked before the upload is marked as started, so an unfit picture never turns isBusy on.
    const unfit = logoProblem(file.contentType, image.size);
    if (unfit) {
      tell(unfit);
      return;
    }
    const isLatest = uploads.start();
    setBusy(true);
    try {
      const logoUrl = await storeProfileRepository.uploadLogo(owner, file);
      if (isLatest()) onUploaded(logoUrl);
    } catch (failure) {
      if (isLatest()) fail(failure);
    }
    // An upload that was dropped must not clear the busy state of a newer one.
    if (isLatest()) setBusy(false);
  };

  return {
    isBusy,
    isLinkOpen,
    /** Why the last picture is not the logo. */
    problem,
    openLink: () => setLinkOpen(true),
    /** What is on its way no longer counts. */
    drop: () => {
      uploads.drop();
      // The old request may still be running; releasing the guard lets a new choice begin without
      // waiting for it.
      runOnce.release();
      setBusy(false);
      setProblem(undefined);
    },
    choose: () =>
      runOnce(async () => {
        if (!userId) return;
        setProblem(undefined);
        try {
          const image = await pick();
          if (!image) return;
          await upload(image, userId);
          // Reached after a failed request too, as upload catches that itself. The picture must
          // last until the upload has ended.
          pickedFiles.forget(image.uri);
        } catch (failure) {
          logger.error('Failed to pick a store logo', failure);
          fail(failure);
        }
      }),
  };
};
