import { setTimeout } from 'node:timers/promises';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import type { HttpBindings } from '@hono/node-server';
import type { Context, Next } from 'hono';
import { personOf } from '../session';

/** Changes how the next matching call is answered: in another way, or not at all. */
export interface Detour {
  /** Part of the call's path. */
  path: string;
  method?: string;
  /** The e-mail address of the caller. Calls without a session can be told apart by their journey instead. */
  person?: string;
  journey?: string;
  /** How many calls are answered in this way; one unless given. */
  times?: number;
  status?: number;
  body?: unknown;
  /** Cuts the connection before the request is carried out, or after it, so that only the answer is lost. */
  drop?: 'before' | 'after';
  /**
   * Carries the request out although `status` denies it: before the answer, or "later", as behind a gateway that
   * gave up waiting. Then it waits for `carryOut`.
   */
  carriedOut?: 'now' | 'later';
  /** By how many milliseconds the answer comes late. */
  lateMs?: number;
}

const detours: (Detour & { id: number; times: number })[] = [];
/** The requests that wait to be carried out, by the ids of their detours. */
const waiting = new Map<number, Next>();
let lastId = 0;

/** Answers the id for `carryOut`. */
export const addDetour = (detour: Detour) => {
  const id = ++lastId;
  detours.push({ times: 1, ...detour, id });
  return id;
};

/** Carries out what a detour holds back; answers false as long as it has not met its request. */
export const carryOut = async (id: number) => {
  const next = waiting.get(id);
  waiting.delete(id);
  await next?.();
  return next !== undefined;
};

const takeDetour = (c: Context) => {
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
  if (detour.carriedOut === 'later') waiting.set(detour.id, next);
  if (detour.carriedOut === 'now') {
    await next();
    c.res = undefined;
  }
  if (detour.status) return (c.res = c.json(detour.body ?? {}, detour.status as 200));
  await next();
  await setTimeout(detour.lateMs);
  if (detour.drop === 'after') c.res = cut(c);
  return undefined;
};
