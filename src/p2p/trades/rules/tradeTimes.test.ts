/*
 * Checks expiry, the wait before a dispute and the countdown against a fixed moment, so that the
 * results do not depend on the clock of the machine.
 */
import { canDispute, countdownParts, withExpiry } from './tradeTimes';

/**
 * Months count from zero in `Date.UTC`: 2 is March, and the clock stands at noon UTC.
 */
const NOW = Date.UTC(2026, 2, 7, 12);
const status = (external_status: string, expired_at?: string) =>
  withExpiry({ id: '1', external_status, expired_at }, NOW).external_status;

test('only a trade that waits for its payment expires, by the clock of the server', () => {
  expect(status('pending_payment', '2026-03-07T11:59:59Z')).toBe('expired');
  expect(status('pending_payment', '2026-03-07T12:00:01Z')).toBe('pending_payment');
  // 12:30 at +01:00 is 11:30 UTC, half an hour before `NOW`.
  expect(status('pending_payment', '2026-03-07T12:30:00+01:00')).toBe('expired');
  expect(status('pending_payment')).toBe('pending_payment');
  expect(status('payment_paid', '2026-03-01T00:00:00Z')).toBe('payment_paid');
});

test('a dispute may be opened three hours after the payment', () => {
  expect(canDispute({ id: '1', paid_at: '2026-03-07T08:59:59Z' }, NOW)).toBe(true);
  expect(canDispute({ id: '1', paid_at: '2026-03-07T09:00:01Z' }, NOW)).toBe(false);
  expect(canDispute({ id: '1' }, NOW)).toBe(false);
});

test('a countdown has no days', () => {
  expect(countdownParts(89)).toEqual(['00', '01', '29']);
  expect(countdownParts(26 * 3600)).toEqual(['26', '00', '00']);
});
