import { logger } from '@/core/logging/logger';
import { plainStore } from '@/platform/plainStore';

const nameFor = (userId: string | undefined) => `qs-deposit-under-review:${userId ?? 'anon'}`;

const noteFailure = (failure: unknown) => logger.warn('A review cannot be noted', { failure });

/**
 * Notes on this device that a person's details are under review, because the back end does not always say so.
 */
export const depositReview = {
  isUnderWay: async (userId: string | undefined): Promise<boolean> => {
    try {
      return (await plainStore.get(nameFor(userId))) === '1';
    } catch {
      return false;
    }
  },
  begin: (userId: string | undefined) => void plainStore.set(nameFor(userId), '1').catch(noteFailure),
  end: (userId: string | undefined) => void plainStore.remove(nameFor(userId)).catch(noteFailure),
};
