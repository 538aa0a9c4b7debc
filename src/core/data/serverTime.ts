import dayjs from 'dayjs';

const PARTS =
  /^(\d{4}-\d\d-\d\d)(?:[T ]+(\d\d:\d\d(?::\d\d(?:\.\d{1,3})?)?)\d*)?\s*(?:(Z|UTC)|([+-]\d\d)(?::?(\d\d))?)?$/i;

/**
 * The moment that a server names, with a "T" or a blank before the hours; engines differ on the blank. Without a
 * zone it is UTC.
 */
export const serverTime = (text: string | undefined): Date | undefined => {
  const [, day, time = '00:00', , hours, minutes = '00'] = PARTS.exec(text?.trim() ?? '') ?? [];
  const date = new Date(`${day}T${time}${hours ? `${hours}:${minutes}` : 'Z'}`);
  return Number.isNaN(date.getTime()) ? undefined : date;
};

/** A time of a record as the person reads it, in their own time zone; empty where there is none. */
export const formatTime = (time: string | undefined, pattern: string): string => {
  const date = dayjs(time || null);
  return date.isValid() ? date.format(pattern) : '';
};
