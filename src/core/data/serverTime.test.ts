/*
 * Checks how server times are parsed, and how the servers' clock is followed while the phone's own
 * is moved about. The second test is one sequence: each step builds on the offset that the steps
 * before it left in the module.
 */
import { followClock, learnServerTime, serverNow, serverTime } from './serverTime';

test.each([
  ['2024-05-01T10:20:30.456Z', '2024-05-01T10:20:30.456Z'],
  ['2024-05-01 10:20:30 UTC', '2024-05-01T10:20:30.000Z'],
  ['2024-05-01 10:20:30.123456', '2024-05-01T10:20:30.123Z'],
  ['2024-05-01T10:20+02:00', '2024-05-01T08:20:00.000Z'],
  ['2024-05-01T10:20:30+02', '2024-05-01T08:20:30.000Z'],
  ['2024-05-01 10:20:30 -0530', '2024-05-01T15:50:30.000Z'],
  ['2024-05-01', '2024-05-01T00:00:00.000Z'],
  ['2024-13-01', undefined],
  ['soon', undefined],
  [undefined, undefined],
])('%s is %s', (text, moment) => {
  expect(serverTime(text)?.toISOString()).toBe(moment);
});

test('the time is the servers’ also by a phone that is set wrong, and again once it is set right', () => {
  jest.useFakeTimers({ now: Date.parse('2026-05-01T07:00:00Z') });
  const now = () => new Date(serverNow()).toISOString();
  learnServerTime('Fri, 01 May 2026 10:00:00 GMT');
  expect(now()).toBe('2026-05-01T10:00:00.000Z');
  // An answer without a date leaves the offset of three hours as it was.
  learnServerTime(undefined);
  expect(now()).toBe('2026-05-01T10:00:00.000Z');
  jest.setSystemTime(Date.parse('2026-05-01T10:00:04Z'));
  // Four seconds apart is within the 20 allowed, so the offset drops to zero and the phone's time
  // counts.
  learnServerTime('Fri, 01 May 2026 10:00:00 GMT');
  expect(now()).toBe('2026-05-01T10:00:04.000Z');
  followClock(true);
  jest.advanceTimersByTime(1000);
  jest.setSystemTime(Date.parse('2026-05-01T13:00:05Z'));
  // The clock jumped three hours against the steady one, so the offset becomes minus three hours.
  followClock();
  expect(now()).toBe('2026-05-01T10:00:05.000Z');
  jest.setSystemTime(Date.parse('2026-05-01T13:20:05Z'));
  // After a possible sleep the 20 minutes are taken as time that really passed, and the offset
  // stays.
  followClock(true);
  expect(now()).toBe('2026-05-01T10:20:05.000Z');
  // An answer that comes first tells of the jump, too.
  jest.setSystemTime(Date.parse('2026-05-01T07:20:05Z'));
  // This sets the offset to plus three hours and notes the jump; otherwise `followClock` would
  // count the six hours again.
  learnServerTime('Fri, 01 May 2026 10:20:05 GMT');
  followClock();
  expect(now()).toBe('2026-05-01T10:20:05.000Z');
  jest.useRealTimers();
});
