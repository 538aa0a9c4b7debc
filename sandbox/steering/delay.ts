import { setTimeout } from 'node:timers/promises';
import type { Context, Next } from 'hono';

/** Lets answers take between half and twice as long as `usual` milliseconds, divided between way in and way out. */
export const delayAnswers = (usual: number) => async (_: Context, next: Next) => {
  const oneWay = (usual * 2 ** (2 * Math.random() - 1)) / 2;
  await setTimeout(oneWay);
  await next();
  await setTimeout(oneWay);
};
