import { answered, isRow, type Row } from '@/core/data/read';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { report, reported } from '@/core/errors/reported';
import { assertSetOut, stateOf } from '@/core/flow/settling';
import type { ApiClient } from '@/core/http/ApiClient';
import { assertCarriedOut, assertNotRefused } from '@/core/http/carriedOut';
import { agentsClient } from '../clients';
import { readChallenge, type OtpChallenge } from '../records/transfers';

/** Calls that answer only after the ledger has settled a movement. */
export const SETTLING = { timeout: 120_000 };

export const forUser = (userId: string) => ({ headers: { 'x-user-id': userId } });

/** An order carries its user and its key in the body; the server wants both in the headers as well. */
export const forOrder = ({ userId, idempotencyKey }: { userId: string; idempotencyKey: string }) => ({
  headers: { 'x-user-id': userId, 'Idempotency-Key': idempotencyKey },
});

/** Reads the record that was made or changed; throws when the answer is a refusal. */
export const savedIn: typeof answered = (answer, read, ...required) => {
  assertCarriedOut(answer);
  return answered(answer, read, ...required);
};

/** Reads the answer to a request for a code. Without its reference the code could not confirm anything. */
export const challengeIn = (answer: unknown): OtpChallenge =>
  savedIn(answer, readChallenge, 'transactionRef');

/**
 * Reads the state that something has after a change. A failed one is for the caller to tell; any other refusal is
 * thrown, also one beside an empty `data`. An answer that cannot be read is no failure here: that would invite a
 * second try.
 */
export const resultIn = <Result>(answer: unknown, read: (row: Row) => Result): Result => {
  const row = isRow(answer) ? answer : {};
  if ('data' in row || stateOf(row.status) !== 'failed') assertNotRefused(row);
  return read(row);
};

/** Reads the answer to a call that moves money at once; throws when it says that nothing moves. */
export const movedIn = <Result>(answer: unknown, read: (row: Row) => Result): Result => {
  assertSetOut(answer);
  return read(isRow(answer) ? answer : {});
};

/** What all operations of the agents back end share. */
export class AgentsFrame {
  constructor(protected readonly client: ApiClient = agentsClient) {}

  protected guarded<Result>(text: string, run: () => Promise<Result>): Promise<Result> {
    return reported(text, run);
  }

  /** Resolves to undefined when the back end has switched the feature off. */
  protected async unlessOff<Result>(text: string, run: () => Promise<Result>): Promise<Result | undefined> {
    try {
      return await run();
    } catch (failure) {
      const { status } = getErrorPipeline().normalize(failure);
      if (status === 404 || status === 503) return undefined;
      throw this.normalize(text, failure);
    }
  }

  normalize(text: string, failure: unknown): NormalizedError {
    return report(text, failure);
  }
}
