import type { Context, Next } from 'hono';
import { personOf, type Signed } from '../session';

/** Lets a call through when its session belongs to the user that the call names. */
export const asUser = async (c: Context<Signed>, next: Next) => {
  const person = personOf(c);
  if (!person) return c.json({ message: 'Unauthorized' }, 401);
  if (c.req.header('x-user-id') !== String(person.id)) return c.json({ message: 'Not your account' }, 403);
  c.set('person', person);
  await next();
  return undefined;
};
