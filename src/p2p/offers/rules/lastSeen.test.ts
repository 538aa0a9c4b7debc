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
  jest.useFakeTimers({ now: Date.UTC(2026, 0, 10, 12) });
  expect(formatLastSeen(new Date(Date.now() - seconds * 1000).toISOString())).toBe(text);
  jest.useRealTimers();
});

test('no time has no words', () => {
  expect([undefined, null, 'Recently'].map(lastSeenText)).toEqual(['', '', 'Recently']);
  expect([undefined, null, '', 'soon'].map(formatLastSeen)).toEqual(['', '', '', '']);
});
