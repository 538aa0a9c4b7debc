import { formatTime, serverNow, serverTime } from '@/core/data/serverTime';

const MINUTE_S = 60;
const HOUR_S = 3600;
const DAY_S = 86_400;

/** When a trader was last online, on one line. A text of the server that names no full time is shown as it came. */
export const lastSeenText = (time: string | null | undefined): string => {
  const date = serverTime(time ?? undefined);
  if (!date) return time ?? '';
  const isThisYear = date.getFullYear() === new Date(serverNow()).getFullYear();
  return formatTime(date.toISOString(), isThisYear ? 'MMM D, h:mm A' : 'MMM D, YYYY');
};

/** How long ago a trader was last online, in a few letters. */
export const formatLastSeen = (time: string | null | undefined): string => {
  const seconds = Math.floor((serverNow() - Number(serverTime(time ?? undefined))) / 1000);
  if (Number.isNaN(seconds)) return '';
  if (seconds < MINUTE_S) return 'Just now';
  if (seconds < HOUR_S) return `${Math.floor(seconds / MINUTE_S)}m ago`;
  if (seconds < DAY_S) return `${Math.floor(seconds / HOUR_S)}h ago`;
  return `${Math.floor(seconds / DAY_S)}d ago`;
};
