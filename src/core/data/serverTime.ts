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

/** What a phone's clock may be off, or an answer late, without anybody minding. */
const CLOSE_MS = 20_000;

/** How far the servers' clock is ahead of the phone's, which people set by hand, also in a wrong time zone. */
let aheadMs = 0;

/** How far the phone's clock is ahead of its steady one, which nobody can set. */
const lead = () => Date.now() - performance.now();
let lastLead = lead();

/** Learns what time it is from the `Date` of an answer. */
export const learnServerTime = (date: string | undefined) => {
  const difference = Date.parse(date ?? '') - Date.now();
  if (Number.isNaN(difference)) return;
  aheadMs = Math.abs(difference) < CLOSE_MS ? 0 : difference;
  lastLead = lead();
};

/**
 * To be called each second while somebody looks on: then the servers' time stays what it is when the phone's clock is
 * set. The steady clock stands still while the phone sleeps, so `mayHaveSlept` is to be told.
 */
export const followClock = (mayHaveSlept = false) => {
  const jump = lead() - lastLead;
  lastLead += jump;
  if (!mayHaveSlept && Math.abs(jump) > CLOSE_MS) aheadMs -= jump;
};

/** The time by the servers' clock, in milliseconds since the epoch: for whatever ends at a moment that they name. */
export const serverNow = () => Date.now() + aheadMs;

/** A time of a record as the person reads it, in their own time zone; empty where there is none. */
export const formatTime = (time: string | undefined, pattern: string): string => {
  const date = dayjs(time || null);
  return date.isValid() ? date.format(pattern) : '';
};
