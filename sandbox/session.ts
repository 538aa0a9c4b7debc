import type { Context, Next } from 'hono';
import type { Person } from './state/person';
import { personOfSession } from './state/sessions';

export interface Signed {
  Variables: { person: Person };
}

/** The person who sent a call, by its three session headers. */
export const personOf = (c: Context): Person | undefined =>
  personOfSession({
    accessToken: c.req.header('access-token'),
    client: c.req.header('client'),
    uid: c.req.header('uid'),
  });

/** Lets only signed-in people through; the routes behind it read them with `c.get('person')`. */
export const signedIn = async (c: Context<Signed>, next: Next) => {
  const person = personOf(c);
  if (!person) return c.json({ errors: ['You need to sign in or sign up before continuing.'] }, 401);
  c.set('person', person);
  await next();
  return undefined;
};
