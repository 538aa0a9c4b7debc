/*
 * Signs people in and out and tells a client whom its token belongs to. A sign-in runs the e-mail
 * address and password through one check, which also counts failures on the person; a pass clears
 * that count, opens a session and sends its token in response headers. Later requests are matched
 * to a person by `personOf`. Both the sign-in and the token check build their answer with
 * `userOf`, so the client reads one shape.
 */
import { Hono } from 'hono';
import type { User } from '@/core/auth/session';
import { personOf } from '../session';
import { secondFactorOf } from '../state/authenticator';
import { personByEmail } from '../state/people';
import type { Person } from '../state/person';
import { preferencesOf } from '../state/profile';
import { closeSession, openSession } from '../state/sessions';

const MOST_FAILED_SIGN_INS = 5;

const BAD_CREDENTIALS = 'Invalid login credentials. Please try again.';
const LOCKED = 'Your account has been locked due to an excessive number of unsuccessful sign in attempts.';
const UNCONFIRMED =
  'Your account is not confirmed yet. Please follow the instructions in the e-mail we sent you.';

export const userOf = (person: Person): User => ({
  id: person.id,
  email: person.email,
  first_name: person.firstName,
  last_name: person.lastName,
  username: person.username,
  preferred_username: person.username,
  alternate_currency: preferencesOf(person).alternate_currency,
  referral_code: person.referralCode,
  blocked: person.isBlocked,
  otp_required_for_login: secondFactorOf(person).isActive,
});

/**
 * The count is kept on the person and so runs on across requests. With a limit of 5, the first
 * four failures leave the account open and the fifth locks it.
 */
const countFailure = (person: Person) => {
  person.failedSignIns += 1;
  if (person.failedSignIns >= MOST_FAILED_SIGN_INS) person.isLocked = true;
};

/** Why a sign-in is refused; nothing when it is not. */
const refusal = (person: Person | undefined, password: unknown): string | undefined => {
  if (!person) return BAD_CREDENTIALS;
  // Tested before the password, so a locked account is refused even with the right one, and the
  // attempt is not counted.
  if (person.isLocked) return LOCKED;
  if (person.password !== password) {
    countFailure(person);
    // The lock is read again because the count may just have set it: the fifth failure already
    // gets the lock message.
    return person.isLocked ? LOCKED : BAD_CREDENTIALS;
  }
  return person.isConfirmed ? undefined : UNCONFIRMED;
};

/** The routes to sign in and out. */
export const auth = new Hono();

auth.post('/sign_in', async (c) => {
  const { email, password } = await c.req.json();
  const person = personByEmail(String(email));
  const reason = refusal(person, password);
  // `refusal` already covers a missing person; the second test only narrows the type for the lines
  // below.
  if (reason || !person) return c.json({ success: false, errors: [reason] }, 401);
  person.failedSignIns = 0;
  const session = openSession(person);
  c.header('access-token', session.accessToken);
  c.header('client', session.client);
  c.header('uid', session.uid);
  c.header('expiry', String(session.expiry));
  c.header('token-type', 'Bearer');
  return c.json({ data: userOf(person) });
});

auth.delete('/sign_out', (c) => {
  if (!personOf(c))
    return c.json({ success: false, errors: ['User was not found or was not logged in.'] }, 404);
  closeSession(c.req.header('access-token') ?? '');
  return c.json({ success: true });
});

auth.get('/validate_token', (c) => {
  const person = personOf(c);
  if (!person) return c.json({ success: false, errors: ['Invalid login credentials'] }, 401);
  return c.json({ success: true, data: userOf(person) });
});
