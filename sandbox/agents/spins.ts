import { Hono } from 'hono';
import type { Signed } from '../session';
import { spinCreditsOf } from '../state/spins';

/** The wheel on which a free agent is drawn. */
export const spins = new Hono<Signed>();

spins.get('/genesis/spin/credits', (c) => c.json({ data: spinCreditsOf(c.get('person')) }));
