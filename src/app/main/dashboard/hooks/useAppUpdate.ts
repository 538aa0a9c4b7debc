/*
 * Counts a new installation once and then asks the store whether a newer version exists. Both
 * steps run one after the other when the hook mounts; a failure to count is logged and does not
 * keep the store from being asked. The store's answer fills the two state values, from which the
 * caller learns of the update and handleUpdate opens the store.
 */
import { useEffect, useState } from 'react';
import { logger } from '@/core/logging/logger';
import { isPhysicalDevice } from '@/platform/device';
import { openUrl } from '@/platform/links';
import { plainStore } from '@/platform/plainStore';
import { appVersionRepository } from '../data/AppVersionRepository';

const TRACKED = 'APP_VERSION_TRACKED';

/** Counts this installation of the app once. */
const trackAppDownload = async () => {
  try {
    if (await plainStore.get(TRACKED)) return;
    await appVersionRepository.trackDownload();
    // Set only after trackDownload has returned: if that throws, the mark stays unset and the next
    // mount tries again.
    await plainStore.set(TRACKED, 'true');
    logger.info('Tracked new android installation');
  } catch (failure) {
    logger.error('Error tracking app download:', failure);
  }
};

/** Whether the store has a newer version of the app, and the way to it. */
export const useAppUpdate = () => {
  const [isNeeded, setNeeded] = useState(false);
  const [storeUrl, setStoreUrl] = useState('');

  useEffect(() => {
    const checkVersionOnDevice = async () => {
      if (!isPhysicalDevice) {
        logger.debug('Running on emulator, skipping version check');
        return;
      }
      const store = await appVersionRepository.checkStoreVersion();
      if (!store.isNeeded) return;
      // The address is set before the flag, so no render offers the update without the address
      // that came with it.
      setStoreUrl(store.storeUrl);
      setNeeded(true);
    };
    const init = async () => {
      await trackAppDownload();
      await checkVersionOnDevice();
    };
    void init();
  }, []);

  const handleUpdate = () => {
    logger.debug('Opening the store', { storeUrl });
    if (storeUrl) openUrl(storeUrl).catch((failure) => logger.error('Error opening the store:', failure));
  };

  return { isNeeded, handleUpdate };
};
