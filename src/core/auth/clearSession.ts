import { logger } from '@/core/logging/logger';

/** Removes the session from the device, each place at the same time. It never fails. */
export const clearSession = async (places: (() => Promise<void> | undefined)[]): Promise<void> => {
  const results = await Promise.allSettled(places.map(async (clear) => clear()));
  const failed = results.find((result) => result.status === 'rejected');
  if (!failed) {
    logger.info('Cleared authentication data from storage');
    return;
  }
  const { reason } = failed;
  logger.error('Error clearing authentication data', {
    error: reason instanceof Error ? reason.message : reason,
  });
};
