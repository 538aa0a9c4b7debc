import { openUrl } from './links';

/** The nearest that a browser has: a new message in its mail program. */
export const openMailInbox = (): Promise<void> => openUrl('mailto:');
