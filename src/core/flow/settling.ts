export type Outcome = 'done' | 'pending' | 'failed';

interface SettlingAnswer {
  status?: unknown;
  transactionId?: unknown;
}

const FAILED = ['FAILED', 'FAILURE', 'ERROR', 'REJECTED'];
const UNDER_WAY = ['PROCESSING', 'PENDING'];

const isGiven = (value: unknown) =>
  (typeof value === 'string' && value.trim() !== '') || typeof value === 'number';

/**
 * What the answer to a call that moves money says of the money. A server, or a proxy in its place, also says
 * 200 to a transfer that failed, and to one that it tells nothing about: that one is unknown, so pending.
 */
export const outcomeOf = (answer: unknown): Outcome => {
  const { status, transactionId } = Object(answer) as SettlingAnswer;
  const state = isGiven(status) ? String(status).trim().toUpperCase() : '';
  if (FAILED.includes(state)) return 'failed';
  if (UNDER_WAY.includes(state)) return 'pending';
  return state || isGiven(transactionId) ? 'done' : 'pending';
};
