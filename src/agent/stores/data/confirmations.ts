import { hashKey, useMutationState, type QueryKey } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { useAgentUserId } from '@/agent/core/data/hooks';
import { rememberSession } from '@/core/auth/confirmSession';
import { queryClient } from '@/core/data/queryClient';
import { serverNow } from '@/core/data/serverTime';
import { storedList } from '@/core/data/storedList';
import { ARRIVES_WITHIN_MS, findArrived, looksUntil } from '@/core/flow/lateArrival';
import { isKnownSoon, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce, type Order } from '@/core/flow/sendOnce';

/** The device keeps a confirmation until it is known what became of it: the app may be closed meanwhile. */
interface KeptConfirmation {
  /** The mutation key under which it runs. */
  key: string;
  /** What was confirmed. */
  subject: object;
  /** Until this time by `serverNow` it may be carried out. */
  until: number;
}

const kept = storedList('session.store-confirmations', (row) => row as unknown as KeptConfirmation);

const mayArrive = ({ until }: KeptConfirmation) => serverNow() < until;

const forget = (key: string) =>
  kept.change((all) => all.filter((each) => each.key !== key && mayArrive(each)));

/** Runs as a mutation, so that every screen can see what is under way. */
const runAs = <Result>(mutationKey: QueryKey, subject: object, mutationFn: () => Promise<Result>) =>
  queryClient.getMutationCache().build(queryClient, { mutationKey, mutationFn }).execute(subject);

interface Confirmation<Result> extends Omit<Order<Result>, 'withCode'> {
  mutationKey: QueryKey;
  /** What is confirmed, without the code. */
  subject: object;
}

/** Confirms with an e-mailed code that money moves. Where the answer was lost, `useUnderWay` tells of it. */
export const confirmOnce = <Result>({ mutationKey, subject, ...order }: Confirmation<Result>) =>
  runAs(mutationKey, subject, async () => {
    const key = hashKey(mutationKey);
    // The answer may take as long as what it tells of.
    const until = serverNow() + 2 * ARRIVES_WITHIN_MS;
    await kept.change((all) => [
      ...all.filter((each) => each.key !== key && mayArrive(each)),
      { key, subject, until },
    ]);
    try {
      const result = await sendOnce({ ...order, withCode: true });
      void forget(key);
      return result;
    } catch (failure) {
      // What the server still works on is looked for until `until`, also when the screen has been left.
      if (isKnownSoon(failure) || !mayBeCarriedOut(failure, { withCode: true })) void forget(key);
      throw failure;
    }
  });

/** Goes on looking for what was confirmed before the app was closed. */
const takeUp = async (mutationKey: QueryKey, find: (subject: object) => Promise<unknown>) => {
  const key = hashKey(mutationKey);
  const earlier = (await kept.all()).find((each) => each.key === key && mayArrive(each));
  if (!earlier || queryClient.isMutating({ mutationKey }) > 0) return;
  const { subject, until } = earlier;
  await runAs(mutationKey, subject, async () => {
    const isStillSignedIn = await rememberSession();
    const look = async () => ((await isStillSignedIn()) ? find(subject) : undefined);
    await findArrived(look, looksUntil(until)).catch(() => undefined);
    void forget(key);
  });
};

/**
 * What was confirmed under a key and may still be carried out, on this screen or another one, or before the app
 * was closed. `find` tells whether it has been.
 */
export const useUnderWay = <Subject extends object>(
  mutationKey: QueryKey,
  find: (userId: string, subject: Subject) => Promise<unknown>,
): Subject | undefined => {
  const userId = useAgentUserId().data;
  const look = useEffectEvent((owner: string) =>
    takeUp(mutationKey, (subject) => find(owner, subject as Subject)),
  );
  useEffect(() => {
    if (userId) void look(userId);
  }, [userId]);
  const [subject] = useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => state.variables as Subject,
  });
  return subject;
};
