/*
 * Runs the wheel for the signed-in person: look up the credits, spin, perhaps spin again, then
 * keep the draw. The state module holds the draw between these calls, so the requests carry no id.
 * A result that is empty becomes an error answer: 403 when no spins are left, 409 when there is
 * nothing to spin again or to keep.
 */
import { Hono } from 'hono';
import type { Signed } from '../session';
import { freeAgentCounts, freeAgents, keepDraw, spinAgain, spinCreditsOf, spinWheel } from '../state/spins';

const MOST_NAMES = 60;

/** The wheel on which a free agent is drawn. */
export const spins = new Hono<Signed>();

spins.get('/genesis/spin/credits', (c) => c.json({ data: spinCreditsOf(c.get('person')) }));

spins.get('/hedera/genesis/available-names', (c) => {
  const names = freeAgents().map(({ name }) => name);
  // Only the first 60 names go out, however many agents are free; `wave-status` gives the counts.
  return c.json({ data: { names: names.slice(0, MOST_NAMES) } });
});

spins.get('/hedera/genesis/wave-status', (c) => c.json({ data: freeAgentCounts() }));

spins.post('/genesis/spin', (c) => {
  const draw = spinWheel(c.get('person'));
  return draw ? c.json({ data: draw }) : c.json({ message: 'No spins left' }, 403);
});

spins.post('/genesis/spin/reroll', (c) => {
  const draw = spinAgain(c.get('person'));
  return draw ? c.json({ data: draw }) : c.json({ message: 'No re-spins left' }, 409);
});

spins.post('/genesis/spin/done', (c) => {
  const vanityName = keepDraw(c.get('person'));
  return vanityName ? c.json({ data: { vanityName } }) : c.json({ message: 'Nothing to keep' }, 409);
});
