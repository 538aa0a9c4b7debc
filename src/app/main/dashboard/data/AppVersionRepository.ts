/*
 * Wraps two background calls, a download count and a store version check, so that a failure ends
 * in the log or a report and not in the caller.
 */
import { report } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { logger } from '@/core/logging/logger';
import { checkStoreVersion, type StoreVersionCheck } from '@/platform/storeVersion';

/** Counts installations of the app, and asks the store for a newer version. Neither call ever fails. */
export class AppVersionRepository {
  constructor(private readonly client: ApiClient = apiClientV2) {}

  async trackDownload(): Promise<void> {
    try {
      // Each call adds 1 and nothing here remembers earlier ones, so the caller decides how often
      // to count.
      await this.client.post('/v1/analytics/mobile_app_downloads', { app: { android_count: 1 } });
      logger.info('Tracked app download for platform', { platform: 'android' });
    } catch (failure) {
      report('Failed to track download', failure);
    }
  }

  async checkStoreVersion(): Promise<StoreVersionCheck> {
    logger.debug('Checking app version against store version');
    try {
      // The bare name is the imported function, not this method. Without await, a rejection would
      // bypass the catch.
      return await checkStoreVersion();
    } catch (failure) {
      logger.error('Version check failed', failure);
      // A failed check reads as "no update needed".
      return { isNeeded: false, storeUrl: '' };
    }
  }
}

export const appVersionRepository = new AppVersionRepository();
