/*
 * Lets a signed-in person change the password and set up, confirm or switch off the second factor.
 * Setting up takes two calls: the first stores a new secret, the second switches the factor on
 * once a code fits that secret. The handlers change the person and factor records in place, after
 * their checks.
 */
import { Hono } from 'hono';
import type { PasswordChange } from '@/account/data/SecurityRepository';
import type { Signed } from '../session';
import { isAuthenticatorCode, newSecret, secondFactorOf } from '../state/authenticator';
import { closeSessionsOf } from '../state/sessions';

const SHORTEST_PASSWORD = 8;

/** Changes of the password and of the second factor. */
export const security = new Hono<Signed>();

security.patch('/users/settings/update_password', async (c) => {
  const { password_data: given } = await c.req.json<{ password_data?: Partial<PasswordChange> }>();
  const person = c.get('person');
  // A body without `password_data` fails here too, as undefined does not equal the password, so
  // `given` is surely set below.
  if (given?.current_password !== person.password) {
    return c.json({ error: 'Current password is invalid' }, 422);
  }
  // An absent password becomes an empty string and fails the length check: 7 characters are
  // refused, 8 pass.
  const { password = '', password_confirmation: confirmation } = given;
  if (password.length < SHORTEST_PASSWORD) return c.json({ error: 'Password is too short' }, 422);
  if (password !== confirmation) {
    return c.json({ error: "Password confirmation doesn't match Password" }, 422);
  }
  person.password = password;
  // Comes after all the checks, so a refused change leaves the sessions as they are.
  closeSessionsOf(person);
  return c.json({ success: true });
});

/** Makes a new key each time; a key counts once a first code made with it was accepted. */
security.post('/two_factor', (c) => {
  const factor = secondFactorOf(c.get('person'));
  // While the factor is on, a new secret would make the codes of the person's authenticator app
  // useless, so it has to be switched off first.
  if (factor.isActive) return c.json({ error: 'Two-factor sign-in is on already' }, 422);
  factor.secret = newSecret();
  return c.json({ data: { otp_secret: factor.secret } });
});

security.delete('/two_factor', async (c) => {
  const { two_fa: given } = await c.req.json<{ two_fa?: { password?: string } }>();
  const person = c.get('person');
  if (given?.password !== person.password) return c.json({ error: 'Invalid password' }, 422);
  secondFactorOf(person).isActive = false;
  return c.json({ success: true });
});

security.post('/two_factor/verify', async (c) => {
  const { two_fa: given } = await c.req.json<{ two_fa?: { code?: string } }>();
  const person = c.get('person');
  // Stands before the look at the code, so even a right code does not switch the factor on for a
  // locked account.
  if (person.isLocked) {
    return c.json({ type: 'account_locked', error: 'Your account has been locked.' }, 423);
  }
  const factor = secondFactorOf(person);
  if (!isAuthenticatorCode(factor.secret, given?.code ?? '')) {
    return c.json({ error: 'Invalid OTP code' }, 422);
  }
  factor.isActive = true;
  return c.json({ success: true });
});
