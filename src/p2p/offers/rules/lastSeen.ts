import { formatTime } from '@/core/data/serverTime';

const MINUTE_S = 60;
const HOUR_S = 3600;
const DAY_S = 86_400;

/** When a trader was last online, on one line. A text of the server that names no time is shown as it came. */
export const lastSeenText = (time: string | null | undefined): string => {
  const isThisYear = time?.startsWith(String(new Date().getFullYear()));
  return formatTime(time ?? undefined, isThisYear ? 'MMM D, h:mm A' : 'MMM D, YYYY') || (time ?? '');
};

/** How long ago a trader was last online, in a few letters. */
export const formatLastSeen = (time: string | null | undefined): string => {
  const seconds = Math.floor((Date.now() - Date.parse(time ?? '')) / 1000);
  if (Number.isNaN(seconds)) return '';
  if (seconds < MINUTE_S) return 'Just now';
  if (seconds < HOUR_S) return `${Math.floor(seconds / MINUTE_S)}m ago`;
  if (seconds < DAY_S) return `${Math.floor(seconds / HOUR_S)}h ago`;
  return `${Math.floor(seconds / DAY_S)}d ago`;
};
