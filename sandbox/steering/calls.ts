import type { Context, Next } from 'hono';
import { personOf } from '../session';

interface Call {
  person?: string;
  journey?: string;
  method: string;
  path: string;
  headers: Record<string, string>;
  body: unknown;
  status: number;
}

const MOST_KEPT = 5000;
const calls: Call[] = [];

/** The fields of a form, in their order; a file is told by its name, type and size. */
const fieldsOf = async (c: Context) => {
  const fields = Object.entries(await c.req.parseBody());
  return Object.fromEntries(
    fields.map(([name, value]) => [
      name,
      value instanceof File ? { name: value.name, type: value.type, size: value.size } : value,
    ]),
  );
};

const bodyOf = async (c: Context): Promise<unknown> => {
  if (c.req.header('content-type')?.startsWith('multipart/form-data')) {
    return fieldsOf(c).catch(() => undefined);
  }
  const text = await c.req.raw.clone().text();
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return text;
  }
};

/** Keeps all calls of the app, for tests that look at them. */
export const keepCalls = async (c: Context, next: Next) => {
  const call: Call = {
    // Read before the call is carried out, because a sign-out ends the session that names the person.
    person: personOf(c)?.email,
    journey: c.req.header('x-journey'),
    method: c.req.method,
    path: c.req.path + (c.req.url.match(/\?.*/)?.[0] ?? ''),
    headers: c.req.header(),
    body: await bodyOf(c),
    status: 0,
  };
  calls.push(call);
  if (calls.length > MOST_KEPT) calls.shift();
  await next();
  call.status = c.res.status;
};

/** The calls that were kept, oldest first. */
export const findCalls = (person?: string, journey?: string) =>
  calls.filter(
    (call) => (!person || call.person === person.toLowerCase()) && (!journey || call.journey === journey),
  );
