import { AGENTS_WEB_ORIGIN } from '@/core/config/appConfig';
import { bundledImageUri } from '@/platform/bundledImage';
import { answerInTime } from './answerInTime';
import { demoSnapKit, snapKit } from './snapKit';

const APP_ICON = require('../../../assets/images/app/icon.png') as number;

export const appIconUri = () => bundledImageUri(APP_ICON);

/** What a failure says, or words of the screen's own. */
export const wordsOf = (failure: unknown, fallback: string): string => {
  const message = (failure as { message?: unknown } | null | undefined)?.message;
  return typeof message === 'string' && message ? message : fallback;
};

/** A page of the circles on the agents web site. */
export const snapLink = (path: string) => `${AGENTS_WEB_ORIGIN}/snap${path}`;

/** Shares the app's picture with a link back to a circle, and answers what to tell the person. It never fails. */
export const shareToSnapchat = async (caption: string, path: string): Promise<string> => {
  try {
    const attachmentUrl = `${snapLink(path)}${path.includes('?') ? '&' : '?'}ref=you`;
    if (!snapKit.isAvailable()) {
      await demoSnapKit.sharePhoto({ uri: '', caption, attachmentUrl });
      return 'On a phone with Snapchat, this opens the camera with the card and a link back here.';
    }
    const uri = await appIconUri();
    await answerInTime(snapKit.sharePhoto({ uri, caption, attachmentUrl }));
    return 'Opened Snapchat.';
  } catch (failure) {
    return wordsOf(failure, "Couldn't open Snapchat. Try again.");
  }
};
