import { isRow, noAnswer } from '@/core/data/read';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { refusalOf } from '@/core/http/HttpFailure';

export type Outcome = 'done' | 'pending' | 'failed';

/**
 * Thrown where the server says that money is under way: it is looked for like money without an answer, but nobody is
 * told that it was not confirmed.
 */
export const ACCEPTED = noAnswer();

interface SettlingAnswer {
  status?: unknown;
  transactionId?: unknown;
}

const FAILED = /^(false$|fail|error|reject|declin|cancel|expire|revers|4\d\d$)/i;
const UNDER_WAY =
  /^(processing|pending|initiat|queue|submit|await|schedul|in.?progress|accepted|received|created|started|new$)/i;
const DONE = /^(succe|complete|settled|confirmed|executed|done$|sent$|ok$|true$|2\d\d$)/i;

const isGiven = (value: unknown) =>
  (typeof value === 'string' && value.trim() !== '') || typeof value === 'number';

/** What the server's word for the state of a transfer means; nothing when the app does not know the word. */
export const stateOf = (status: unknown): Outcome | undefined => {
  const state = isGiven(status) ? String(status).trim() : '';
  if (FAILED.test(state)) return 'failed';
  if (UNDER_WAY.test(state)) return 'pending';
  return DONE.test(state) ? 'done' : undefined;
};

/**
 * Throws when the answer to a call that moves something does not say that it moves: it is a proxy's page or a
 * refusal, or tells of a state such as "cancelled".
 */
export const assertSetOut = (answer: unknown) => {
  assertCarriedOut(answer);
  if (isRow(answer) && stateOf(answer.status) === 'failed') throw refusalOf(answer);
};

/**
 * What the answer to a call that moves money says of the money. A server, or a proxy in its place, also says
 * 200 to a transfer that failed. A state that the app does not know counts as done only where the answer
 * names a transaction.
 */
export const outcomeOf = (answer: unknown): Outcome => {
  const { status, transactionId } = Object(answer) as SettlingAnswer;
  return stateOf(status) ?? (isGiven(transactionId) ? 'done' : 'pending');
};
