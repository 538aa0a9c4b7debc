/*
 * Pins the order in which mistakes in a password change are reported, since each row gets a little
 * further than the one above.
 */
import { passwordChangeError } from './changePassword';

// Spaces count: one at the end breaks the match, and eight of them pass as a password.
test.each([
  ['', '', '', 'Current password is required.'],
  ['old', '', 'x', 'New password is required.'],
  ['old', '1234567', '', 'New password must be at least 8 characters long.'],
  ['old', '12345678', '', 'Password confirmation is required.'],
  ['old', '12345678', '12345678 ', 'New password and confirmation do not match.'],
  [' ', '        ', '        ', undefined],
])('"%s", "%s", "%s": %s', (current_password, password, password_confirmation, told) => {
  expect(passwordChangeError({ current_password, password, password_confirmation })).toBe(told);
});
