import { WEB_APP_URL } from '@/core/config/appConfig';

/** Where somebody signs up with the user's code; empty without one. */
export const cardReferralLink = (code: string): string =>
  code ? `${WEB_APP_URL}/users/sign_up/?ref=${code}&v=1` : '';

/** Where a business signs up with the user's code, and goes on to register its store. */
export const businessReferralLink = (code: string): string =>
  code ? `${cardReferralLink(code)}&redirect_to=/stores/new` : '';
