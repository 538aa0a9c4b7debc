import { useMutation, useMutationState, type QueryKey } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { readAgain, readAgainAndWait } from '@/core/data/queryClient';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import type { NormalizedError } from '@/core/errors/NormalizedError';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useScreen } from '@/core/navigation/useScreen';
import { STILL_LOOKING } from '../rules/storeErrors';
import { undoneInStore, type StorePlace } from '../rules/undoneInStore';

interface Runner<Row> extends StorePlace {
  /** The list that the actions change, and how it is read. */
  list: QueryKey;
  readList: () => Promise<Row[]>;
  /** The keys of the other records that the actions change. */
  changes?: readonly QueryKey[];
}

interface Action<Row, Result> {
  send: () => Promise<Result>;
  /** Finds in the list what the action was to bring about: proof that it was carried out. */
  find?: (rows: Row[]) => Result | undefined;
  /** The title for a failure that is told away from the page. */
  failed: string;
  /** What the person reads when it fails. */
  classify?: (failure: NormalizedError) => string;
}

interface Run {
  key: string;
  act: () => Promise<void>;
}

/** For an action whose answer says nothing more. */
export const succeeded = () => true;

/**
 * Runs one action on a list at a time; what is asked meanwhile is refused. An action is done as soon as it has
 * been carried out, but counts as working until what it changed has been read again.
 */
export const useRunner = <Row>({ storeId, page, list, readList, changes = [] }: Runner<Row>) => {
  const mutationKey = [...list, 'action'];
  const runOnce = useOneAtATime();
  const [unanswered] = useState(() => new Set<string>());
  const [error, setError] = useState<string>();
  const tellAfterLeaving = useTellAfterLeaving();
  const { showAlert } = useScreen();
  // A part of a page can close while the page is still in front; then it shows no error any more.
  const hasClosed = useRef(false);
  useEffect(() => {
    hasClosed.current = false;
    return () => {
      hasClosed.current = true;
    };
  }, []);
  const { mutateAsync } = useMutation({ mutationKey, mutationFn: ({ act }: Run) => act() });
  // An action of an earlier visit counts too: its request may still be carried out.
  const [working] = useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => (state.variables as Run).key,
  });

  const carryOut = <Result>(key: string, { send, find }: Action<Row, Result>) =>
    find
      ? sendOnce({
          send,
          find: async () => find(await readList()),
          isRepeat: unanswered.has(key),
          onSearch: () => setError(STILL_LOOKING),
        })
      : send();

  const run = <Result>(key: string, action: Action<Row, Result>) =>
    new Promise<Result | undefined>((done) => {
      const act = async () => {
        setError(undefined);
        try {
          const result = await carryOut(key, action);
          unanswered.delete(key);
          setError(undefined);
          done(result);
          await readAgainAndWait(list, ...changes);
        } catch (failure) {
          const normalized = getErrorPipeline().normalize(failure);
          const text =
            action.classify?.(normalized) ?? (normalized.message || 'Something went wrong. Try again.');
          setError(text);
          const told = undoneInStore(failure, { page, storeId, title: action.failed, reason: text });
          if (!tellAfterLeaving(...told) && hasClosed.current) showAlert(told[0], told[1]);
          if (mayBeCarriedOut(failure)) unanswered.add(key);
          // What is shown may be older than what was refused.
          readAgain(list, ...changes);
        }
      };
      void runOnce(() => mutateAsync({ key, act })).then(() => done(undefined));
    });

  return {
    run,
    working,
    error,
    setError,
    /** Whether an action may have been carried out although it seemed to fail. */
    isUnanswered: (key: string) => unanswered.has(key),
  };
};
