/*
 * Holds the linked account, the running action and the banner, and lets the kit's answers change
 * them. Connecting and test sharing go through one runner that takes one action at a time, while
 * disconnecting acts at once.
 */
import { useEffect, useState } from 'react';
import { AGENTS_WEB_ORIGIN } from '@/core/config/appConfig';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import type { SnapUserData } from '@/platform/snapKitModule';
import { answerInTime } from '../data/answerInTime';
import { appIconUri, wordsOf } from '../data/shareToSnapchat';
import { snapKit } from '../data/snapKit';

export interface Banner {
  tone: 'ok' | 'error';
  text: string;
}

/** The person's Snapchat account, as far as it is linked on this phone. */
export const useSnapchat = () => {
  // The kit is asked at each drawing whether it is there.
  'use no memo';
  const runOnce = useOneAtATime();
  const latest = useLatestOnly();
  const [isInstalled, setInstalled] = useState<boolean>();
  const [user, setUser] = useState<SnapUserData>();
  const [running, setRunning] = useState<'connect' | 'share'>();
  const [banner, setBanner] = useState<Banner>();

  useEffect(() => {
    const isLatest = latest.start();
    const readLinked = async () => {
      // Without an access token there is nothing to fetch, and the user stays undefined.
      if (!(await snapKit.getAccessToken())) return;
      const linked = await snapKit.fetchUserData();
      if (isLatest()) setUser(linked);
    };
    void snapKit.isSnapchatInstalled().then(setInstalled);
    // An account that cannot be read counts as not linked.
    readLinked().catch(() => undefined);
  }, [latest]);

  // Clears the old banner, then shows what the work returns or the words of its failure. Giving up
  // on an answer doesn't cancel the work, which may still set state afterwards. A failure is
  // caught here, so `running` is reset either way.
  const run = (action: 'connect' | 'share', work: () => Promise<Banner | void>) =>
    void runOnce(async () => {
      setRunning(action);
      setBanner(undefined);
      try {
        const told = await answerInTime(work());
        if (told) setBanner(told);
      } catch (failure) {
        setBanner({ tone: 'error', text: wordsOf(failure, 'Something went wrong. Try again.') });
      }
      setRunning(undefined);
    });

  return {
    isAvailable: snapKit.isAvailable(),
    isInstalled,
    user,
    running,
    banner,
    connect: () =>
      run('connect', async () => {
        // Taken before the login, so that a disconnect during either wait makes this answer stale
        // and links nobody.
        const isLatest = latest.start();
        await snapKit.login();
        const linked = await snapKit.fetchUserData();
        if (!isLatest()) return;
        setUser(linked);
        // The banner may already say that this login got no answer.
        setBanner(undefined);
      }),
    testShare: () =>
      run('share', async () => {
        await snapKit.sharePhoto({
          uri: await appIconUri(),
          caption: 'Testing Tovik by QuimbelSarnix',
          attachmentUrl: `${AGENTS_WEB_ORIGIN}/snap?ref=test`,
        });
        return { tone: 'ok', text: 'Opened Snapchat with the test image.' };
      }),
    disconnect: () => {
      // Makes a connect that is still waiting stale; otherwise its answer would bring the user
      // back after the logout.
      latest.drop();
      snapKit.logout();
      setUser(undefined);
      setBanner(undefined);
    },
  };
};
