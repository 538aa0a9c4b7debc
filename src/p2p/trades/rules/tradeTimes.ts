import { serverNow } from '@/core/data/serverTime';
import type { P2PTrade } from '../../data/tradeRecords';

export const HOURS_BEFORE_DISPUTE = 3;
const HOUR_MS = 3_600_000;

/** The moment some hours after a time, in milliseconds since the epoch; null without a time. */
export const momentAfter = (time: string | undefined, hours = 0): number | null => {
  const moment = Date.parse(time ?? '');
  return Number.isNaN(moment) ? null : moment + Math.max(0, hours) * HOUR_MS;
};

const isPast = (moment: number | null, now: number) => moment !== null && moment < now;

/**
 * A trade as it stands now: it counts as expired once the time to pay has run out, whatever its record says.
 */
export const withExpiry = (trade: P2PTrade, now = serverNow()): P2PTrade =>
  trade.external_status === 'pending_payment' && isPast(momentAfter(trade.expired_at), now)
    ? { ...trade, external_status: 'expired' }
    : trade;

export const canDispute = ({ paid_at }: P2PTrade, now = serverNow()) =>
  isPast(momentAfter(paid_at, HOURS_BEFORE_DISPUTE), now);

/** A countdown as hours, minutes and seconds of two digits each; days are counted as hours. */
export const countdownParts = (seconds: number): string[] =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map((part) =>
    String(part).padStart(2, '0'),
  );
