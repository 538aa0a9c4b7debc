/*
 * Pins down how chat text, initials, merged messages, date labels and picture files are derived,
 * mostly at their edge cases.
 */
import { formatDateLabel, getInitials, mergeEntries, pictureFile, plainText, toEntries } from './chatEntries';

// Whatever stands between < and > goes, even in a sum, and an unclosed < takes the rest with it
// unless nothing follows. Entities stay encoded.
test.each([
  ['Hi <b>there</b>', 'Hi there'],
  ['1 < 2 and 3 > 2', '1  2'],
  ['a < b', 'a'],
  ['ends in <', 'ends in <'],
  ['\n  <p>one</p>\n  <p>two &amp; three</p>\n', 'one\n  two &amp; three'],
])('%j is shown as %j', (message, shown) => {
  expect(plainText(message)).toBe(shown);
});

// One word gives its first two letters, several give the initials of the first two. Only a missing
// or empty name falls back to 'QS'; blanks give nothing.
test.each([
  ['ab cd', 'AC'],
  ['abc', 'AB'],
  ['a', 'A'],
  ['ab  cd ef', 'AC'],
  ['', 'QS'],
  [undefined, 'QS'],
  ['  ', ''],
])('the initials of %j', (name, initials) => {
  expect(getInitials(name)).toBe(initials);
});

test('messages come in the order of their times, and once for each id and time', () => {
  const entry = (id: number, created_at: string, is_read = false) =>
    toEntries([{ id, created_at, is_read }])[0]!;
  const first = entry(2, '2026-03-07T10:00:00Z');
  const later = entry(1, '2026-03-07T10:00:01.5Z');
  const seen = entry(2, '2026-03-07T10:00:00Z', true);
  // The second list wins for an equal id and time, so message 2 turns 'seen'.
  expect(mergeEntries([first], [later, seen]).map(({ id, status }) => [id, status])).toEqual([
    [2, 'seen'],
    [1, 'delivered'],
  ]);
  expect(mergeEntries([first], [entry(2, '2026-03-07T10:00:09Z')])).toHaveLength(2);
});

// Passed hours count, not calendar days: 23 hours ago still shows a time, 25 hours ago is
// 'Yesterday'.
test('a date label goes by the days that have passed', () => {
  const now = new Date('2026-03-10T12:00:00Z');
  const label = (time: string) => formatDateLabel(time, now);
  expect(label('2026-03-09T13:00:00Z')).toMatch(/^\d\d:\d\d/);
  expect(label('2026-03-09T11:00:00Z')).toBe('Yesterday');
  expect(label('2026-03-06T12:00:00Z')).toBe('Friday');
  expect(label('2026-03-01T12:00:00Z')).toBe('Mar 1');
  expect(label('2025-12-30T12:00:00Z')).toBe('Dec 30, 2025');
});

test('a picture goes out under the name and type of its file', () => {
  expect(pictureFile('file:///cache/a.b/photo.jpeg')).toMatchObject({
    name: 'photo.jpeg',
    contentType: 'image/jpeg',
  });
  // Without an extension the type is just 'image'.
  expect(pictureFile('blob:https://app.example/5f0c')).toMatchObject({ name: '5f0c', contentType: 'image' });
});
