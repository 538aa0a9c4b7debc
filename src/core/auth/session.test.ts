/*
 * Pins down how `readUser` turns loosely typed server or stored data into a `User`, and that
 * `userStorage` gives null for a record without a usable id.
 */
import { plainStore } from '@/platform/plainStore';
import { readUser } from './session';
import { userStorage } from './userStorage';

test.each([
  [false, false],
  [0, false],
  ['false', false],
  ['0', false],
  ['', false],
  [null, false],
  [undefined, false],
  [true, true],
  [1, true],
  ['true', true],
  ['yes', true],
  [{}, true],
])('a second factor of %p means %p', (value, expected) => {
  expect(readUser({ id: 7, otp_required_for_login: value })?.otp_required_for_login).toBe(expected);
});

test('a user has the fields that the app names, each in its own type', () => {
  const given = {
    id: '7',
    email: 'a@b.c',
    first_name: null,
    referral_code: 12,
    blocked: 0,
    encrypted_password: 'x',
  };
  // The id "7" becomes 7 and the code 12 becomes "12", while missing names turn into empty text
  // and `encrypted_password` is left out.
  expect(readUser({ ...given, otp_required_for_login: '1' })).toEqual({
    id: 7,
    email: 'a@b.c',
    first_name: '',
    last_name: '',
    referral_code: '12',
    blocked: false,
    otp_required_for_login: true,
  });
});

// `readUser` takes an id only from text or a number: a plain `Number(true)` would give 1, a valid
// id.
test.each(['', '{', 'null', '[]', '"Ada"', '{"id":null}', '{"id":true}', '{"id":"x"}'])(
  'the stored user %j is nobody',
  async (stored) => {
    await plainStore.set('user_data', stored);
    expect(await userStorage.getUser()).toBeNull();
  },
);
