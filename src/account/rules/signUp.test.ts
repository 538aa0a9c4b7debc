/*
 * Checks which sign-up fields are refused, and how a server's refusal is worded for the person.
 */
import { signUpMistakes, signUpFailureText, type SignUpFields } from './signUp';

const valid: SignUpFields = {
  firstName: 'Ada',
  lastName: 'Moreno',
  email: 'ada@example.com',
  password: 'secret-1'.replace('-', '!'),
  confirmPassword: 'secret!1',
  terms: true,
};

// Each row changes a valid form. In the last one confirmPassword is not refused, since two empty
// passwords are equal.
test.each<[Partial<SignUpFields>, string[]]>([
  [{}, []],
  [{ firstName: " Anne-Marie O'Neil" }, []],
  [{ firstName: 'Ada-' }, ['firstName']],
  [{ firstName: 'José' }, ['firstName']],
  [{ lastName: 'McQuimbelson' }, ['lastName']],
  [{ password: 'secret1!', confirmPassword: 'secret1' }, ['confirmPassword']],
  [{ password: 'secret 1!', confirmPassword: 'secret 1!' }, ['password']],
  [{ password: 'short1!', confirmPassword: 'short1!' }, ['password']],
  [
    { firstName: '', lastName: '', email: '', password: '', confirmPassword: '', terms: false },
    ['firstName', 'lastName', 'email', 'password', 'terms'],
  ],
])('%j is refused for %j', (change, refused) => {
  // Comparing arrays also fixes the order of the fields, which is that in signUpMistakes.
  expect(Object.keys(signUpMistakes({ ...valid, ...change }))).toEqual(refused);
});

// With nothing after the label, the whole message is shown as it came.
test.each([
  ['full_messages: Email has already been taken', 'Email has already been taken'],
  ['full_messages: ', 'full_messages: '],
  ['Busy', 'Busy'],
  ['', 'Something went wrong. Please try again.'],
])('a refusal %j reads %j', (message, text) => expect(signUpFailureText(message)).toBe(text));
