/*
 * Checks the short and the full wording of when a trader was last online, at the edges of each
 * unit and for texts without a full time.
 */
import { formatLastSeen, lastSeenText } from './lastSeen';

test.each([
  [-60, 'Just now'],
  [59, 'Just now'],
  [60, '1m ago'],
  [3599, '59m ago'],
  [3600, '1h ago'],
  [5400, '1h ago'],
  [86_399, '23h ago'],
  [86_400, '1d ago'],
])('%i seconds ago reads "%s"', (seconds, text) => {
  // The clock stands still, so that 59 seconds cannot turn into 60 between building the time and
  // reading it.
  jest.useFakeTimers({ now: Date.UTC(2026, 0, 10, 12) });
  expect(formatLastSeen(new Date(Date.now() - seconds * 1000).toISOString())).toBe(text);
  jest.useRealTimers();
});

test('what is no full time is not read as one', () => {
  const vague = ['Recently', 'Dec 24, 8:15 PM'];
  expect([undefined, null, ...vague].map(lastSeenText)).toEqual(['', '', ...vague]);
  expect([undefined, null, '', ...vague].map(formatLastSeen)).toEqual(['', '', '', '', '']);
});
