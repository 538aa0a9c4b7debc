import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useOneAtATime } from '@/core/flow/oneAtATime';

interface Options {
  /** What the person reads when it fails. */
  classify?: (failure: NormalizedError) => string;
}

/** For an action whose answer says nothing more. */
export const carriedOut = () => true;

/**
 * Runs one action of a screen at a time; what is asked meanwhile is refused. An action is done as soon as it has
 * been carried out, but counts as working until what it changed has been read again.
 */
export const useRunner = (changes: readonly QueryKey[]) => {
  const runOnce = useOneAtATime();
  const [working, setWorking] = useState<string>();
  const [error, setError] = useState<string>();

  const run = <Result>(key: string, action: () => Promise<Result>, { classify }: Options = {}) =>
    new Promise<Result | undefined>((done) => {
      const act = async () => {
        setWorking(key);
        setError(undefined);
        try {
          done(await action());
          await Promise.all(changes.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
        } catch (failure) {
          const normalized = getErrorPipeline().normalize(failure);
          setError(classify?.(normalized) ?? (normalized.message || 'Something went wrong. Try again.'));
        }
        setWorking(undefined);
      };
      void runOnce(act).then(() => done(undefined));
    });

  return { run, working, error, setError };
};
