/*
 * Checks what each kind of field keeps of a typed or pasted text, which finished texts are
 * accepted, and the limits of a date of birth. The dates are measured from a fixed today, so the
 * results don't change with the calendar.
 */
import { ageFrom, dobError, maxBirthDate } from './birthDate';
import { isEmail, isName, isPhone, sanitize, type InputKind } from './textInput';

// The numbers with a doubled calling code come in two forms: with a second plus the first code
// goes at once, without one it goes only when there are more than 15 digits.
test.each<[InputKind, string, string]>([
  ['name', "Abc-Def  G'Hij3", "Abc-Def G'Hij"],
  ['phone', ' +1 (555) 010-0199', '+15550100199'],
  ['phone', '12345678901234567', '123456789012345'],
  ['phone', '+234+234 801 234 5678', '+2348012345678'],
  ['phone', '+225225 07 12 34 56 78', '+2250712345678'],
  ['phone', '+22500225 0712345678', '+2250712345678'],
  ['phone', '+65+65 8123 4567', '+6581234567'],
  ['phone', '+234+', '+234'],
  ['idNumber', 'ab-12 3', 'AB-123'],
  ['address', '12 Main St. #4 <b>', '12 Main St. #4 b'],
  ['account', '0.0.12a', '0.0.12'],
  ['account', '0,0,12', '0.0.12'],
])('a field for %s keeps %j as %j', (kind, text, kept) => expect(sanitize(kind, text)).toBe(kept));

test.each([
  [isPhone, ['+1234567'], ['+123456', '1234567']],
  [isName, ["X'Yz", "O'", 'José'], ['-', "'.", 'Abc3', '  ', '']],
  [isEmail, [' a.b+c@d-e.co '], ['a@b', 'a@b.c', 'a b@c.de']],
])('%p', (test, accepted, refused) => {
  // Refused texts come last, so one that slips through makes the filtered list longer than the
  // accepted one.
  expect([...accepted, ...refused].filter(test)).toEqual(accepted);
});

test('dates of birth', () => {
  // Months count from 0, so this is 15 June 2026, and somebody born on 2008-06-15 turns 18 that
  // very day.
  const today = new Date(2026, 5, 15, 10);
  expect(
    ['2008-06-15', '2008-06-16', '2001-13-01', '01/02/2001', '2027-01-01', '1900-01-01', '0050-06-15'].map(
      (text) => dobError(text, today),
    ),
  ).toEqual([
    undefined,
    'You must be at least 18.',
    'Enter a valid date of birth.',
    'Enter a valid date of birth.',
    'Enter a valid date of birth.',
    'Enter a valid date of birth.',
    'Enter a valid date of birth.',
  ]);
  expect(ageFrom('2001-02-29', today)).toBeUndefined();
  // 2010 has no 29 February, so the date rolls over to 1 March.
  expect(maxBirthDate(new Date(2028, 1, 29))).toEqual(new Date(2010, 2, 1));
});
