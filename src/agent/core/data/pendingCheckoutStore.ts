import { agentQueries } from '@/agent/core/data/queries';
import type { PendingCheckout } from '@/agent/core/data/records/agents';
import { queryClient } from '@/core/data/queryClient';
import { storedList } from '@/core/data/storedList';

const MOST = 10;

const kept = storedList('agents.pendingCheckouts.v1', (row) => row as unknown as PendingCheckout);

/** The id of the person who is signed in, if it is known. */
const ownId = async () =>
  (await queryClient.fetchQuery(agentQueries.userId()).catch(() => undefined)) ?? undefined;

const without = (checkouts: PendingCheckout[], id: string) =>
  checkouts.filter(({ checkoutId }) => checkoutId !== id);

/**
 * Keeps a checkout that may not be paid yet, so that its owner can resume it; the newest comes first. The owner
 * is the person who is signed in, unless the caller names another in `userId`.
 */
export const savePendingCheckout = async (checkout: PendingCheckout): Promise<void> => {
  const owned = { userId: await ownId(), ...checkout };
  await kept.change((checkouts) => [owned, ...without(checkouts, checkout.checkoutId)].slice(0, MOST));
};

/** A kept checkout, if it belongs to the person who is signed in. */
export const getPendingCheckout = async (checkoutId: string): Promise<PendingCheckout | undefined> => {
  const own = await ownId();
  return (await kept.all()).find(
    ({ checkoutId: id, userId }) => id === checkoutId && (userId ?? own) === own,
  );
};

export const clearPendingCheckout = (checkoutId: string): Promise<void> =>
  kept.change((checkouts) => without(checkouts, checkoutId));
