/*
 * Gives a signed-in person a fresh random token for the identity check, but only for the applicant
 * id in that person's own verification record.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import type { Signed } from '../session';
import { verificationRecordOf } from '../state/verification';

/** Gives out the tokens for the company that checks identities. */
export const identityChecks = new Hono<Signed>();

identityChecks.post('/sumsub/access_token', async (c) => {
  const { user_external_id: id } = await c.req.json<{ user_external_id?: string }>();
  // An absent id and somebody else's id get the same 404.
  if (!id || id !== verificationRecordOf(c.get('person')).external_user_id) {
    return c.json({ message: 'No such applicant' }, 404);
  }
  return c.json({ token: `check-${randomUUID()}`, userId: id });
});
