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

/** What the repositories of stores share. */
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

/** Some answers come wrapped twice, and the client takes off one cover. */
export const unwrapped = (answer: unknown): unknown => (read.isRow(answer) && answer.data) || answer;

/** A record that may well be empty: a refusal that came with a 200 must not read as one. */
export const toldIn = <Shape>(answer: unknown, reader: (row: read.Row) => Shape): Shape => {
  if (read.namesError(answer)) throw read.noAnswer();
  return read.answered(answer, reader);
};

/** What was made or changed, unless the answer refuses it. */
export const savedIn: typeof read.answered = (answer, reader, ...required) => {
  assertCarriedOut(answer);
  return read.answered(answer, reader, ...required);
};

/**
 * Whether confirmed money has moved or is on its way. A body without a state leaves it to the 200; one that tells
 * of a failure is one, and a page in its place tells nothing.
 */
export const settlingIn = (answer: unknown): 'done' | 'pending' => {
  read.assertNoPage(answer);
  const { status, success, message } = read.isRow(answer) ? answer : {};
  const state = stateOf(status) ?? 'done';
  if (state !== 'failed' && success !== false && !read.namesError(answer)) return state;
  throw new NormalizedError({ code: 'REQUEST_FAILED', message: errorMessage(message, ''), status: 200 });
};
