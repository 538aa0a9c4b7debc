import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { readAgain, readAgainAndWait } from '@/core/data/queryClient';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';

interface Runner<Row> {
  /** The list that the actions change. */
  readList: () => Promise<Row[]>;
  /** The keys of all records that the actions change, the list included. */
  changes: readonly QueryKey[];
}

interface Action<Row, Result> {
  send: () => Promise<Result>;
  /** Finds in the list what the action was to bring about: proof that it was carried out. */
  find?: (rows: Row[]) => Result | undefined;
  /** What the person reads when it fails. */
  classify?: (failure: NormalizedError) => string;
}

/** For an action whose answer says nothing more. */
export const carriedOut = () => true;

/**
 * Runs one action of a screen at a time; what is asked meanwhile is refused. An action is done as soon as it has
 * been carried out, but counts as working until what it changed has been read again.
 */
export const useRunner = <Row>({ readList, changes }: Runner<Row>) => {
  const runOnce = useOneAtATime();
  const [unanswered] = useState(() => new Set<string>());
  const [working, setWorking] = useState<string>();
  const [error, setError] = useState<string>();

  /**
   * Sends an action. Where its answer was lost, the list tells whether it was carried out: at once, and
   * before the same action is sent again.
   */
  const carryOut = async <Result>(key: string, { send, find }: Action<Row, Result>) => {
    const look = async () => find?.(await readList());
    try {
      const result = (unanswered.has(key) && (await look())) || (await send());
      unanswered.delete(key);
      return result;
    } catch (failure) {
      if (!mayBeCarriedOut(failure)) throw failure;
      unanswered.add(key);
      const result = await look().catch(() => undefined);
      if (!result) throw failure;
      unanswered.delete(key);
      return result;
    }
  };

  const run = <Result>(key: string, action: Action<Row, Result>) =>
    new Promise<Result | undefined>((done) => {
      const act = async () => {
        setWorking(key);
        setError(undefined);
        try {
          done(await carryOut(key, action));
          await readAgainAndWait(...changes);
        } catch (failure) {
          const normalized = getErrorPipeline().normalize(failure);
          setError(
            action.classify?.(normalized) ?? (normalized.message || 'Something went wrong. Try again.'),
          );
          if (mayBeCarriedOut(failure)) readAgain(...changes);
        }
        setWorking(undefined);
      };
      void runOnce(act).then(() => done(undefined));
    });

  return { run, working, error, setError };
};
