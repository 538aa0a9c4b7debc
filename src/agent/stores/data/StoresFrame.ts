import { AgentsFrame } from '@/agent/core/data/repository/frame';
import * as read from '@/core/data/read';
import { failureBody, getErrorPipeline } from '@/core/errors/errorPipeline';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { stateOf } from '@/core/flow/settling';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { errorMessage } from '../rules/storeErrors';

/** The failure with what the back end said in its `message`, which counts before all else in its answer. */
const inItsWords = (failure: unknown): NormalizedError => {
  const normalized = getErrorPipeline().normalize(failure);
  const said = failureBody(failure)?.message;
  if (!read.isGiven(said)) return normalized;
  const { code, status, field, original, message } = normalized;
  return new NormalizedError({
    code,
    status,
    field,
    original,
    message: errorMessage(said, message || undefined),
  });
};

/** The functions that all repositories of stores share. */
export class StoresFrame extends AgentsFrame {
  protected override guarded<Result>(text: string, run: () => Promise<Result>): Promise<Result> {
    return super.guarded(text, async () => {
      try {
        return await run();
      } catch (failure) {
        throw inItsWords(failure);
      }
    });
  }
}

/** Some answers stand in a `data` inside another `data`, of which the client takes off the outer one. */
export const unwrapped = (answer: unknown): unknown => (read.isRow(answer) && answer.data) || answer;

/** Reads a record that may be empty: a refusal that came with a 200 must not pass as one. */
export const toldIn = <Shape>(answer: unknown, reader: (row: read.Row) => Shape): Shape => {
  if (read.namesError(answer)) throw read.noAnswer();
  return read.answered(answer, reader);
};

/** Reads the record that was made or changed; throws when the answer is a refusal. */
export const savedIn: typeof read.answered = (answer, reader, ...required) => {
  assertCarriedOut(answer);
  return read.answered(answer, reader, ...required);
};

/**
 * What the answer to a confirmation says of the money. Without a state in it, its 200 means done; a failed
 * state throws, and so does a proxy's page, which tells nothing.
 */
export const settlingIn = (answer: unknown): 'done' | 'pending' => {
  read.assertNoPage(answer);
  const { status, success, message } = read.isRow(answer) ? answer : {};
  const state = stateOf(status) ?? 'done';
  if (state !== 'failed' && success !== false && !read.namesError(answer)) return state;
  throw new NormalizedError({ code: 'REQUEST_FAILED', message: errorMessage(message, ''), status: 200 });
};
