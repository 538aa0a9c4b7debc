import { Hono } from 'hono';
import type { Signed } from '../session';
import { isAuthenticatorCode, secondFactorOf } from '../state/authenticator';

/** The second factor of a sign-in. */
export const security = new Hono<Signed>();

security.post('/two_factor/verify', async (c) => {
  const { two_fa: given } = await c.req.json<{ two_fa?: { code?: string } }>();
  const person = c.get('person');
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
