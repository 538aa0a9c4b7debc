import { WEB_SITE_URL } from '@/core/config/appConfig';
import { logger } from '@/core/logging/logger';
import { showAlert } from '@/platform/alerts';
import { openInAppBrowser } from '@/platform/links';

/** Shows a page of help about cards, by its path on the web site. */
export const openCardGuide = async (path: string) => {
  try {
    await openInAppBrowser(`${WEB_SITE_URL}${path}`);
  } catch (failure) {
    logger.error('Error opening link:', failure);
    showAlert('Error', 'Unable to open the link. Please try again later.');
  }
};
