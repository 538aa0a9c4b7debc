import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import type { HttpBindings } from '@hono/node-server';
import type { Context, Next } from 'hono';
import { personOf } from '../session';

/** Changes how the next matching call is answered: late, in another way, or not at all. */
export interface Detour {
  /** Part of the call's path. */
  path: string;
  method?: string;
  /** The e-mail address of the caller. Calls without a session can be told apart by their journey instead. */
  person?: string;
  journey?: string;
  /** How many calls are answered in this way; one unless given. */
  times?: number;
  delayMs?: number;
  status?: number;
  body?: unknown;
  /** Cuts the connection before the request is carried out, or after it, so that only the answer is lost. */
  drop?: 'before' | 'after';
  /**
   * Answers at once with `status`, like a gateway that gave up waiting, and carries the request out so much
   * later.
   */
  carriedOutAfterMs?: number;
}

const detours: (Detour & { times: number })[] = [];

export const addDetour = (detour: Detour) => {
  detours.push({ times: 1, ...detour });
};

const takeDetour = (c: Context): Detour | undefined => {
  const person = personOf(c)?.email;
  const place = detours.findIndex(
    (detour) =>
      c.req.path.includes(detour.path) &&
      (!detour.method || detour.method.toUpperCase() === c.req.method) &&
      (!detour.person || detour.person.toLowerCase() === person) &&
      (!detour.journey || detour.journey === c.req.header('x-journey')),
  );
  const detour = detours[place];
  if (detour && --detour.times <= 0) detours.splice(place, 1);
  return detour;
};

const cut = (c: Context) => {
  (c.env as HttpBindings).incoming.socket.destroy();
  return RESPONSE_ALREADY_SENT;
};

export const followDetours = async (c: Context, next: Next) => {
  const detour = takeDetour(c);
  if (!detour) return next();
  if (detour.drop === 'before') return cut(c);
  if (detour.delayMs) await new Promise((resolve) => setTimeout(resolve, detour.delayMs));
  if (detour.carriedOutAfterMs !== undefined) setTimeout(() => void next(), detour.carriedOutAfterMs);
  if (detour.status) return c.json(detour.body ?? {}, detour.status as 200);
  await next();
  if (detour.drop === 'after') c.res = cut(c);
  return undefined;
};
