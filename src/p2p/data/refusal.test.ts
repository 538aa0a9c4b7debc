/*
 * Checks which text of a refused write reaches the user, by sending bodies through the real error
 * pipeline before refusalText reads them.
 */
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { HttpFailure } from '@/core/http/HttpFailure';
import { refusalText } from './refusal';

const refusedWith = (data: unknown) =>
  getErrorPipeline().normalize(
    new HttpFailure('', { response: { data, status: 422, headers: {}, statusText: '' } }),
  );

const UNKNOWN = 'Something went wrong. Please try again.';

// Nested errors win over a flat list, and a first entry without an error text, like code 7, falls
// through to the message.
test.each([
  [{ errors: { data: { errors: [{ error: 'Deep' }] } }, message: 'Plain' }, 'Deep'],
  [{ errors: [{ error: 'First' }, { error: 'Second' }], message: 'Plain' }, 'First'],
  [{ errors: [{ code: 7 }], message: 'Plain' }, 'Plain'],
  [{ errors: { data: null }, error: 'One' }, 'One'],
  [{ errors: [] }, UNKNOWN],
  ['<html>', UNKNOWN],
])('a refusal with %j reads "%s"', (body, text) => {
  expect(refusalText(refusedWith(body))).toBe(text);
});
