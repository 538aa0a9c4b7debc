import { queryClient } from '@/core/data/queryClient';
import { storedList } from '@/core/data/storedList';
import { agentQueries } from './queries';
import type { PendingCheckout, UsdcOrder } from './records/agents';

const MOST = 10;

interface KeptCheckout extends PendingCheckout {
  userId?: string;
  /** Present for a payment in USDC, missing for one in local currency. */
  usdcOrder?: UsdcOrder;
}

const kept = storedList('agents.pendingCheckouts.v1', (row) => row as unknown as KeptCheckout);

/** The id of the person who is signed in, if it is known. */
const ownId = async () =>
  (await queryClient.fetchQuery(agentQueries.userId()).catch(() => undefined)) ?? undefined;

const without = (checkouts: KeptCheckout[], id: string) =>
  checkouts.filter(({ checkoutId }) => checkoutId !== id);

/**
 * Keeps a checkout that may not be paid yet, so that its owner can resume it; the newest comes first. The owner
 * is the person who is signed in, unless the caller names another in `userId`.
 */
export const savePendingCheckout = async (checkout: KeptCheckout): Promise<void> => {
  const owned = { userId: await ownId(), ...checkout };
  await kept.change((checkouts) => [owned, ...without(checkouts, checkout.checkoutId)].slice(0, MOST));
};

/** The kept checkouts of the person who is signed in, the newest first. */
export const ownPendingCheckouts = async (): Promise<KeptCheckout[]> => {
  const own = await ownId();
  return (await kept.all()).filter(({ userId }) => (userId ?? own) === own);
};

/** A kept checkout, if it belongs to the person who is signed in. */
export const getPendingCheckout = async (id: string): Promise<KeptCheckout | undefined> =>
  (await ownPendingCheckouts()).find(({ checkoutId }) => checkoutId === id);

export const clearPendingCheckout = (checkoutId: string): Promise<void> =>
  kept.change((checkouts) => without(checkouts, checkoutId));
