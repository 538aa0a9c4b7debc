import { AgentsFrame } from '@/agent/core/data/repository/frame';
import * as read from '@/core/data/read';
import { failureBody, getErrorPipeline } from '@/core/errors/errorPipeline';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { assertSetOut, stateOf } from '@/core/flow/settling';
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

/**
 * What the answer to a confirmation says of the money. Without a state in it, its 200 means done; a failed
 * state throws, and so does a proxy's page, which tells nothing.
 */
export const settlingIn = (answer: unknown): 'done' | 'pending' => {
  assertSetOut(answer);
  return read.isRow(answer) && stateOf(answer.status) === 'pending' ? 'pending' : 'done';
};
