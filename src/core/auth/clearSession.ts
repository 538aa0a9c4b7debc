import { logger } from '@/core/logging/logger';

const keptByFeatures: (() => void)[] = [];

/** For what a feature keeps of its person, on the device or in memory: it goes with the session. */
export const forgetWithSession = (...forget: (() => void)[]) => void keptByFeatures.push(...forget);

/** Removes the session from the device, each place at the same time. It never fails. */
export const clearSession = async (places: (() => Promise<void> | undefined)[]): Promise<void> => {
  const results = await Promise.allSettled([...places, ...keptByFeatures].map(async (clear) => clear()));
  const failed = results.find((result) => result.status === 'rejected');
  if (!failed) {
    logger.info('Cleared authentication data from storage');
    return;
  }
  logger.error('Error clearing authentication data', failed.reason);
};
