import { Hono } from 'hono';

/** The agents back end; its side services lie beside it on the same site. */
export const agentsBackEnd = new Hono();
