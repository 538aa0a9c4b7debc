import * as Font from 'expo-font';
import { singularService } from '@/core/analytics/singularService';
import { pause } from '@/core/flow/pause';
import { devConsole } from '@/core/logging/devConsole';
import { logger } from '@/core/logging/logger';
import { pushNotificationService } from '@/core/push/pushNotificationService';
import { deviceFacts } from '@/platform/device';
import { updates } from '@/platform/updates';
import { fontFiles } from './fontFiles';

const UPDATE_LIMIT_MS = 5000;
const FONTS_LIMIT_MS = 5000;
/** Push and attribution may hold the splash screen no longer than this; then they go on behind it. */
const SERVICES_LIMIT_MS = 5000;

const timeout = async (ms: number, text: string) => {
  await pause(ms);
  throw new Error(text);
};

/** An update that takes longer is fetched all the same, for the next start: nobody's app restarts while they use it. */
const checkForUpdate = async () => {
  try {
    const isFetched = await Promise.race([
      updates.fetch(),
      timeout(UPDATE_LIMIT_MS, 'Update check timed out'),
    ]);
    if (isFetched) await updates.reload();
  } catch (failure) {
    devConsole.error('Update process interrupted:', failure);
  }
};

const reportInstall = async () => {
  const { androidId, buildId, internalBuildId, model } = deviceFacts();
  await singularService.trackAppInstallation('app_installed', {
    first_launch: true,
    device_id: androidId || buildId || internalBuildId || 'unknown',
    platform: 'android',
    model: model ?? '',
  });
};

const startServices = async () => {
  try {
    await pushNotificationService.init();
    await pushNotificationService.registerForPushNotificationsAsync();
    await singularService.initializeSingular();
    await reportInstall();
  } catch (failure) {
    devConsole.warn(failure);
  }
};

/** Everything that happens behind the splash screen. It always ends, and never fails. */
export const prepareApp = async (): Promise<void> => {
  logger.debug('App started');
  await checkForUpdate();
  try {
    await Promise.race([Font.loadAsync(fontFiles), timeout(FONTS_LIMIT_MS, 'Font loading timed out')]);
  } catch (failure) {
    devConsole.warn(failure);
    return;
  }
  await Promise.race([startServices(), pause(SERVICES_LIMIT_MS)]);
};
