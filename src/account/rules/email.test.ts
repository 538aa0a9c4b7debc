/*
 * Holds the four email rules against one table, so that a change to a shared pattern shows in
 * every form it touches.
 */
import { accountEmailError, newCodeEmailError, resendEmailError, signUpEmailError } from './email';

/**
 * The order is that of the columns in the table below.
 */
const rules = [accountEmailError, signUpEmailError, newCodeEmailError, resendEmailError];

test.each([
  ['ada@example.com', [true, true, true, true]],
  [' ada@example.com ', [false, true, true, true]],
  ['Ada.Moreno@example.com', [true, true, true, true]],
  ['ada+x@example.com', [true, false, true, false]],
  ['ada_x@example.com', [true, false, true, true]],
  ['ada..x@example.com', [true, false, true, false]],
  ['ada@@example.com', [true, false, false, false]],
  ['ada@example.c', [true, true, true, false]],
  ['ada@example.info', [true, true, true, false]],
  ['ada@example', [false, false, false, false]],
  ['a da@example.com', [false, false, false, false]],
  ['  ', [false, false, false, false]],
])('%j is accepted at sign-in, sign-up, for a new code, for a resend: %j', (email, accepted) => {
  expect(rules.map((errorOf) => errorOf(email) === '')).toEqual(accepted);
});

// The 60 letters are short enough to reach the patterns; the other two texts exceed 254 characters
// and are stopped by their length.
test.each(['a'.repeat(60), '@.'.repeat(50_000), 'ada@' + 'a.'.repeat(50_000) + 'com'])(
  'a long text is judged at once',
  (text) => {
    const from = Date.now();
    expect(rules.map((errorOf) => errorOf(text) === '')).toEqual([false, false, false, false]);
    expect(Date.now() - from).toBeLessThan(2000);
  },
);
