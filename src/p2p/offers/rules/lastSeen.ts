import { serverTime } from '@/core/data/serverTime';

const MINUTE_S = 60;
const HOUR_S = 3600;
const DAY_S = 86_400;

/** How long ago a trader was last online, in a few letters. */
export const formatLastSeen = (time: string | null | undefined): string => {
  const date = serverTime(time ?? undefined);
  if (!date) return '';
  const seconds = Math.floor((Date.now() - date.getTime()) / 1000);
  if (seconds < MINUTE_S) return 'Just now';
  if (seconds < HOUR_S) return `${Math.floor(seconds / MINUTE_S)}m ago`;
  if (seconds < DAY_S) return `${Math.floor(seconds / HOUR_S)}h ago`;
  return `${Math.floor(seconds / DAY_S)}d ago`;
};
